import { renderHook } from '@testing-library/react-native'
import { appState, type ForegroundState } from '@/platform/appState'
import { useDelayedCall } from './useDelayedCall'

jest.useFakeTimers()

test('a burst acts once, after its last call and with the newest callback', () => {
  const [older, newer] = [jest.fn(), jest.fn()]
  const { result, rerender } = renderHook((act: jest.Mock) => useDelayedCall(act, 700), {
    initialProps: older,
  })
  result.current.call('a')
  jest.advanceTimersByTime(600)
  result.current.call('ab')
  rerender(newer)
  jest.advanceTimersByTime(600)
  expect(newer).not.toHaveBeenCalled()
  jest.advanceTimersByTime(100)
  result.current.call('abc')
  result.current.cancel()
  jest.runAllTimers()
  expect([older.mock.calls, newer.mock.calls]).toEqual([[], [['ab']]])
})

test.each([
  [false, 0],
  [true, 1],
])('leaving with runsOnUnmount %s makes %s calls', (runsOnUnmount, calls) => {
  const act = jest.fn()
  const { result, unmount } = renderHook(() => useDelayedCall(act, 700, { runsOnUnmount }))
  result.current.call()
  unmount()
  jest.runAllTimers()
  expect(act).toHaveBeenCalledTimes(calls)
})

test('a write that still waits when the app leaves the foreground is made at once, and only once', () => {
  let leave = (_state: ForegroundState) => {}
  jest.spyOn(appState, 'onChange').mockImplementation((listener) => {
    leave = listener
    return () => {}
  })
  const act = jest.fn()
  const { result, unmount } = renderHook(() => useDelayedCall(act, 700, { runsOnUnmount: true }))
  result.current.call()
  leave('inactive')
  expect(act).not.toHaveBeenCalled()
  leave('background')
  expect(act).toHaveBeenCalledTimes(1)
  jest.runAllTimers()
  unmount()
  expect(act).toHaveBeenCalledTimes(1)
})
