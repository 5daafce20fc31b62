import type { z } from 'zod'
import {
  credentialsRecord,
  discoveryRecord,
  refusalRecord,
  tokenRecord,
  type Credentials,
} from './identityRecords'
import { secureStore } from './secureStore'
import { openSignInWindow } from './signInWindow'
import { withLock } from './withLock'

export type { Credentials }

export type IdentityErrorType =
  | 'NO_NETWORK'
  | 'RENEW_FAILED'
  | 'NO_CREDENTIALS'
  | 'NO_REFRESH_TOKEN'
  | 'INVALID_CREDENTIALS'
  | 'USER_CANCELLED'
  | 'WINDOW_BLOCKED'
  | 'RETURN_UNKNOWN'
  | 'OTHER'

export class IdentityError extends Error {
  override name = 'IdentityError'
  readonly type: IdentityErrorType
  /** The identity service's own error code, or "a0.network_error" when it was not reached. */
  readonly code: string

  constructor(type: IdentityErrorType, message: string, code: string = type) {
    super(message)
    this.type = type
    this.code = code
  }
}

export type AuthorizeParameters = {
  redirectUrl: string
  scope: string
  audience?: string
  additionalParameters?: Record<string, string>
}

export type AuthorizeOptions = { ephemeralSession?: boolean; customScheme?: string }

type IdentitySettings = {
  issuer: string
  clientId: string
  /** How often a call that did not reach the identity service is repeated. */
  maxRetries: number
}

const TIME_LIMIT = 10_000
const STORE_KEY = 'credentials'

const now = () => Math.floor(Date.now() / 1000)

const call = async (address: string, maxRetries: number, form?: Record<string, string>) => {
  const request: RequestInit = form
    ? {
        method: 'POST',
        headers: { 'Content-Type': 'application/x-www-form-urlencoded', Accept: 'application/json' },
        body: new URLSearchParams(form).toString(),
      }
    : { headers: { Accept: 'application/json' } }

  for (let retriesLeft = maxRetries; ; retriesLeft--) {
    const limit = new AbortController()
    const timer = setTimeout(() => limit.abort(), TIME_LIMIT)
    try {
      const reply = await fetch(address, { ...request, signal: limit.signal })
      const text = await reply.text()
      // A text that is not JSON comes from something in between or, on Android, from a reply that broke off. With a
      // success status it counts as no reply.
      const body: unknown = reply.status < 300 ? JSON.parse(text) : parseJson(text)
      return { status: reply.status, body }
    } catch {
      if (retriesLeft <= 0 || limit.signal.aborted) {
        throw new IdentityError('NO_NETWORK', 'The identity service was not reached.', 'a0.network_error')
      }
    } finally {
      clearTimeout(timer)
    }
  }
}

const parseJson = (text: string): unknown => {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}

