import { act, renderHook } from '@testing-library/react-native'
import { useLoaded } from './useLoaded'

type Answers = { resolve: (value: string) => void; reject: (error: Error) => void }

/** Uses the hook as a screen does; each request waits until the test answers it. */
function show(subject: string) {
  const requests: Answers[] = []
  const load = () => new Promise<string>((resolve, reject) => requests.push({ resolve, reject }))
  const view = renderHook((shown: string) => useLoaded(shown, load), { initialProps: subject })
  const answer = (index: number, value?: string) =>
    act(async () =>
      value ? requests[index]?.resolve(value) : requests[index]?.reject(new Error('No network')),
    )
  return { ...view, requests, answer }
}

test('a failure tells so, keeps what is shown, and can be tried again', async () => {
  const { result, answer } = show('a')
  expect(result.current).toMatchObject({ isLoading: true, hasFailed: false })
  await answer(0)
  expect(result.current).toMatchObject({ isLoading: false, hasFailed: true })
  act(() => void result.current.retry())
  expect(result.current).toMatchObject({ isLoading: true, hasFailed: false })
  await answer(1, 'first')
  act(() => void result.current.reload())
  await answer(2)
  expect(result.current).toMatchObject({ data: 'first', isLoading: false, hasFailed: true })
})

test('an undefined result is a failure, and does not load forever', async () => {
  const { result } = renderHook(() => useLoaded('a', async () => undefined))
  await act(async () => {})
  expect(result.current).toMatchObject({ isLoading: false, hasFailed: true })
})

test('another subject drops what is shown and what is still on its way', async () => {
  const { result, rerender, answer } = show('a')
  rerender('b')
  await answer(0, 'of a')
  expect(result.current).toMatchObject({ data: undefined, isLoading: true })
  await answer(1, 'of b')
  expect(result.current.data).toBe('of b')
})

test('a reply from before a change does not undo it', async () => {
  const { result, requests, answer } = show('a')
  await answer(0, 'old')
  act(() => void result.current.reload())
  act(() => result.current.change((value) => `not ${value}`))
  await answer(1, 'old')
  expect(result.current.data).toBe('not old')
  await answer(2, 'new')
  expect(result.current.data).toBe('new')
  expect(requests).toHaveLength(3)
})
