import assert from 'node:assert/strict'
import { once } from 'node:events'
import { mkdir, mkdtemp, rename, rm, writeFile } from 'node:fs/promises'
import { createServer, get } from 'node:http'
import type { IncomingMessage } from 'node:http'
import type { AddressInfo } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { after, before, it } from 'node:test'
import { createAppFiles } from './appFiles.ts'

let folder: string
const server = createServer()
before(async () => {
  folder = await mkdtemp(join(tmpdir(), 'app-files-'))
  await writeFile(join(folder, 'secret.txt'), 'secret')
  const app = join(folder, 'web')
  await mkdir(app)
  await writeFile(join(app, 'index.html'), '<p>the app</p>')
  await writeFile(join(app, 'entry-0123456789abcdef0123456789abcdef.js'), 'start()')
  const send = createAppFiles(app)
  server.on('request', (request, response) => void send(request, response, request.url ?? ''))
  server.listen(0, '127.0.0.1')
  await once(server, 'listening')
})
after(async () => {
  server.close()
  await rm(folder, { recursive: true })
})

/** Sends the path as it is. `fetch` would normalize it. */
async function read(path: string) {
  const { port } = server.address() as AddressInfo
  const [reply] = (await once(get({ port, path, agent: false }), 'response')) as [IncomingMessage]
  let text = ''
  for await (const chunk of reply) text += String(chunk)
  return { status: reply.statusCode, cache: reply.headers['cache-control'], text }
}

it('serves files, and the app itself at every other address', async () => {
  const unchanging = 'public, max-age=31536000, immutable'
  assert.deepEqual(await read('/entry-0123456789abcdef0123456789abcdef.js'), {
    status: 200,
    cache: unchanging,
    text: 'start()',
  })
  assert.deepEqual(await read('/release/12'), { status: 200, cache: 'no-cache', text: '<p>the app</p>' })
  assert.equal((await read('/missing.js')).status, 404)
})

it('says that the app is being built until it is there', async () => {
  await rename(join(folder, 'web'), join(folder, 'build'))
  assert.match((await read('/release/12')).text, /being built/)
  await rename(join(folder, 'build'), join(folder, 'web'))
  assert.match((await read('/release/12')).text, /the app/)
})

it('serves nothing from outside its folder', async () => {
  for (const path of ['/../secret.txt', '/%2e%2e/secret.txt', '/..%2fsecret.txt', '/%']) {
    assert.doesNotMatch((await read(path)).text, /secret/, path)
  }
})
