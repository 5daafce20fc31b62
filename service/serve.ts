import { fileURLToPath } from 'node:url'
import { startService, type ServiceOptions } from './startService.ts'

/** Starts the service on `PORT` and tells its address, or ends the command when that port can't be had. */
export async function serve(options: Pick<ServiceOptions, 'bundlerPort' | 'build'> = {}) {
  const port = Number(process.env['PORT'] || 8080)
  if (!Number.isInteger(port) || port < 0 || port > 65535) {
    console.error(`PORT is "${process.env['PORT']}", but must be a number from 0 to 65535.`)
    process.exit(1)
  }
  // Nobody finds a service again that takes any free port.
  const tokenFile = port
    ? fileURLToPath(new URL(`../.cache/tokens-${port}.json`, import.meta.url))
    : undefined
  const { address, built } = await startService({ ...options, port, tokenFile }).catch((error: unknown) => {
    if (!(error instanceof Error && 'code' in error && error.code === 'EADDRINUSE')) throw error
    console.error(`Port ${port} is in use. Set another one: PORT=8090 npm start`)
    process.exit(1)
  })
  await built
  console.log(address)
}
