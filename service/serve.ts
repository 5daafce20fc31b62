import { fileURLToPath } from 'node:url'
import { startService, type ServiceOptions } from './startService.ts'

/** Starts the service on `PORT` and prints its address, or ends the process if that port is not available. */
export async function serve(options: Pick<ServiceOptions, 'bundlerPort' | 'build'> = {}) {
  const port = Number(process.env['PORT'] || 8080)
  if (!Number.isInteger(port) || port < 0 || port > 65535) {
    console.error(`PORT is "${process.env['PORT']}", but must be a number from 0 to 65535.`)
    process.exit(1)
  }
  // With port 0 the service gets another port each time, so there is no use in keeping tokens.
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
