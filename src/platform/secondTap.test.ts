import type { GestureResponderEvent } from 'react-native'
import { allowSecondTap, dropSecondTap, takesTap } from './secondTap'

const tapAt = (pageX: number, pageY: number) =>
  takesTap({ nativeEvent: { pageX, pageY } } as GestureResponderEvent)

test('only a second tap on what came to lie under the finger is dropped', () => {
  jest.useFakeTimers()
  expect(tapAt(100, 700)).toBe(false)
  expect(tapAt(100, 700)).toBe(false)
  dropSecondTap()
  jest.advanceTimersByTime(400)
  expect([tapAt(110, 690), tapAt(100, 300), tapAt(100, 300)]).toEqual([true, false, false])
  jest.advanceTimersByTime(100)
  expect(tapAt(100, 700)).toBe(false)
  allowSecondTap()
  dropSecondTap()
  expect(tapAt(100, 700)).toBe(false)
})
