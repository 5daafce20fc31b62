import { AxiosError, AxiosHeaders } from 'axios'
import type * as RestClient from '@/core/restClient'

type Request = { call: string; body?: object; settle: (status: number, data: unknown) => void }

/** What was sent and is not answered yet, the oldest first. */
export const requests: Request[] = []

const receive = (method: string) => (path: string, body?: object) =>
  new Promise<RestClient.Reply<unknown>>((resolve, reject) => {
    const settle = (status: number, data: unknown) => {
      if (status >= 200 && status < 300) return resolve({ status, data })
      const config = { headers: new AxiosHeaders() }
      const response = status ? { status, data, statusText: '', headers: {}, config } : undefined
      reject(new AxiosError(`Status ${status}`, undefined, config, undefined, response))
    }
    requests.push({ call: `${method} ${path}`, body, settle })
  })

/** Answers the oldest request, or the given one; status 0 stands for a network that is gone. */
export async function answer(status: number, data: unknown = '', request = requests[0]) {
  if (!request) throw new Error('No request is open.')
  requests.splice(requests.indexOf(request), 1)
  request.settle(status, data)
  await new Promise(setImmediate)
  return request
}

/**
 * The REST client, but the test answers the requests:
 *
 *     jest.mock('@/core/restClient', () => jest.requireActual('./testServer').restClient)
 */
export const restClient = {
  ...jest.requireActual<typeof RestClient>('@/core/restClient'),
  getAPIRequest: receive('GET'),
  postAPIRequest: receive('POST'),
  putAPIRequest: receive('PUT'),
  deleteAPIRequest: receive('DELETE'),
  deleteAPIRequestWithPayload: receive('DELETE'),
}
