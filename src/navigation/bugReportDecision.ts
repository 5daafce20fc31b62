import { checkRemoteConfigForBetaVersion } from '@/core/betaVersions'
import { getFeatureVariations } from '@/core/featureFlags'
import { initializeLuciq } from '@/core/luciq'
import { storage } from '@/core/storage'
import { device } from '@/platform/device'

/** Why the bug-report button is shown or not. The app settings show this code. */
export const LuciqState = {
  DISABLED_GLOBALLY: 'D1',
  ENABLED_BY_USER: 'E1',
  DISABLED_BY_USER: 'D2',
  CHECK_FAILED: 'F1',
  ENABLED_BY_REMOTE_CONFIG: 'E2',
  ENABLED_BY_TESTFLIGHT: 'E3',
} as const

export const isTestFlightBuild = async (): Promise<boolean> =>
  device.platform === 'ios' && (await device.installerPackageName().catch(() => '')) === 'TestFlight'

type Profile = { email?: string; username?: string }

type Decision = { isVisible?: boolean; code?: string }

async function decide(username: string | undefined, profile: Profile | undefined): Promise<Decision> {
  if (!(await getFeatureVariations()).instabug) return { code: LuciqState.DISABLED_GLOBALLY }
  await initializeLuciq(profile)
  if (!username) return { isVisible: false }
  const choice = storage.getString('instabug')
  if (choice === 'true') return { isVisible: true, code: LuciqState.ENABLED_BY_USER }
  if (choice === 'false') return { isVisible: false, code: LuciqState.DISABLED_BY_USER }
  if (await isTestFlightBuild()) return { isVisible: true, code: LuciqState.ENABLED_BY_TESTFLIGHT }
  return { isVisible: checkRemoteConfigForBetaVersion(), code: LuciqState.ENABLED_BY_REMOTE_CONFIG }
}

/** Whether the button shows now; undefined leaves it as it is. Keeps the reason for the app settings. */
export async function decideBugReportButton(username: string | undefined, profile: Profile | undefined) {
  const { isVisible, code } = await decide(username, profile).catch((): Decision => ({
    code: LuciqState.CHECK_FAILED,
  }))
  if (code) storage.set('instabugStatusCode', code)
  return isVisible
}
