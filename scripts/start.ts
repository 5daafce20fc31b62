// Builds the app for the browser and starts it together with the local service.
import { run } from './run.ts'

console.log('Building the app ...')
const build = await run('expo', ['export', '--platform', 'web', '--output-dir', 'dist/web'])
if (!build.ok) {
  console.error(build.output)
  process.exit(1)
}
await import('../service/main.ts')
