// The app with fast refresh: the local service answers and hands all else on to the bundler.
import { once } from 'node:events'
import { createServer } from 'node:net'
import type { AddressInfo } from 'node:net'
import { runInFront } from './run.ts'

/** Any port that nobody uses. */
async function freePort() {
  const server = createServer().listen(0, '127.0.0.1')
  await once(server, 'listening')
  const { port } = server.address() as AddressInfo
  server.close()
  return String(port)
}

const port = await freePort()
process.env['BUNDLER_PORT'] = port
process.argv.push('--dev')
// First, since it ends everything when its port is in use.
await import('../service/main.ts')
runInFront('expo', ['start', '--web', '--port', port], { BROWSER: 'none' })
