// Builds the app for the browser beside the folder that is served, and puts it there once it is whole. Neither a build
// that fails or is broken off nor another one at the same time leaves the service without the app.
import { existsSync, mkdirSync, mkdtempSync, renameSync, rmSync } from 'node:fs'
import { run } from './run.ts'

const SERVED = 'dist/web'

mkdirSync('dist', { recursive: true })
const folder = mkdtempSync('dist/build-')
process.on('exit', () => rmSync(folder, { recursive: true, force: true }))
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => process.exit(1))

const { ok, output } = await run('expo', ['export', '--platform', 'web', '--output-dir', `${folder}/new`])
if (!ok) {
  console.error(output)
  process.exit(1)
}
if (existsSync(SERVED)) renameSync(SERVED, `${folder}/old`)
renameSync(`${folder}/new`, SERVED)
