import { ServerError } from '@apollo/client'
import { endSession } from '@/core/sessionEnd'
import { banner } from '@/platform/banner'
import { addToCartMusicItem } from './actions/cart'
import { removeWantlist } from './actions/collection'
import { store } from './store'
import { answer, requests } from './testServer'
import { hasValues, sendWrite } from './write'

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

const isInCart = (in_cart?: boolean) => [200, { id: 7, release: {}, in_cart }] as const
const MAY_BE_SAVED = 'This may have been saved. Please check your cart before you try again.'

describe('a write without a clear answer', () => {
  it.each([
    ['worked, when the service holds it', 0, [isInCart(true)], 'success', []],
    ['worked, when it arrives late', 504, [isInCart(false), isInCart(true)], 'success', []],
    [
      'may still work, when it is not there yet',
      504,
      [isInCart(false), isInCart(false)],
      undefined,
      [MAY_BE_SAVED],
    ],
    [
      'failed, when the service broke off and it is not there',
      500,
      [isInCart(false)],
      undefined,
      ['Something went wrong '],
    ],
    ['may have worked, when the reply does not tell', 500, [isInCart()], undefined, [MAY_BE_SAVED]],
    ['may have worked, when no reply comes', 0, [[0, '']], undefined, [MAY_BE_SAVED]],
  ] as const)('%s', async (_, failure, replies, result, texts) => {
    const outcome = store.dispatch(addToCartMusicItem({ id: 7 }))
    await answer(failure)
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

  it('is looked up, too, when its retry is refused', async () => {
    const outcome = store.dispatch(removeWantlist({ userName: 'ada', releaseID: 1 }))
    for (const request of requests) request.isResent = true
    await answer(422)
    await answer(404)
    expect(await outcome).toBe(204)
    expect(show).not.toHaveBeenCalled()
  })

  it.each([
    ['done, when the first attempt has arrived meanwhile', true, 'success'],
    ['refused, when it has not', false, undefined],
  ])('and is refused when the user tries again is %s', async (_, arrives, result) => {
    const first = store.dispatch(addToCartMusicItem({ id: 8 }))
    await answer(0)
    await answer(0)
    await first
    const second = store.dispatch(addToCartMusicItem({ id: 8 }))
    await answer(422)
    await answer(...isInCart(arrives))
    expect(await second).toBe(result)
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

it.each([422, 502])(
  'a write that fails with %d after a sign-out tells the next user nothing',
  async (statusCode) => {
    const isDone = jest.fn(() => Promise.resolve(true))
    const overtaken = async () => {
      await endSession()
      const response = new Response('', { status: statusCode })
      throw new ServerError('No', { response, bodyText: '' })
    }
    expect(await sendWrite(overtaken, { place: 'your Wantlist', isDone })).toEqual({ end: 'unclear' })
    expect(isDone).not.toHaveBeenCalled()
    expect(show).not.toHaveBeenCalled()
  },
)

describe('an entry that the service has not clearly refused', () => {
  const LAST_YEAR = -31_536_000_000
  const send = (text: string, ages: Record<string, number>, answered?: string) => {
    const read = async () =>
      Object.entries(ages).map(([entry, age]) => ({
        text: entry,
        date: new Date(Date.now() + age).toISOString(),
      }))
    const response = new Response('', { status: 500 })
    const failed = new ServerError('No', { response, bodyText: '' })
    const doubt = { place: 'the reviews', adds: () => ({ to: 'reviews', text, read }) }
    return sendWrite(() => (answered ? Promise.resolve(answered) : Promise.reject(failed)), doubt)
  }

  it.each([
    ['is not there', { Other: LAST_YEAR }, 'refused'],
    ['is there with the same words', { 'Thank  you': 1000 }, 'done'],
    ['may be there with other markup', { '[b]Thank[/b] you': 1000 }, 'unclear'],
    ['may be an older one, or the clock is wrong', { 'Thank you': LAST_YEAR }, 'unclear'],
  ])('%s', async (_, entries, end) => {
    await endSession()
    expect(await send('Thank you', entries)).toMatchObject({ end })
  })

  it('is not taken for an equal one that was sent right before', async () => {
    await endSession()
    await send('Thank you', {}, 'Added')
    expect(await send('Thank you', { 'Thank you': 0 })).toMatchObject({ end: 'unclear' })
    expect(await send('Bye', { Bye: 0 })).toMatchObject({ end: 'done' })
  })
})

it.each([
  ['has the values', { city: 'Graz ', phone: 0 }, true],
  ['has another one', { city: 'Wien' }, false],
  ['lacks one', { phone: 0 }, undefined],
])('when the record %s, what was sent is saved: %s', (_, record, isSaved) =>
  expect(hasValues(record, { city: 'Graz', phone: '', state: undefined })).toBe(isSaved),
)