/** A sign-in against an OpenID Connect issuer, with the credentials that it keeps and renews. */
export const createIdentityClient = ({ issuer, clientId, maxRetries }: IdentitySettings) => {
  let discovery: z.infer<typeof discoveryRecord> | undefined
  const discover = async () => {
    if (discovery) return discovery
    const reply = await call(`${issuer}/.well-known/openid-configuration`, maxRetries)
    const record = discoveryRecord.safeParse(reply.body)
    if (!record.success) {
      throw new IdentityError('OTHER', `The identity service gave no configuration (status ${reply.status}).`)
    }
    discovery = record.data
    return discovery
  }

  const requestTokens = async (
    form: Record<string, string>,
    refusal: IdentityErrorType,
  ): Promise<Credentials> => {
    const { token_endpoint } = await discover()
    const { status, body } = await call(token_endpoint, maxRetries, { client_id: clientId, ...form })
    const tokens = tokenRecord.safeParse(body)
    if (status === 200 && tokens.success) {
      const { access_token, token_type, expires_in, id_token, refresh_token, scope } = tokens.data
      return {
        accessToken: access_token,
        tokenType: token_type,
        expiresAt: now() + expires_in,
        idToken: id_token,
        refreshToken: refresh_token,
        scope,
      }
    }
    const error = refusalRecord.safeParse(body)
    // Only an answer of the service itself is a refusal: a failing or overloaded one says nothing about the user.
    const isRefused = error.success && status >= 400 && status < 500 && status !== 429
    throw new IdentityError(
      isRefused ? refusal : 'OTHER',
      (error.data?.error_description ?? error.data?.error) || `The identity service answered ${status}.`,
      error.data?.error,
    )
  }

  const readStored = async (): Promise<Credentials | null> => {
    const text = await secureStore.read(STORE_KEY)
    return text === null ? null : (credentialsRecord.safeParse(parseJson(text)).data ?? null)
  }

  // This lock is short and never held across a request, so that a sign-out need not wait for the network.
  const inStore = <T>(task: () => Promise<T>) => withLock('credentials-store', task)

  const renew = (isGood: (credentials: Credentials) => boolean) =>
    withLock('credentials-renewal', async () => {
      // Another tab may have renewed them while this one waited. Its refresh token is the only good one now.
      const stored = await readStored()
      if (!stored) throw new IdentityError('NO_CREDENTIALS', 'Nobody is signed in.')
      if (isGood(stored)) return stored
      const { refreshToken } = stored
      if (!refreshToken) throw new IdentityError('NO_REFRESH_TOKEN', 'The sign-in cannot be renewed.')

      const fresh = await requestTokens(
        { grant_type: 'refresh_token', refresh_token: refreshToken },
        'RENEW_FAILED',
      )
      const renewed = {
        ...fresh,
        refreshToken: fresh.refreshToken ?? refreshToken,
        idToken: fresh.idToken ?? stored.idToken,
      }
      return inStore(async () => {
        const current = await readStored()
        if (!current) throw new IdentityError('NO_CREDENTIALS', 'The user signed out meanwhile.')
        // A new sign-in meanwhile counts more than the renewal of the former one.
        if (current.refreshToken !== refreshToken) return current
        await secureStore.write(STORE_KEY, JSON.stringify(renewed))
        return renewed
      })
    })

  return {
    /** Signs the user in with the identity service's own page, in the system browser. */
    async authorize(parameters: AuthorizeParameters, options: AuthorizeOptions = {}): Promise<Credentials> {
      const signInWindow = openSignInWindow()
      try {
        const { AuthRequest } = await import('expo-auth-session')
        const request = new AuthRequest({
          clientId,
          redirectUri: parameters.redirectUrl,
          scopes: parameters.scope.split(' '),
          extraParams: {
            ...parameters.additionalParameters,
            ...(parameters.audience && { audience: parameters.audience }),
          },
        })
        const { authorization_endpoint } = await discover()
        const address = await request.makeAuthUrlAsync({ authorizationEndpoint: authorization_endpoint })

        if (signInWindow.isBlocked())
          throw new IdentityError('WINDOW_BLOCKED', 'The browser did not allow the sign-in window to open.')
        const returned = await signInWindow.visit(address, parameters.redirectUrl, options)
        if (returned === undefined)
          throw new IdentityError('RETURN_UNKNOWN', 'The phone does not know the return address yet.')
        if (returned === null) throw new IdentityError('USER_CANCELLED', 'The sign-in page was closed.')
        const answer = request.parseReturnUrl(returned)
        if (answer.type !== 'success' || !answer.params.code) {
          const error = answer.type === 'error' ? answer.error : undefined
          throw new IdentityError('OTHER', error?.message || 'The sign-in failed.', error?.code)
        }
        return await requestTokens(
          {
            grant_type: 'authorization_code',
            code: answer.params.code,
            redirect_uri: parameters.redirectUrl,
            code_verifier: request.codeVerifier ?? '',
          },
          'INVALID_CREDENTIALS',
        )
      } finally {
        signInWindow.close()
      }
    },

    credentials: {
      save: (credentials: Credentials): Promise<void> =>
        inStore(() => secureStore.write(STORE_KEY, JSON.stringify(credentials))),

      /**
       * Credentials that stay valid for at least `minimumSeconds`, renewed if necessary. With 0 they are returned as
       * stored, without the network: an expired token still tells who is signed in. `refusedToken`, which the service
       * has refused, is renewed even if it should still be valid, as after a change of the phone's clock.
       */
      async get(minimumSeconds: number, refusedToken?: string): Promise<Credentials> {
        const stored = await readStored()
        if (!stored) throw new IdentityError('NO_CREDENTIALS', 'Nobody is signed in.')
        const isGood = ({ accessToken, expiresAt }: Credentials) =>
          accessToken !== refusedToken && expiresAt - now() >= minimumSeconds
        return minimumSeconds === 0 || isGood(stored) ? stored : renew(isGood)
      },

      /** Whether there are stored credentials that stay valid for `minimumSeconds` or can be renewed. */
      async hasValid(minimumSeconds: number): Promise<boolean> {
        const stored = await readStored()
        if (!stored) return false
        return stored.refreshToken !== undefined || stored.expiresAt - now() >= minimumSeconds
      },

      clear: (): Promise<void> => inStore(() => secureStore.remove(STORE_KEY)),
    },
  }
}
