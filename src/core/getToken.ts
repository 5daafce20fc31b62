import { bugReporter } from '@/platform/bugReporter'
import { IdentityError, type Credentials } from '@/platform/identity'
import { openKeyValueStore } from '@/platform/keyValueStore'
import { identityClient } from './config'
import { errorText } from './errorText'
import { endSession } from './sessionEnd'
import { isSignedIn, sessionUser } from './sessionUser'
import { storedIdentity } from './storedIdentity'

const MINIMUM_SECONDS = 300

// Survives a sign-out, which empties the app's own store.
const sessionStore = openKeyValueStore('session')
const MUST_CLEAR = 'mustClearCredentials'

let request: { isRenewal: boolean; token: Promise<string | null> } | null = null
let isRefused = false
let signIns = 0

/**
 * The value of the `Authorization` header, or null when there is none to give. Renews the token when it runs out soon,
 * or when it is the `refused` value, to which the service has answered with a 401. Callers at the same time share one
 * renewal. Never rejects.
 */
export function getToken(refused?: string): Promise<string | null> {
  if (isRefused) return Promise.resolve(null)
  // A pending request that is no renewal may bring the refused token again.
  if (request && (request.isRenewal || !refused)) {
    bugReporter.log.info('Auth Provider getToken - waiting for existing refresh')
    return request.token
  }
  const token = requestToken(refused).finally(() => {
    if (request === ownRequest) request = null
  })
  const ownRequest = { isRenewal: refused !== undefined, token }
  request = ownRequest
  return token
}

/** The same, synchronously from memory. The token may have expired, or be missing right after a start. */
export function cachedToken(): string | null {
  const user = sessionUser.get()
  return isSignedIn(user) && !isRefused ? headerValue(user) : null
}

/** To be called at each sign-in, once its credentials are stored. Ignores the results of earlier token requests. */
export function allowTokens() {
  signIns += 1
  request = null
  isRefused = false
  sessionStore.remove(MUST_CLEAR)
}

/** To be called when a session ends: until the next sign-in nobody gets a token. */
export function refuseTokens() {
  signIns += 1
  request = null
  isRefused = true
}

const headerValue = ({ tokenType, accessToken }: Credentials) => `${tokenType} ${accessToken}`

async function requestToken(refused?: string): Promise<string | null> {
  const signIn = signIns
  const time = Math.floor(Date.now() / 1000)
  bugReporter.log.info(`Auth Provider getToken - fetching credentials at: ${time}`)
  const refusedToken = refused?.replace(/^\S+ /, '')
  try {
    const credentials = await retryWithBackoff(() =>
      identityClient.credentials.get(MINIMUM_SECONDS, refusedToken),
    )
    if (signIn !== signIns) return null
    bugReporter.log.info(`Auth Provider getToken - credential exp: ${credentials.expiresAt}`)
    sessionUser.set(credentials)
    return headerValue(credentials)
  } catch (error) {
    if (signIn === signIns) await handleFailure(error)
    return null
  }
}

async function handleFailure(error: unknown) {
  bugReporter.log.error(`"Auth Provider getToken - Error refreshing token:" ${errorText(error)}`)
  if (isNetworkError(error)) {
    bugReporter.log.warn('Auth Provider getToken - Network error; preserving existing session.')
  } else if (isRenewFailedError(error) || isNoCredentialsError(error)) {
    if (isRenewFailedError(error)) {
      bugReporter.log.error(
        `Auth Provider getToken - RENEW_FAILED; clearing credentials. Error: ${errorText(error)}`,
      )
    }
    refuseTokens()
    const clearing = clearCredentials().catch((failure: unknown) => {
      bugReporter.log.error(`Auth Provider getToken - clearCredentials failed: ${errorText(failure)}`)
    })
    if (isSignedIn(sessionUser.get()) || storedIdentity()) {
      await endSession()
      await clearing
    } else {
      // When the app starts without a user there is no session to end, and requests that screens have already sent must
      // go on.
      sessionUser.set(null)
    }
  } else {
    const type = error instanceof IdentityError ? error.type : undefined
    bugReporter.log.error(`Auth Provider getToken - Unknown error (type=${type}): ${errorText(error)}`)
  }
}

/** When this fails, the next start has to try again before it restores anybody. */
export async function clearCredentials(): Promise<void> {
  sessionStore.set(MUST_CLEAR, true)
  await identityClient.credentials.clear()
  sessionStore.remove(MUST_CLEAR)
}

export const mustClearCredentials = () => sessionStore.contains(MUST_CLEAR)

/** Repeats what did not reach the identity service, each time after twice the delay. */
export async function retryWithBackoff<T>(
  operation: () => Promise<T>,
  retries = 3,
  delay = 1000,
): Promise<T> {
  try {
    return await operation()
  } catch (error) {
    if (!isNetworkError(error) || retries <= 0) throw error
    bugReporter.log.info(`Auth Provider: Network error, retrying in ${delay}ms... (${retries} retries left)`)
    await new Promise((resolve) => setTimeout(resolve, delay))
    return retryWithBackoff(operation, retries - 1, delay * 2)
  }
}

export const isNetworkError = (error: unknown): boolean =>
  error instanceof IdentityError && (error.type === 'NO_NETWORK' || error.code === 'a0.network_error')

export const isRenewFailedError = (error: unknown): boolean =>
  error instanceof IdentityError && (error.type === 'RENEW_FAILED' || error.code === 'access_denied')

export const isNoCredentialsError = (error: unknown): boolean =>
  error instanceof IdentityError &&
  ['NO_CREDENTIALS', 'NO_REFRESH_TOKEN', 'INVALID_CREDENTIALS'].includes(error.type)
