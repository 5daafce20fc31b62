import { ApolloLink, CombinedGraphQLErrors, ServerError, type ErrorLike } from '@apollo/client'
import { SetContextLink } from '@apollo/client/link/context'
import { ErrorLink } from '@apollo/client/link/error'
import type { GraphQLFormattedError } from 'graphql'
import { defer, from, mergeMap, tap } from 'rxjs'
import { bugReporter } from '@/platform/bugReporter'
import { settings } from '@/platform/settings'
import { errorText } from './errorText'
import { getToken } from './getToken'
import { logAppError } from './logAppError'
import { SessionEnded } from './SessionEnded'
import { currentSession } from './sessionEnd'
import { sessionUser } from './sessionUser'
import { storedIdentity } from './storedIdentity'
import { mayCarryToken } from './tokenAddress'
import { userAgentHeader } from './userAgentHeader'

/**
 * Sends the token and the user's id with each operation. When either is missing the operation goes out without
 * both, and the service decides what to answer.
 */
export const authLink = new SetContextLink(async ({ headers }) => {
  try {
    const token = mayCarryToken(settings.apiHost) ? await getToken() : null
    // While nobody is signed in, nothing is missing.
    if (!token && sessionUser.get() === null) return { headers }
    const identity = storedIdentity()
    if (!token) {
      bugReporter.log.error(
        'GraphQL authLink: MISSING TOKEN - Unable to authenticate GraphQL request. User may be logged out.',
      )
      throw new Error('Missing authentication token')
    }
    if (!identity?.id) {
      bugReporter.log.error(
        'GraphQL authLink: MISSING USER ID - UserIdentity not found in storage. User may be logged out.',
      )
      throw new Error('Missing authentication user id')
    }
    return {
      headers: {
        ...headers,
        Authorization: token,
        Accept: 'application/json',
        'Vellomi-Authenticated-User-ID': String(identity.id),
        ...userAgentHeader,
      },
    }
  } catch (error) {
    bugReporter.log.error(
      `GraphQL authLink: Failed to set auth headers - ${errorText(error)}. This may cause GraphQL requests to fail.`,
    )
    logAppError(error, { fingerprint: 'index|initialize|authLink', additionalInfo: 'Auth Link Error' })
    return { headers }
  }
})

/** Records the session of each operation. Must come before every link that may send it again. */
export const sessionLink = new ApolloLink((operation, forward) => {
  operation.setContext({ session: currentSession() })
  return forward(operation)
})

/** Blocks the requests and replies of a session that has ended: the next one has another token. */
export const sameSessionLink = new ApolloLink((operation, forward) => {
  const check = () => {
    if (operation.getContext().session !== currentSession()) throw new SessionEnded()
  }
  return defer(() => {
    check()
    return forward(operation)
  }).pipe(tap(check))
})

/** Whether the service refused the token, and so did nothing. An error deeper in the reply may come with a successful write. */
const isTokenRefused = (error: ErrorLike) =>
  (ServerError.is(error) && error.statusCode === 401) ||
  (CombinedGraphQLErrors.is(error) &&
    error.errors.some(
      ({ extensions, path = [] }) => extensions?.['code'] === 'UNAUTHENTICATED' && path.length <= 1,
    ))

/** Takes a new token when the service refuses the one that was sent, and sends the operation once more. */
export const renewalLink = new ErrorLink(({ error, operation, forward }) => {
  const { headers } = operation.getContext()
  const refused: string | undefined = headers?.Authorization
  if (!refused || !isTokenRefused(error)) return undefined
  return from(getToken(refused)).pipe(
    mergeMap((token) => {
      // Without a new token the service refuses the operation again, and that is its end.
      operation.setContext({ headers: { ...headers, Authorization: token ?? refused } })
      return forward(operation)
    }),
  )
})

/** Reports the errors of an operation, each distinct one once. Never changes what its caller gets. */
export const errorLink = new ErrorLink(({ error, operation }) => {
  const errors = graphqlErrorsOf(error)
  // Not a failure: the service asks for the query's text, and the client then sends it.
  if (errors.length === 1 && errors[0]?.message === 'PersistedQueryNotFound') return
  if (errors.length > 0) reportGraphqlErrors(errors, operation)
  if (!CombinedGraphQLErrors.is(error)) reportNetworkError(error, operation)
})

