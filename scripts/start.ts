// Builds the app for the browser and starts it together with the local service.
import { serve } from '../service/serve.ts'
import { run } from './run.ts'

async function build() {
  console.log('Building the app ...')
  const { ok, output } = await run('node', ['scripts/build.ts'])
  if (ok) return
  console.error(output)
  process.exit(1)
}

await serve({ build })
