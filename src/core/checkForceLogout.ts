import { bugReporter } from '@/platform/bugReporter'
import { device } from '@/platform/device'
import { remoteConfigInstance } from '@/platform/monitoring'
import { errorText } from './errorText'
import { signOut } from './signInAndOut'
import { getItem, setItem } from './storage'
import { withTimeLimit } from './withTimeLimit'

const PATIENCE = 3000

/** Signs the user out when remote config asks this build for it, once for each version. Tells whether it did. */
export async function checkForceLogout(): Promise<boolean> {
  bugReporter.log.info('Auth Provider: Checking for force logout conditions')
  try {
    await withTimeLimit(remoteConfigInstance.fetchAndActivate(), PATIENCE)
    const isIos = device.platform === 'ios'
    const text = remoteConfigInstance.getText(
      isIos ? 'force_logout_version_ios' : 'force_logout_version_android',
    )
    if (!text) {
      bugReporter.log.info('Auth Provider: No force logout value received from Remote Config')
      return false
    }
    const storedVersion = getItem('forceLogoutVersion')
    bugReporter.log.info(`storedLogoutVersion: ${storedVersion} currentVersion:${device.version}`)
    if (!namesThisBuild(text, isIos) || storedVersion === device.version) return false

    bugReporter.log.info(
      `Auth Provider: User is being forcefully logged out on app version ${device.version}`,
    )
    // While the credentials are still there, the next start has to force the logout again.
    if (await signOut()) {
      await setItem('forceLogoutVersion', device.version)
      bugReporter.log.info('Auth Provider: Force logout completed and version stored')
    }
    return true
  } catch (error) {
    bugReporter.log.error(`Auth Provider: Force logout check failed - ${errorText(error)}`)
    return false
  }
}

function namesThisBuild(text: string, isIos: boolean): boolean {
  let entry: unknown
  try {
    entry = JSON.parse(text)
  } catch (error) {
    bugReporter.log.error(`Auth Provider: Invalid JSON in force logout Remote Config - ${errorText(error)}`)
    return false
  }
  const [versionKey, buildKey] = isIos ? ['version', 'build'] : ['versionName', 'versionCode']
  const values = new Map<string, unknown>(Object.entries(entry ?? {}))
  return values.get(versionKey) === device.version && values.get(buildKey) === device.buildNumber
}
