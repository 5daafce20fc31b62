import { act, renderHook } from '@testing-library/react-native'
import { endSession } from '@/core/sessionEnd'
import { setItem } from '@/core/storage'
import { network } from '@/platform/network'
import { answer, requests } from '@/state/testServer'
import { useOwnRating } from './useOwnRating'

jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

beforeAll(() => setItem('UserIdentity', JSON.stringify({ id: 1, username: 'ada' })))

test('quick choices on any page are sent in order, and a refused one gives way to the last that was saved', async () => {
  const page = renderHook(() => useOwnRating(7)).result
  const reviews = renderHook(() => useOwnRating(7, 1)).result
  const [slowRead] = requests.splice(0)

  await act(async () => {
    page.current.rate(3)
    reviews.current.rate(5)
  })
  expect(reviews.current.value).toBe(5)
  expect(requests.map(({ body }) => body)).toEqual([{ rating: 3 }])

  await act(() => answer(201))
  expect([page.current.value, reviews.current.value]).toEqual([3, 5])
  await act(() => answer(422))
  await act(() => answer(200, { rating: 1 }, slowRead))
  expect([page.current.value, reviews.current.value]).toEqual([3, 3])
})

test('a rating is asked for again once the connection is back', async () => {
  const onReturn = jest.spyOn(network, 'onReturn')
  const { result } = renderHook(() => useOwnRating(8))
  await act(() => answer(200, { rating: 1 }))
  await act(async () => onReturn.mock.calls.forEach(([tell]) => tell()))
  await act(() => answer(200, { rating: 4 }))
  expect(result.current.value).toBe(4)
})

test('a choice that waits does not go out in the name of the next user', async () => {
  const { result } = renderHook(() => useOwnRating(7, 1))
  await act(async () => {
    result.current.rate(3)
    result.current.rate(5)
  })
  await act(endSession)
  await act(() => answer(201))
  expect(requests).toEqual([])
})
