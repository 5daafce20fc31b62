import { fileURLToPath } from 'node:url'
import { startService } from './startService.ts'

const port = Number(process.env['PORT'] || 8080)
if (!Number.isInteger(port) || port < 0 || port > 65535) {
  console.error(`PORT is "${process.env['PORT']}", but must be a number from 0 to 65535.`)
  process.exit(1)
}
const bundlerPort = process.argv.includes('--dev') ? Number(process.env['BUNDLER_PORT'] || 8081) : undefined
const tokenFile = fileURLToPath(new URL(`../.cache/tokens-${port}.json`, import.meta.url))
try {
  const { address } = await startService({ port, bundlerPort, tokenFile })
  console.log(address)
} catch (error) {
  if (!(error instanceof Error && 'code' in error && error.code === 'EADDRINUSE')) throw error
  console.error(`Port ${port} is in use. Set another one: PORT=8090 npm start`)
  process.exit(1)
}
