// The app with fast refresh: the local service answers its own paths, and passes all others on to the bundler.
import { once } from 'node:events'
import { createServer } from 'node:net'
import type { AddressInfo } from 'node:net'
import { firstBundle } from '../service/http/bundlerProxy.ts'
import { serve } from '../service/serve.ts'
import { runInFront } from './run.ts'

async function freePort() {
  const server = createServer().listen(0, '127.0.0.1')
  await once(server, 'listening')
  const { port } = server.address() as AddressInfo
  server.close()
  return port
}

const bundlerPort = await freePort()

/**
 * Starts the bundler. Its output is piped, or it would fill the terminal and wait for keys. The line with its own address
 * is left out, since the app has no data there.
 */
function build() {
  const args = ['start', '--localhost', '--port', String(bundlerPort)]
  const { stdout } = runInFront('expo', args, ['ignore', 'pipe', 'inherit'])
  stdout?.on('data', (text) => process.stdout.write(String(text).replace(/^Waiting on .*\n+/m, '')))
  return firstBundle(bundlerPort)
}

await serve({ bundlerPort, build })
