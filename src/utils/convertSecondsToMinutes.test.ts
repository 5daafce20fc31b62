import { convertSecondsToMinutes } from './convertSecondsToMinutes'

test.each([
  [0, '00:00'],
  [59.2, '01:00'],
  [65, '01:05'],
  [6000, '100:00'],
  [Number.NaN, '00:00'],
])('%d seconds are %s', (seconds, text) => {
  expect(convertSecondsToMinutes(seconds)).toBe(text)
})
