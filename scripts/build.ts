// Builds the app for the browser in a folder beside the served one, which it replaces once it is complete. So the service
// is never left without the app, even if a build fails or is interrupted, or two run at the same time.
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
