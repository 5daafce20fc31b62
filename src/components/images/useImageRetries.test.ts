import { act, renderHook } from '@testing-library/react-native'
import { useImageRetries } from './useImageRetries'

afterEach(() => jest.useRealTimers())

test('a picture that fails is asked for again a few times, and the next one in its place starts anew', () => {
  jest.useFakeTimers()
  const { result, rerender } = renderHook(useImageRetries, { initialProps: 'a' })
  const attempts = () => {
    act(() => result.current.onError())
    act(() => void jest.advanceTimersByTime(600_000))
    return result.current.attempt
  }
  expect([attempts(), attempts(), attempts(), attempts()]).toEqual([1, 2, 3, 3])
  rerender('b')
  expect([result.current.attempt, attempts()]).toEqual([0, 1])
})
