import { restartNavigation } from '@/components/routing/navigate'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { isSignedIn, sessionUser } from '@/core/sessionUser'
import { signOut } from '@/core/signInAndOut'
import { userData } from '@/core/userData'
import { bugReporter } from '@/platform/bugReporter'
import { customerMessaging } from '@/platform/customerMessaging'
import { restartOtherTabs } from '@/platform/otherTabs'
import { logoutReducer } from '@/state/rootReducer'
import { store } from '@/state/store'

type Step = [run: () => unknown, done?: string]

async function endOwnSession() {
  if (!(await signOut())) throw new Error('The credentials could not be cleared.')
}

const resetState = () => store.dispatch(logoutReducer())

function stepsOf(hasIdToken: boolean): Step[] {
  const session: Step[] = [
    [endOwnSession, 'Auth logout completed'],
    [() => customerMessaging.clearIdentity(), 'CustomerIO cleared'],
  ]
  const state: Step[] = hasIdToken
    ? [...userData, [resetState]]
    : [[resetState, 'Redux state reset'], ...userData]
  return [...session, ...state, [() => bugReporter.logOut()], [() => bugReporter.setInvocationEvents([])]]
}

/** Removes the user and all their data from the device. A step that fails does not stop the others. */
export async function logOut(): Promise<void> {
  const { log } = bugReporter
  log.warn('Settings: USER INITIATED LOGOUT - Manual logout started')
  void logEvent(AnalyticsGeneralEventKey.LOGOUT)

  const user = sessionUser.get()
  const hasIdToken = isSignedIn(user) && Boolean(user.idToken)
  log.info(`Settings: Logout flow ${hasIdToken ? 'with' : 'without'} idToken - starting cleanup`)

  let hasFailed = false
  const attempt = async ([run, done]: Step) => {
    try {
      await run()
      if (done) log.info(`Settings: ${done}`)
    } catch (error) {
      hasFailed = true
      log.error(
        `Settings: Manual logout failed - ${JSON.stringify((error instanceof Error && error.message) || error)}`,
      )
    }
  }
  for (const step of stepsOf(hasIdToken)) await attempt(step)
  if (hasIdToken && !hasFailed) log.info('Settings: Manual logout completed successfully')
  // Last, since the bug reporter logs nothing once it is off.
  await attempt([() => bugReporter.setEnabled(false)])
  // Other tabs of the browser still hold what was typed there, which the next user must not see.
  restartOtherTabs()
  restartNavigation()
}
