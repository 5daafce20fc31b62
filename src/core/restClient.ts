import axios, { isAxiosError, type AxiosRequestConfig } from 'axios'
import axiosRetry, { exponentialDelay, isIdempotentRequestError } from 'axios-retry'
import { bugReporter } from '@/platform/bugReporter'
import { isPageHidden } from '@/platform/page'
import { settings } from '@/platform/settings'
import { AnalyticsGeneralEventKey } from './AnalyticsGeneralEventKey'
import { cachedToken, getToken } from './getToken'
import { logEvent } from './logEvent'
import { logRequests } from './logRequests'
import { NotSent } from './NotSent'
import { readReply } from './readReply'
import { startRequestMetric } from './requestMetric'
import { currentSession } from './sessionEnd'
import { sessionUser } from './sessionUser'
import { storedIdentity } from './storedIdentity'
import { mayCarryToken } from './tokenAddress'
import { userAgentHeader } from './userAgentHeader'
import { withoutNulls } from './withoutNulls'

export type Method = 'GET' | 'POST' | 'PUT' | 'DELETE'

export type RequestBody = Record<string, unknown>

/** `data` is the decoded JSON body, without its nulls. A status outside 200 to 299 makes the request fail instead. */
export type Reply<T> = { status: number; data: T }

// For a request with all its retries. A POST gets longer, because one that is given up may have been carried out.
const TIME_LIMIT = 30_000
const POST_TIME_LIMIT = 60_000

const client = axios.create({
  // Otherwise the page on which a public Wi-Fi asks to sign in would pass for data, as a string.
  responseType: 'json',
  transitional: { silentJSONParsing: false },
  // The service has no such cookie, and looking for one delays every request.
  xsrfCookieName: '',
})

// Without a reply nobody knows whether a POST was carried out, so it is never retried automatically.
axiosRetry(client, {
  retries: 5,
  retryDelay: exponentialDelay,
  retryCondition: (error) => error.config?.session === currentSession() && isIdempotentRequestError(error),
})
logRequests(client)

/** Lets the browser finish a request whose page is gone. */
const OUTLIVES_PAGE: AxiosRequestConfig = { adapter: 'fetch', fetchOptions: { keepalive: true } }

/** Each takes a path below the API's base, as `address` builds it, or the full address from a reply. */
export const getAPIRequest = <T = unknown>(path: string) => apiRequest<T>('GET', path)
export const postAPIRequest = <T = unknown>(path: string, body?: RequestBody) =>
  apiRequest<T>('POST', path, body)
export const putAPIRequest = <T = unknown>(path: string, body?: RequestBody) =>
  apiRequest<T>('PUT', path, body)
export const deleteAPIRequest = <T = unknown>(path: string) => apiRequest<T>('DELETE', path)
export const deleteAPIRequestWithPayload = <T = unknown>(path: string, body: RequestBody) =>
  apiRequest<T>('DELETE', path, body)

/** The status with which the service has refused a request; undefined when it has not answered at all. */
export function failureStatus(error: unknown): number | undefined {
  const status = isAxiosError(error) ? error.response?.status : undefined
  // A successful reply fails only when it is no JSON, and so not the service's.
  return status !== undefined && status < 300 ? undefined : status
}

/** Without a reply, or with a server error such as a gateway's timeout, a write may have been carried out all the same. */
export const mayHaveWorked = (error: unknown): boolean => (failureStatus(error) ?? 500) >= 500

/** Whether the request was retried automatically, after a lost reply or a server error. */
export const wasResent = (error: unknown): boolean =>
  isAxiosError(error) && Boolean(error.config?.['axios-retry']?.retryCount)

/** A key that tells a failed request from those that asked for something else. */
export function requestKey(error: unknown): string | undefined {
  if (!isAxiosError(error) || !error.config) return undefined
  const { method, url, data } = error.config
  return JSON.stringify([method, url, data])
}

/** What the service says about a failed request, for people to read, or why a write was not even sent. */
export function failureMessage(error: unknown): string | undefined {
  if (error instanceof NotSent) return error.message
  const body: unknown = isAxiosError(error) ? error.response?.data : undefined
  const hasMessage = typeof body === 'object' && body !== null && 'message' in body
  return hasMessage && typeof body.message === 'string' ? body.message : undefined
}

