// The app with fast refresh: the local service answers and hands all else on to the bundler.
import { once } from 'node:events'
import { createServer } from 'node:net'
import type { AddressInfo } from 'node:net'
import { serve } from '../service/serve.ts'
import { runInFront } from './run.ts'

/** Any port that nobody uses. */
async function freePort() {
  const server = createServer().listen(0, '127.0.0.1')
  await once(server, 'listening')
  const { port } = server.address() as AddressInfo
  server.close()
  return port
}

const bundlerPort = await freePort()
// First, since it ends everything when its port is in use.
await serve({ bundlerPort })
runInFront('expo', ['start', '--web', '--port', String(bundlerPort)], { BROWSER: 'none' })
