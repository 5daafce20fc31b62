import { act, renderHook } from '@testing-library/react-native'
import { endSession } from '@/core/sessionEnd'
import { clearStorage, getItem, setItem } from '@/core/storage'
import { useCachedQuery } from './useCachedQuery'

jest.mock('@/platform/outside')

let mockIsFirstPaintDone = true
jest.mock('@/components/hooks/useIsFirstPaintDone', () => ({
  useIsFirstPaintDone: () => mockIsFirstPaintDone,
}))

type Answers = { asked: string | null; resolve: (value: string) => void; reject: (error: Error) => void }

/** Uses the hook as a screen does; each request waits until the test answers it. */
function show(key: string | null) {
  const requests: Answers[] = []
  const fetchValue = (asked: string | null) =>
    new Promise<string>((resolve, reject) => {
      requests.push({ asked, resolve, reject })
    })
  const view = renderHook((shown: string | null) => useCachedQuery(shown, () => fetchValue(shown)), {
    initialProps: key,
  })
  return { ...view, requests, answer: (change: () => void) => act(async () => change()) }
}

beforeEach(clearStorage)

test('shows the stored value from the first render on, then the fetched one, and stores that', async () => {
  const first = show('key')
  expect(first.result.current).toMatchObject({ data: null, isLoading: true })
  await first.answer(() => first.requests[0]?.resolve('old'))
  expect(first.result.current).toMatchObject({ data: 'old', isLoading: false, isStale: false })

  const second = show('key')
  expect(second.result.current).toMatchObject({ data: 'old', isLoading: false, isStale: true })
  await second.answer(() => second.requests[0]?.resolve('new'))
  expect(second.result.current).toMatchObject({ data: 'new', isFetching: false, isStale: false })
  expect(getItem('key')).toBe('new')
})

test('before the first paint a value is only fetched if none is stored, and none is fetched twice', () => {
  mockIsFirstPaintDone = false
  void setItem('stored', 'old')
  const [stored, missing] = [show('stored'), show('missing')]
  expect([stored.requests.length, missing.requests.length]).toEqual([0, 1])

  mockIsFirstPaintDone = true
  stored.rerender('stored')
  missing.rerender('missing')
  expect([stored.requests.length, missing.requests.length]).toEqual([1, 1])
})

test('keeps what is stored when the request fails', async () => {
  void setItem('key', 'old')
  const { result, requests, answer } = show('key')
  await answer(() => requests[0]?.reject(new Error('No network')))
  expect(result.current).toMatchObject({ data: 'old', isFetching: false, isStale: true })
  expect(result.current.error).toEqual(new Error('No network'))
})

test('an old reply does not replace a newer one', async () => {
  const { result, requests, answer } = show('key')
  await answer(() => void result.current.refetch())
  await answer(() => requests[1]?.resolve('newer'))
  await answer(() => requests[0]?.resolve('older'))
  expect(result.current.data).toBe('newer')
})

test('drops the reply for an earlier key', async () => {
  const { result, rerender, requests, answer } = show('first')
  rerender('second')
  expect(requests[1]?.asked).toBe('second')
  await answer(() => requests[0]?.resolve('first value'))
  expect(result.current).toMatchObject({ data: null, isLoading: true })
  expect(getItem('first')).toBeNull()
  await answer(() => requests[1]?.resolve('second value'))
  expect(result.current.data).toBe('second value')
})

test('drops the reply for a user who has signed out', async () => {
  const { result, requests, answer } = show('key')
  await act(endSession)
  await answer(() => requests[0]?.resolve('private'))
  expect(result.current).toMatchObject({ data: null, isFetching: false })
  expect(getItem('key')).toBeNull()
})

test('nothing of a user stays on the device after the session', async () => {
  void setItem('home:purchases:ann', ['private'])
  await act(endSession)
  expect(getItem('home:purchases:ann')).toBeNull()
})

test('asks for nothing without a key', () => {
  const { result, requests } = show(null)
  expect(result.current).toMatchObject({ data: null, isLoading: false, isFetching: false })
  expect(requests).toHaveLength(0)
})
