import { spawn } from 'node:child_process'

const script = `
  import { startService } from './service/startService.ts'
  import { createTestClient } from './service/testClient.ts'
  const { address } = await startService()
  const { signIn } = createTestClient(address)
  console.log(JSON.stringify({ address, collector: await signIn('collector'), seller: await signIn('seller') }))
`

/**
 * Starts a separate local service for a test file. The settings are read when the modules load, so require whatever
 * talks to the service only after this.
 */
export async function startLocalService() {
  const service = spawn(process.execPath, ['--input-type=module', '--eval', script], {
    stdio: ['ignore', 'pipe', 'inherit'],
  })
  const line = await new Promise<string>((resolve) => service.stdout.once('data', resolve))
  const { address, ...tokens }: { address: string; collector: string; seller: string } = JSON.parse(line)
  process.env['EXPO_PUBLIC_API_HOST'] = address
  return { address, tokens, stop: () => service.kill() }
}
