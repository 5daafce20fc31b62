import { clearSecureItem } from './secureStorage'
import { endSession } from './sessionEnd'
import { clearStorage, storage } from './storage'
import { storedIdentity } from './storedIdentity'

/** The key under which the secret for scrobbling to Last.fm is stored. */
export const LAST_FM_ENTRY = 'sludz'

/**
 * What stays on the device when a session ends by itself, for the same user's next sign-in. "Log Out" clears it, and
 * so does the sign-in of somebody else. What must go with every session belongs to `onSessionEnd`.
 */
export const userData: [clear: () => unknown, done?: string][] = [
  [clearStorage, 'Local storage cleared'],
  [() => clearSecureItem(LAST_FM_ENTRY), 'Local secure storage cleared'],
  // The user's choice about the bug-report button, which `clearStorage` keeps.
  [() => storage.remove('instabug')],
]

const OWNER_KEY = 'userDataOwner'

/**
 * Clears the former user's data, unless the identity token names the same user. Call it before anything learns of the
 * sign-in.
 */
export async function clearOtherUsersData(idToken: string | undefined): Promise<void> {
  const owner = storage.getString(OWNER_KEY)
  const user = subjectOf(idToken)
  // Without an owner, the data is what somebody did here before they first signed in.
  const isForeign = owner !== undefined && (!user || owner !== user)
  // A start without network can leave a user's data behind a session that looks signed out.
  if (isForeign || storedIdentity()) await endSession()
  if (isForeign) for (const [clear] of userData) await clear()
  storage.set(OWNER_KEY, user)
}

/** Empty for a token that names nobody. Its signature needs no check: the identity service gave it to this app. */
function subjectOf(idToken = ''): string {
  try {
    const payload = (idToken.split('.')[1] ?? '').replaceAll('-', '+').replaceAll('_', '/')
    const claims: { sub?: unknown } = JSON.parse(atob(payload))
    return typeof claims.sub === 'string' ? claims.sub : ''
  } catch {
    return ''
  }
}
