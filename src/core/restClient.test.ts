/** @jest-environment node */
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { bugReporter } from '@/platform/bugReporter'
import * as outside from '@/platform/outside'
import { settings } from '@/platform/settings'
import {
  deleteAPIRequest,
  getAPIRequest,
  mayHaveWorked,
  postAPIRequest,
  putAPIRequest,
  wasResent,
} from './restClient'
import { endSession } from './sessionEnd'
import { sessionUser } from './sessionUser'

const mockGetToken = jest.fn<Promise<string | null>, [refused?: string]>()
jest.mock('./getToken', () => ({ getToken: (refused?: string) => mockGetToken(refused) }))
// Here only axios's build for Node.js reaches the network.
jest.mock('axios', () => jest.requireActual('axios/dist/node/axios.cjs'))
jest.mock('./requestMetric', () => ({ startRequestMetric: () => () => {} }))

type Answer = (request: IncomingMessage, response: ServerResponse) => void

let answers: Answer[]
let requests: string[]
const reply =
  (status: number): Answer =>
  (_, response) =>
    void response.writeHead(status, { 'Content-Type': 'application/json' }).end('{"id":1,"message":"Hello"}')
const page =
  (status: number): Answer =>
  (_, response) =>
    void response.writeHead(status).end('<html>Please log in to this network</html>')
const loseReply: Answer = (request) => request.socket.destroy()

const server = createServer((request, response) => {
  requests.push(`${request.method} ${request.url} ${request.headers.authorization}`)
  const answer = answers.shift() ?? reply(200)
  answer(request, response)
})

beforeAll(async () => {
  settings.outsideAddress = ''
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  settings.apiHost = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
})
afterAll(() => {
  server.closeAllConnections()
  server.close()
})
beforeEach(() => {
  answers = []
  requests = []
  sessionUser.set(null)
  mockGetToken.mockReset().mockImplementation(async (refused) => (refused ? 'Bearer new' : 'Bearer old'))
})

test('a lost reply repeats what may be repeated, but never a POST', async () => {
  answers = [loseReply, page(503)]
  await expect(putAPIRequest('/wants/1')).resolves.toMatchObject({ status: 200 })
  expect(requests).toHaveLength(3)

  requests = []
  answers = [loseReply]
  await expect(postAPIRequest('/purchases', { seller_uid: 1 })).rejects.toThrow()
  expect(requests).toEqual(['POST /v3/purchases Bearer old'])
})

test.each([
  [[reply(404)], false],
  [[reply(401), reply(404)], false],
  [[loseReply, reply(404)], true],
  [[loseReply, reply(401), reply(404)], true],
])('a failure tells whether an earlier attempt may have got through (%#)', async (given, expected) => {
  answers = given
  expect(await deleteAPIRequest('/wants/1').catch(wasResent)).toBe(expected)
})

test('a refused token is replaced once, for a POST too', async () => {
  answers = [reply(401)]
  await expect(postAPIRequest('/cart/item', { item_id: 1 })).resolves.toMatchObject({ status: 200 })
  expect(requests).toEqual(['POST /v3/cart/item Bearer old', 'POST /v3/cart/item Bearer new'])

  requests = []
  answers = [reply(401), reply(401)]
  await expect(getAPIRequest('/cart')).rejects.toMatchObject({
    response: { status: 401, data: { message: 'Hello' } },
  })
  expect(requests).toHaveLength(2)
})

test('a failure does not carry the token to those who store or report it', async () => {
  answers = [reply(404)]
  const error = await getAPIRequest('/users/nobody').catch((failure: unknown) => failure)
  expect(JSON.stringify(error)).not.toContain('Bearer')
})

test.each(['<html>Please log in to this network</html>', '{"id": 1, "na', 'null'])(
  'a broken reply is a failure, not data: %s',
  async (body) => {
    answers = [(_, response) => void response.end(body)]
    await expect(getAPIRequest('/users/nora')).rejects.toThrow()
  },
)

test("a network's own page does not tell what became of a write", async () => {
  answers = [page(200)]
  expect(mayHaveWorked(await postAPIRequest('/cart/item').catch((error: unknown) => error))).toBe(true)
  answers = [(_, response) => void response.writeHead(204).end()]
  await expect(postAPIRequest('/messages')).resolves.toMatchObject({ status: 204 })
})

test('another host gets the request without the token', async () => {
  const elsewhere = settings.apiHost.replace('127.0.0.1', 'localhost')
  await getAPIRequest(`${elsewhere}/feed?page=2`)
  expect(requests).toEqual(['GET /feed?page=2 undefined'])
})

test('at a start without a user, reading waits for no token until the service wants one', async () => {
  sessionUser.set('Pending')
  answers = [reply(200), reply(401)]
  await getAPIRequest('/blog')
  expect(mockGetToken).not.toHaveBeenCalled()
  await getAPIRequest('/cart')
  expect(requests).toEqual(['GET /v3/blog undefined', 'GET /v3/cart undefined', 'GET /v3/cart Bearer old'])
})

test("a bug report holds none of the former user's requests, not even a late one", async () => {
  const deliver = jest.spyOn(outside, 'deliverOutside').mockResolvedValue()
  bugReporter.setNetworkLogging((entry) => entry)
  await getAPIRequest('/ann')
  answers = [(...exchange) => void endSession().then(() => reply(200)(...exchange))]
  await getAPIRequest('/ann/wants')
  await getAPIRequest('/bob')
  await bugReporter.sendReport('Hello')
  expect(deliver.mock.lastCall?.at(-1)).toMatchObject([{ url: expect.stringContaining('/bob') }])
})
