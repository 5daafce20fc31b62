import assert from 'node:assert/strict'
import { mkdtemp, readFile, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { after, it } from 'node:test'
import { startService } from '../startService.ts'

const app = await mkdtemp(join(tmpdir(), 'app-'))
await writeFile(join(app, 'index.html'), 'the app')
const service = await startService({ app })
after(() => Promise.all([service.stop(), rm(app, { recursive: true })]))

const fromApp = { Referer: `${service.address}/` }
const read = async (path: string, headers = {}) => (await fetch(service.address + path, { headers })).text()

it('names each page of the web site and the help centre that the app opens', async () => {
  const table = await readFile(new URL('../../src/constants/URLs.ts', import.meta.url), 'utf8')
  const paths = [...table.matchAll(/(?:web|help)Host\}([^`#]+)/g)].map(([, path = '']) => path)
  assert.ok(paths.length > 0)
  for (const path of [...paths, '/user/marta.k', '/sell/item/5', '/lists/3', '/artist/7']) {
    assert.ok((await read(path, fromApp)).includes(`<code>${path}</code>`), path)
  }
  assert.match(await read('/hc/en-us/articles/360009334333-Terms-of-Service'), /<h1>Terms of Service</)
})

it('starts the app for a link that comes from elsewhere', async () => {
  for (const path of ['/user/marta.k', '/release/12-Title']) assert.equal(await read(path), 'the app')
  assert.equal(await read('/?link=dozavovive://paypal/success', fromApp), 'the app')
})

it('shows no earlier app while a new one is being built', async () => {
  const building = Promise.withResolvers<void>()
  const { address, built, stop } = await startService({ app, build: () => building.promise })
  const read = async () => (await fetch(address)).text()
  assert.match(await read(), /being built/)
  building.resolve()
  await built
  assert.equal(await read(), 'the app')
  await stop()
})
