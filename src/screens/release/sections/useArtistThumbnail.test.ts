import { act, renderHook } from '@testing-library/react-native'
import { answer, requests } from '@/state/testServer'
import { useArtistThumbnail } from './useArtistThumbnail'

jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)
jest.useFakeTimers({ doNotFake: ['setImmediate'] })

const card = (url: string) => renderHook(() => useArtistThumbnail(url))
const settle = () => act(() => jest.advanceTimersByTime(1000))
const calls = () => requests.map(({ call }) => call)

test('cards share a request, wait their turn, and leave the queue with the screen', async () => {
  const [first, twin, failing, , leaving] = [1, 1, 2, 3, 4, 5].map((id) => card(`/artists/${id}`))
  card('https://elsewhere.example/artists/6')
  settle()
  expect(calls()).toEqual(['GET /artists/1', 'GET /artists/2', 'GET /artists/3'])

  leaving?.unmount()
  await act(() => answer(200, { id: 1, images: [{ uri: 'one.jpg' }] }))
  await act(() => answer(500))
  expect([first, twin, failing].map((each) => each?.result.current)).toEqual(['one.jpg', 'one.jpg', ''])

  expect(card('/artists/1').result.current).toBe('one.jpg')
  settle()
  expect(calls()).toEqual(['GET /artists/3', 'GET /artists/5'])
})
