import { renderHook } from '@testing-library/react-native'
import { noteLayer } from '@/components/routing/layers'
import { useDeliberatePress } from './useDeliberatePress'

jest.unmock('@/platform/doubleTap')
jest.useFakeTimers()

test('a press counts once its button has been visible with the same meaning for a moment', () => {
  const act = jest.fn()
  const { result, rerender } = renderHook((total: number) => useDeliberatePress(act, { total }), {
    initialProps: 98,
  })
  const closeMenu = noteLayer()

  const counts = (after: number, change?: () => void) => {
    change?.()
    jest.advanceTimersByTime(after)
    const before = act.mock.calls.length
    result.current()
    return act.mock.calls.length > before
  }
  expect([counts(400), counts(400), counts(500), counts(400), counts(500)]).toEqual([
    false,
    false,
    true,
    false,
    true,
  ])
  jest.advanceTimersByTime(1000)
  expect(counts(100, () => rerender(98))).toBe(true)
  jest.advanceTimersByTime(1000)
  expect(counts(100, () => rerender(146))).toBe(false)
  jest.advanceTimersByTime(1000)
  expect(counts(100, closeMenu)).toBe(false)
  expect(counts(600)).toBe(true)

  const setClockBack = () => jest.setSystemTime(0)
  expect(counts(600, setClockBack)).toBe(true)
})
