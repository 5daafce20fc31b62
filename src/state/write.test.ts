import { ServerError } from '@apollo/client'
import { banner } from '@/platform/banner'
import { addToCartMusicItem } from './actions/cart'
import { removeWantlist } from './actions/collection'
import { store } from './store'
import { answer, requests } from './testServer'
import { hasValues, isOneSentAt, isTextSentAt, sendWrite } from './write'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('./testServer').restClient)
jest.mock('react-native-flash-message')
const show = jest.spyOn(banner, 'show')

beforeEach(() => {
  requests.length = 0
  show.mockClear()
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'Date'] })
})
afterEach(() => jest.useRealTimers())

const isInCart = (in_cart: boolean) => [200, { in_cart }] as const
const MAY_BE_SAVED = 'This may have been saved. Please check your cart before you try again.'

describe('a write whose reply is lost', () => {
  it.each([
    ['worked, when the service holds it', [isInCart(true)], 'success', []],
    ['worked, when it arrives late', [isInCart(false), isInCart(true)], 'success', []],
    [
      'failed, when it is not there',
      [isInCart(false), isInCart(false)],
      undefined,
      ['Something went wrong '],
    ],
    ['may have worked, when the service does not tell', [[0, '']], undefined, [MAY_BE_SAVED]],
  ] as const)('%s', async (_, replies, result, texts) => {
    const outcome = store.dispatch(addToCartMusicItem({ id: 7 }))
    await answer(0)
    const asked = []
    for (const [status, body] of replies) {
      asked.push((await answer(status, body)).call)
      await jest.advanceTimersByTimeAsync(2000)
    }
    expect(await outcome).toBe(result)
    expect(show.mock.calls.map(([{ message }]) => message)).toEqual(texts)
    expect(asked).toEqual(replies.map(() => 'GET /marketplace/listings/7'))
    expect(requests).toEqual([])
    expect(store.getState().addToCart).toMatchObject({ addToCartLoading: false })
  })

  it('is looked for too when its repeat is refused', async () => {
    const outcome = store.dispatch(removeWantlist({ userName: 'ada', releaseID: 1 }))
    for (const request of requests) request.isResent = true
    await answer(422)
    await answer(404)
    expect(await outcome).toBe(204)
    expect(show).not.toHaveBeenCalled()
  })
})

it.each([
  ['refused by the service', 422, 'refused', 0],
  ['without an answer', 502, 'done', 1],
])('a mutation %s', async (_, statusCode, end, reads) => {
  const isDone = jest.fn(() => Promise.resolve(true))
  const response = new Response('', { status: statusCode })
  const error = new ServerError('No', { response, bodyText: '' })
  const sent = await sendWrite(() => Promise.reject(error), { place: 'your Wantlist', isDone })
  expect(sent.end).toBe(end)
  expect(isDone).toHaveBeenCalledTimes(reads)
})

it.each([
  ['no equal entry', [], false],
  ['one of last year', [-31_536_000_000], undefined],
  ['one of just now', [-31_536_000_000, 1000], true],
])('with %s, what was sent is found: %s', (_, ages, found) => {
  const now = Date.now()
  const dates = ages.map((age) => new Date(now + age).toISOString())
  expect(isOneSentAt(now, dates)).toBe(found)
})

it.each([
  ['the same words', 'Thank  you', true],
  ['other words, which may be these in another form', '[b]Thank[/b] you', undefined],
])('among texts of just now with %s, what was sent is found: %s', (_, text, found) => {
  const date = new Date().toISOString()
  expect(isTextSentAt(Date.now(), 'Thank you', [{ text, date }])).toBe(found)
})

it.each([
  ['has the values', { city: 'Graz ', phone: 0 }, true],
  ['has another one', { city: 'Wien' }, false],
  ['lacks one', { phone: 0 }, undefined],
])('when the record %s, what was sent is saved: %s', (_, record, isSaved) =>
  expect(hasValues(record, { city: 'Graz', phone: '', state: undefined })).toBe(isSaved),
)
