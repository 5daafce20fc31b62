import { AxiosError, AxiosHeaders } from 'axios'
import type * as RestClient from '@/core/restClient'

const client = jest.requireActual<typeof RestClient>('@/core/restClient')

type Request = {
  call: string
  body?: RestClient.RequestBody
  /** Set it to answer as if the client had sent the request a second time. */
  isResent?: boolean
  settle: (status: number, data: unknown) => void
}

/** The unanswered requests, oldest first. */
export const requests: Request[] = []

const receive = (method: RestClient.Method) => (path: string, body?: RestClient.RequestBody) =>
  new Promise<RestClient.Reply<unknown>>((resolve, reject) => {
    const settle = (status: number, data: unknown) => {
      if (status >= 200 && status < 300) {
        try {
          return resolve({ status, data: client.readBody(method, path, data) })
        } catch (error) {
          return reject(error)
        }
      }
      const config = {
        headers: new AxiosHeaders(),
        method,
        url: path,
        data: JSON.stringify(body),
        'axios-retry': { retryCount: request.isResent ? 1 : 0 },
      }
      const response = status ? { status, data, statusText: '', headers: {}, config } : undefined
      reject(new AxiosError(`Status ${status}`, undefined, config, undefined, response))
    }
    const request: Request = { call: `${method} ${path}`, body, settle }
    requests.push(request)
  })

/** Answers the oldest request, or the given one; status 0 is a network failure. */
export async function answer(status: number, data: unknown = '', request = requests[0]) {
  if (!request) throw new Error('No request is open.')
  requests.splice(requests.indexOf(request), 1)
  request.settle(status, data)
  await new Promise(setImmediate)
  return request
}

/**
 * A REST client whose requests the test answers:
 *
 *     jest.mock('@/core/restClient', () => jest.requireActual('./testServer').restClient)
 */
export const restClient = {
  ...client,
  getAPIRequest: receive('GET'),
  postAPIRequest: receive('POST'),
  putAPIRequest: receive('PUT'),
  deleteAPIRequest: receive('DELETE'),
  deleteAPIRequestWithPayload: receive('DELETE'),
}
