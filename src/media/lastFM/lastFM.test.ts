import { createHash } from 'node:crypto'
import { endSession } from '@/core/sessionEnd'
import { secureStore } from '@/platform/secureStore'
import { authLastFM, clearLastFM, isAuthenticated, promptLastFM, scrobble } from './lastFM'
import { parseDuration, tracksPlayedUntilNow } from './scrobbleRecords'

const mockVisit = jest.fn<Promise<string | null>, []>()
jest.mock('@/platform/signInWindow', () => ({
  openSignInWindow: () => ({ visit: mockVisit, close: () => {} }),
}))

let stored: string | null
const send = jest.fn<Promise<Response>, [string, RequestInit?]>()
const reply = (status: number, text = '') =>
  ({ ok: status === 200, status, text: async () => text, json: async () => JSON.parse(text) }) as Response

const track = (title: string, duration = '') => ({ type_: 'track', title, duration })
const release = (count: number) => ({
  title: 'Süß & Sauer',
  artists: [{ name: 'Name (2)' }],
  tracklist: Array.from({ length: count }, (_, i) => track(`Track ${i}`)),
})

beforeEach(async () => {
  jest.spyOn(secureStore, 'read').mockImplementation(async () => stored)
  jest.spyOn(secureStore, 'write').mockImplementation(async (_, key) => void (stored = key))
  jest.spyOn(secureStore, 'remove').mockImplementation(async () => void (stored = null))
  Object.assign(globalThis, { fetch: send })
  send.mockReset().mockResolvedValue(reply(200, '{"session":{"key":"fresh"}}'))
  mockVisit.mockReset().mockResolvedValue('vezorivovu://roruru-zadozive?token=t')
  await clearLastFM()
})
afterEach(() => jest.useRealTimers())

test.each([
  ['4:30', 270],
  ['3:', 180],
  ['1:02:03', 3723],
  ['', undefined],
  ['abc', undefined],
  ['4:x', undefined],
  ['45', undefined],
])('the duration "%s" is %s seconds', (text, seconds) => expect(parseDuration(text)).toBe(seconds))

test('tracks read as played back to back until now, without headings', () => {
  jest.useFakeTimers({ now: 1_000_900 })
  const record = {
    title: '',
    artists: [{ name: 'Name (2)' }, { name: 'Other' }],
    tracklist: [
      { type_: 'heading', title: 'Side A' },
      track(' One ', '3:20'),
      { ...track('Two'), artists: [{ name: 'Guest (13) ' }] },
      track(' '),
      track('Three', '1:40'),
    ],
  }
  expect(tracksPlayedUntilNow(record)).toStrictEqual([
    { track: 'Three', artist: 'Name', timestamp: '900' },
    { track: 'Two', artist: 'Guest', timestamp: '720' },
    { track: 'One', artist: 'Name', timestamp: '520' },
  ])
  expect(tracksPlayedUntilNow(record, 1)).toEqual([{ track: 'One', artist: 'Name', timestamp: '800' }])
  expect(tracksPlayedUntilNow(record, 0)).toEqual([])
})

test('a long record goes in signed slices of 50, and a failed one does not stop the rest', async () => {
  stored = 'kept'
  expect(await promptLastFM()).toBe(true)
  expect(mockVisit).not.toHaveBeenCalled()
  send.mockResolvedValueOnce(reply(503))
  expect(await scrobble(release(120))).toEqual({ result: 'partial' })
  expect(await isAuthenticated()).toBe(true)

  const bodies = send.mock.calls.map(([, request]) =>
    Object.fromEntries(new URLSearchParams(String(request?.body))),
  )
  expect(bodies.map((body) => body['track[0]'])).toEqual(['Track 119', 'Track 69', 'Track 19'])
  const { api_sig, ...fields } = bodies[2] ?? {}
  const signed = Object.entries(fields).sort(([a], [b]) => (a < b ? -1 : 1))
  expect(fields['album[19]']).toBe('Süß & Sauer')
  expect(api_sig).toBe(
    createHash('md5')
      .update(`${signed.flat().join('')}development`)
      .digest('hex'),
  )
})

test.each([
  ['a lost reply', () => Promise.reject(new TypeError('Failed to fetch')), 'unclear'],
  ['a server error', async () => reply(502), 'unclear'],
  ['a refusal', async () => reply(400), 'none'],
])('after %s a scrobble ends as it should', async (_, answer, result) => {
  stored = 'kept'
  await promptLastFM()
  send.mockImplementationOnce(answer)
  expect(await scrobble(release(1))).toEqual({ result })
})

test('a sign-out ends a long scrobble, and the linked account is there for the next sign-in', async () => {
  stored = 'kept'
  expect(await isAuthenticated()).toBe(true)
  send.mockImplementationOnce(async () => {
    void endSession()
    return reply(200)
  })
  await scrobble(release(120))
  expect(send).toHaveBeenCalledTimes(1)
  expect(await isAuthenticated()).toBe(true)
})

test('a withdrawn permission is forgotten, so that the next press signs in anew', async () => {
  stored = 'withdrawn'
  await promptLastFM()
  send.mockResolvedValueOnce(reply(403, '<lfm status="failed"><error code="9">Invalid</error></lfm>'))
  expect(await scrobble(release(1))).toEqual({ result: 'none' })
  expect(await promptLastFM()).toBe(true)
  expect(stored).toBe('fresh')
})

test('a store that cannot be read leads to the sign-in', async () => {
  jest.spyOn(secureStore, 'read').mockRejectedValue(new Error('locked'))
  expect(await promptLastFM()).toBe(true)
  expect(mockVisit).toHaveBeenCalledTimes(1)
})

test.each([null, 'vezorivovu://roruru-zadozive', 'vezorivovu://roruru-zadozive.evil.test?token=t'])(
  'the callback %s signs nobody in',
  async (link) => {
    mockVisit.mockResolvedValue(link)
    expect(await authLastFM()).toBe(false)
    expect(send).not.toHaveBeenCalled()
  },
)

test('a sign-in ends after five minutes', async () => {
  jest.useFakeTimers()
  mockVisit.mockReturnValue(new Promise(() => {}))
  const answer = authLastFM()
  await jest.advanceTimersByTimeAsync(300_000)
  expect(await answer).toBe(false)
})

test('a key that arrives after the logout is not kept', async () => {
  const answer = authLastFM()
  await clearLastFM()
  expect([await answer, await isAuthenticated(), stored]).toEqual([false, false, null])
})
