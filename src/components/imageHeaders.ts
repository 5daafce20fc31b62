import { device } from '@/platform/device'

/** The image servers see the same user agent as the API. */
export const imageHeaders: Record<string, string> | undefined = {
  'User-Agent': `vellomi-app/${device.readableVersion}`,
}
