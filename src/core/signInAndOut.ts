import { bugReporter } from '@/platform/bugReporter'
import { IdentityError, type AuthorizeParameters } from '@/platform/identity'
import { restartOtherTabs } from '@/platform/otherTabs'
import { subscribeTo } from '@/platform/subscribeTo'
import { AnalyticsGeneralEventKey } from './AnalyticsGeneralEventKey'
import { olderRedirectUrl } from './authRedirect'
import { AUTH_OPTIONS, buildAuthorizeParams, identityClient } from './config'
import { initializeOneTrust } from './consent'
import { errorText } from './errorText'
import { allowTokens, clearCredentials, refuseTokens } from './getToken'
import { logEvent } from './logEvent'
import { endSession } from './sessionEnd'
import { sessionUser } from './sessionUser'
import { clearOtherUsersData } from './userData'
import { withTimeLimit } from './withTimeLimit'

export async function login(): Promise<void> {
  bugReporter.log.info('Auth Provider: begin auth')
  await signIn()
  // The sign-in counts, even if the consent platform fails.
  await initializeOneTrust().catch(() => {})
}

export const signup = (): Promise<void> => signIn({ screen_hint: 'signup' })

async function signIn(extraParameters?: Record<string, string>) {
  try {
    const credentials = await authorize(buildAuthorizeParams(extraParameters))
    await clearOtherUsersData(credentials.idToken)
    await identityClient.credentials.save(credentials)
    allowTokens()
    sessionUser.set(credentials)
    restartOtherTabs()
    bugReporter.log.info('Auth Provider: login success')
    void logEvent(AnalyticsGeneralEventKey.AUTH_PROVIDER, { event: 'login: success' })
  } catch (error) {
    const description = describeFailure(error)
    void logEvent(AnalyticsGeneralEventKey.AUTH_PROVIDER, { error: description })
    bugReporter.log.error(`Auth Provider: Login failed - ${description}`)
    throw error
  }
}

async function authorize(parameters: AuthorizeParameters) {
  try {
    return await identityClient.authorize(parameters, AUTH_OPTIONS)
  } catch (error) {
    // Soon after the installation an iPhone may not know yet that the web address leads back to the app.
    if (!(error instanceof IdentityError && error.type === 'RETURN_UNKNOWN')) throw error
    return identityClient.authorize({ ...parameters, redirectUrl: olderRedirectUrl }, AUTH_OPTIONS)
  }
}

const leaving = new Set<() => Promise<unknown>>()

/** Registers what still has to be sent in the user's name when they sign out. A session that runs out can't wait. */
export const beforeSignOut = subscribeTo(leaving)

const PATIENCE = 5000

export async function logout(): Promise<void> {
  await signOut()
}

/** Ends the session in any case; tells whether the stored credentials are gone too. */
export async function signOut(): Promise<boolean> {
  bugReporter.log.warn('Auth Provider: LOGOUT initiated - Starting credential cleanup')
  await withTimeLimit(Promise.allSettled([...leaving].map((send) => send())), PATIENCE).catch(() => {})
  refuseTokens()
  // The credentials go first: another tab looks for them as soon as the identity is gone.
  const failure = await clearCredentials().then(() => null, errorText)
  await endSession()
  if (failure === null) {
    bugReporter.log.info('Auth Provider: Auth0 credentials cleared successfully')
    bugReporter.log.info('Auth Provider: Logout success')
    void logEvent(AnalyticsGeneralEventKey.AUTH_PROVIDER)
  } else {
    bugReporter.log.error('Auth Provider: Logout failed')
    void logEvent(AnalyticsGeneralEventKey.AUTH_PROVIDER, { event: 'logout: failed', error: failure })
  }
  return failure === null
}

/** Other properties of the error may hold the identity service's reply. */
function describeFailure(error: unknown) {
  const { name, message } = error instanceof Error ? error : { name: 'Error', message: String(error) }
  const { type, code } = error instanceof IdentityError ? error : {}
  return JSON.stringify({ name, type, code, message })
}
