import { settings } from '@/platform/settings'

// The last is the Android emulator's name for the machine that it runs on.
const LOOPBACK = ['localhost', '127.0.0.1', '[::1]', '10.0.2.2']

/** Whether a request to this address may carry the access token: the API and the service's own web site. */
export function mayCarryToken(address: string): boolean {
  if (!URL.canParse(address)) return false
  const { protocol, hostname, origin } = new URL(address)
  const isOwn = origin === settings.apiHost || origin === settings.webHost
  return isOwn && (protocol === 'https:' || LOOPBACK.includes(hostname))
}
