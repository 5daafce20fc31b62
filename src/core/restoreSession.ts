import { bugReporter } from '@/platform/bugReporter'
import { AnalyticsGeneralEventKey } from './AnalyticsGeneralEventKey'
import { checkForceLogout } from './checkForceLogout'
import { identityClient } from './config'
import { errorText } from './errorText'
import { getToken, mustClearCredentials } from './getToken'
import { logEvent } from './logEvent'
import { sessionUser } from './sessionUser'
import { signOut } from './signInAndOut'
import { withTimeLimit } from './withTimeLimit'

// A start in a place with a bad network should not wait for it.
const PATIENCE = 3000

let restoring = Promise.resolve()

/** Finds out at the start who is signed in. */
export const restoreSession = (): Promise<void> => (restoring = restore())

/**
 * Resolves once it is known whether a logout is forced. The stored user is shown before that, but whatever acts in their
 * name must wait for this.
 */
export const sessionRestored = (): Promise<void> => restoring

async function restore() {
  bugReporter.log.info('Auth Provider: Starting loadStoredCredentials flow')
  try {
    if (mustClearCredentials()) {
      await signOut()
      return
    }
    // Also sets the session's user, or ends the session when the credentials are refused.
    const token = withTimeLimit(getToken(), PATIENCE).catch(() => null)
    if (await checkForceLogout()) {
      bugReporter.log.info('Auth Provider: Exiting loadStoredCredentials due to forced logout.')
      return
    }
    bugReporter.log.info('Auth Provider: Check for fresh credentials')
    if (await token) {
      bugReporter.log.info('Auth Provider: Token valid and set')
      return
    }
    if (sessionUser.get() !== 'Pending') {
      bugReporter.log.info('Auth Provider: Credentials invalidated; skipping further credential checks')
      return
    }

    // The network failed, so the stored credentials still tell who is signed in.
    const credentials = await identityClient.credentials.get(0)
    if (sessionUser.get() !== 'Pending') return
    sessionUser.set(credentials)
    bugReporter.log.info('Auth Provider: Credentials exist but refresh failed (network); preserving session')
  } catch (error) {
    bugReporter.log.error(`Auth Provider: loadStoredCredentials unexpected error - ${errorText(error)}`)
    void logEvent(AnalyticsGeneralEventKey.AUTH_PROVIDER, { error: errorText(error) })
    if (sessionUser.get() === 'Pending') sessionUser.set(null)
  }
}
