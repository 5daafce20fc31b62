import { device } from '@/platform/device'

/** Tells the service which build of the app asks. */
export const userAgentHeader: Record<string, string> = {
  'user-agent': `vellomi-app/${device.readableVersion}`,
}
