import { renderHook } from '@testing-library/react-native'
import { useDebouncedCallback } from './useDebouncedCallback'

test('acts at once, then drops taps until the time has passed, also when it failed', () => {
  jest.useFakeTimers()
  const fail = (_tap: number): void => {
    throw new Error('failed')
  }
  const hook = renderHook(({ callback }: { callback: typeof fail }) => useDebouncedCallback(callback, 1000), {
    initialProps: { callback: fail },
  })
  expect(() => hook.result.current(1)).toThrow('failed')
  jest.advanceTimersByTime(900)
  const later = jest.fn()
  hook.rerender({ callback: later })
  hook.result.current(2)
  expect(later).not.toHaveBeenCalled()
  jest.advanceTimersByTime(100)
  hook.result.current(3)
  expect(later).toHaveBeenCalledWith(3)
})
