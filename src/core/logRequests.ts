import { isAxiosError, type AxiosInstance, type AxiosResponse, type InternalAxiosRequestConfig } from 'axios'
import { bugReporter } from '@/platform/bugReporter'
import { currentSession } from './sessionEnd'

declare module 'axios' {
  interface AxiosRequestConfig {
    /** The session that sent the request. A reply that arrives after it has ended is not logged. */
    session?: number
  }
}

const texts = (headers: Record<string, unknown>): Record<string, string> =>
  Object.fromEntries(
    Object.entries({ ...headers }).flatMap(([name, value]) => (value == null ? [] : [[name, String(value)]])),
  )

const log = (request: InternalAxiosRequestConfig, reply?: AxiosResponse) => {
  if (request.session !== currentSession()) return
  bugReporter.logRequest({
    method: request.method ?? 'get',
    url: request.url ?? '',
    requestHeaders: texts(request.headers),
    requestBody: request.data,
    status: reply?.status,
    responseHeaders: texts(reply?.headers ?? {}),
    responseBody: reply?.data,
  })
}

/** Makes the bug reporter keep the latest requests of this client, for the reports that users write. */
export const logRequests = (client: AxiosInstance): void => {
  client.interceptors.response.use(
    (reply) => {
      log(reply.config, reply)
      return reply
    },
    (error: unknown) => {
      if (isAxiosError(error) && error.config) log(error.config, error.response)
      return Promise.reject(error)
    },
  )
}
