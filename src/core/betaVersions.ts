import { device } from '@/platform/device'
import { remoteConfigInstance } from '@/platform/monitoring'

/** The versions of this platform that remote config names as beta builds; none when its value can't be read. */
export function fetchBetaVersions(): string | unknown[] {
  try {
    const versions: unknown = JSON.parse(remoteConfigInstance.getText('beta_versions') || '{}')
    const ours: unknown = versions instanceof Object ? Reflect.get(versions, device.platform) : undefined
    return Array.isArray(ours) || typeof ours === 'string' ? ours : []
  } catch {
    return []
  }
}

export const checkRemoteConfigForBetaVersion = (): boolean =>
  fetchBetaVersions().includes(device.readableVersion)