/** Whether a failure may be temporary: one of the service, its rate limit or the connection. */
export function shouldRetryError(error?: ErrorLike & { statusCode?: number }): boolean {
  if (!error) return false
  const { statusCode, name, message } = error
  if (statusCode && statusCode >= 500 && statusCode <= 599) return true
  if (statusCode && statusCode >= 400 && statusCode <= 499) return statusCode === 429
  return LOST_REPLIES.includes(name) || message.startsWith('fetch failed')
}

/** Browsers call a lost connection a `TypeError`, phones "fetch failed". On Android a reply can also end halfway. */
const LOST_REPLIES = ['NetworkError', 'ServerError', 'ServerParseError', 'TypeError', 'TimeoutError']

const AUTH_CODES = ['UNAUTHENTICATED', 'FORBIDDEN', 'AUTHORIZATION_HEADER_MISSING']

const textOf = (value: unknown, fallback: string) =>
  value === undefined || value === null || value === '' ? fallback : String(value)

/** An error status may come with GraphQL errors in its body. */
function graphqlErrorsOf(error: ErrorLike): readonly GraphQLFormattedError[] {
  if (CombinedGraphQLErrors.is(error)) return error.errors
  if (!ServerError.is(error)) return []
  try {
    const body: unknown = JSON.parse(error.bodyText)
    const hasErrors = typeof body === 'object' && body !== null && 'errors' in body
    return hasErrors && Array.isArray(body.errors) ? body.errors : []
  } catch {
    return []
  }
}

function reportGraphqlErrors(errors: readonly GraphQLFormattedError[], operation: ApolloLink.Operation) {
  const name = textOf(operation.operationName, '')
  for (const message of new Set(errors.map((error) => error.message))) {
    const group = errors.filter((error) => error.message === message)
    const extensions = group.flatMap((error) => (error.extensions ? [error.extensions] : []))
    const codes = extensions.flatMap(({ code }) => (code ? [String(code)] : []))
    if (!isFirst(operation, `graphql:${message}:${codes.join(',')}`)) continue

    logAppError(new Error(message), {
      fingerprint: `graphql-error-${name}`,
      additionalInfo: `GraphQL error occurred during ${name}`,
      userAttributes: {
        operationName: name,
        errorCodes: codes.join(','),
        locations: JSON.stringify(group.flatMap((error) => error.locations ?? [])),
        paths: JSON.stringify(group.flatMap(({ path }) => (path ? [path] : []))),
        retryCount: String(retryCount(operation)),
        isAuthError: String(codes.some((code) => AUTH_CODES.includes(code))),
        errorType: textOf(extensions[0]?.type, 'graphql'),
      },
    })
  }
}

function reportNetworkError(
  error: ErrorLike & { statusCode?: number; status?: number; type?: string },
  operation: ApolloLink.Operation,
) {
  const name = textOf(operation.operationName, '')
  const status = error.statusCode || error.status
  const isAuthError = status === 401 || status === 403
  const isNetworkError = error.name === 'NetworkError'

  if (isFirst(operation, `network:${error.name}:${status}`)) {
    logAppError(error, {
      fingerprint: `network-error-${name}-${status || 'unknown'}`,
      additionalInfo: `Network error occurred during ${name}`,
      userAttributes: {
        operationName: name,
        networkErrorName: error.name,
        networkErrorMessage: error.message,
        statusCode: String(status || 'unknown'),
        retryCount: String(retryCount(operation)),
        isAuthError: String(isAuthError),
        isNetworkError: String(isNetworkError),
        networkType: textOf(error.type, 'unknown'),
        errorType: isNetworkError ? 'network' : 'server',
      },
    })
  }
  if (shouldRetryError(error) && !isAuthError) {
    operation.setContext({ retryCount: retryCount(operation) + 1 })
  }
}

const retryCount = (operation: ApolloLink.Operation): number => operation.getContext().retryCount ?? 0

/** Whether the operation has not met this error before; it also remembers it. */
function isFirst(operation: ApolloLink.Operation, key: string): boolean {
  const loggedErrors: Set<string> = operation.getContext().loggedErrors ?? new Set()
  if (loggedErrors.has(key)) return false
  operation.setContext({ loggedErrors: loggedErrors.add(key) })
  return true
}