/** What the service says about a record that is gone. Whoever gets this need not ask again. */
export const goneMessage = (error: unknown): string | undefined =>
  failureStatus(error) === 404 ? failureMessage(error) : undefined

/** The body of a successful reply. One to a read fails without its record; what a write has done stays done. */
export const readBody = <Body>(method: Method, path: string, body: Body): Body =>
  method === 'GET' ? readReply(path, body) : withoutNulls(body)

async function apiRequest<T>(method: Method, path: string, body?: RequestBody): Promise<Reply<T>> {
  const isPath = path.startsWith('/')
  const stopMetric = startRequestMetric(method, isPath ? settings.apiHost + path : path, body)
  const request = {
    method,
    url: isPath ? `${settings.apiHost}/v3${path}` : path,
    data: body,
    session: currentSession(),
    timeout: method === 'POST' ? POST_TIME_LIMIT : TIME_LIMIT,
    headers: {
      Accept: 'application/vnd.vellomi.v2.html+json',
      ...userAgentHeader,
    },
  }
  try {
    const reply = await sendWithToken<T>(request)
    const data = readBody(method, path, reply.data)
    stopMetric(reply.status)
    return { ...reply, data }
  } catch (error) {
    stopMetric(failureStatus(error) ?? 0)
    reportFailure(error, method, path)
    // The error travels on to stores and reports, which have no business with the token.
    if (isAxiosError(error)) error.config?.headers.delete('Authorization')
    throw error
  }
}

async function sendWithToken<T>(given: AxiosRequestConfig & { url: string }): Promise<Reply<T>> {
  if (!mayCarryToken(given.url)) return client.request<T>(given)

  // A page that is being closed has no time left to read the token from its store.
  const isLeaving = (given.method === 'PUT' || given.method === 'DELETE') && isPageHidden()
  const request = isLeaving ? { ...given, ...OUTLIVES_PAGE } : given

  // Reads don't wait for the start to find out that nobody is signed in. One that needs a token after all is repeated below.
  const isNobodyKnown = sessionUser.get() === 'Pending' && !storedIdentity()
  const needsNone = isNobodyKnown && request.method === 'GET'
  const token = needsNone ? null : (isLeaving && cachedToken()) || (await getToken())
  if (!token) {
    bugReporter.log.warn(
      'API Services: buildHeaders - No authentication token available. API request may fail.',
    )
  }
  try {
    return await client.request<T>(withToken(request, token))
  } catch (error) {
    if (failureStatus(error) !== 401) throw error
    // The service has not carried out what it answers with a 401, so even a POST may be sent again; but never
    // in the name of another user.
    const newToken = await getToken(token ?? undefined)
    if (!newToken || request.session !== currentSession()) throw error
    // `wasResent` also has to know of the attempts before the 401.
    const retries = isAxiosError(error) ? error.config?.['axios-retry'] : undefined
    return client.request<T>({ ...withToken(request, newToken), 'axios-retry': retries })
  }
}

const withToken = (request: AxiosRequestConfig, token: string | null): AxiosRequestConfig =>
  token ? { ...request, headers: { ...request.headers, Authorization: token } } : request

function reportFailure(error: unknown, method: Method, path: string) {
  const body = JSON.stringify(isAxiosError(error) ? error.response?.data : undefined)
  switch (failureStatus(error)) {
    case 401:
      bugReporter.log.error(
        `API Services: 401 UNAUTHORIZED - URL: ${path}, Method: ${method}. Session expired or invalid token. Response: ${body}`,
      )
      void logEvent(AnalyticsGeneralEventKey.AUTH_PROVIDER, { event: '401_error', url: path, method })
      break
    case 403:
      bugReporter.log.error(
        `API Services: 403 FORBIDDEN - URL: ${path}, Method: ${method}. User lacks permission or token is invalid. Response: ${body}`,
      )
      break
    case 429:
      bugReporter.log.warn(`API Services: 429 RATE LIMIT - URL: ${path}`)
      void logEvent(AnalyticsGeneralEventKey.RATE_LIMIT_HIT, { api_url: path, error: 'Rate limit hit' })
      break
  }
}
