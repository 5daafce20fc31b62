import { bugReporter } from '@/platform/bugReporter'
import { customerMessaging } from '@/platform/customerMessaging'
import { subscribeTo } from '@/platform/subscribeTo'
import { logAppError } from './logAppError'
import { sessionUser } from './sessionUser'
import { removeStoredIdentity } from './storedIdentity'
import { identifyToSupport } from './supportChat'

type Listener = () => void | Promise<void>

const listeners = new Set<Listener>()
let session = 0

/**
 * The number of the running session. Work that outlives a request (a download, a reply on its way into the
 * store) remembers it at its start, and drops its result when the number has changed since.
 */
export function currentSession(): number {
  return session
}

/**
 * Registers what has to be emptied when the signed-in user's session ends, however it ends. Listeners run at
 * once, in the order of their registration; the sign-out waits for those that give a promise.
 */
export const onSessionEnd = subscribeTo(listeners)

/** Ends the session: nobody is signed in any more, and nothing of the former user stays. */
export async function endSession(): Promise<void> {
  session += 1
  sessionUser.set(null)
  removeStoredIdentity()
  customerMessaging.clearIdentity()
  bugReporter.logOut()
  identifyToSupport()
  const results = await Promise.allSettled([...listeners].map(async (listener) => listener()))
  for (const result of results) {
    if (result.status === 'rejected') logAppError(result.reason, { fingerprint: 'sessionEnd|endSession' })
  }
}
