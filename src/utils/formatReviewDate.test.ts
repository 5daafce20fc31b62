import { formatReviewDate } from './formatReviewDate'

beforeEach(() => jest.useFakeTimers({ now: new Date(2025, 2, 31, 0, 30) }))
afterEach(() => jest.useRealTimers())

// Where summer time began on March 30, as in Europe, that day has 23 hours.
test.each([
  [new Date(2025, 2, 31, 0, 10), 'Today'],
  [new Date(2025, 2, 30, 23, 50), 'Yesterday'],
  [new Date(2025, 2, 24, 12), '7 days ago'],
  [new Date(2025, 2, 23, 12), 'Mar 23, 2025'],
  [new Date(2025, 3, 2), 'Today'],
])('%s reads %s', (date, text) => {
  expect(formatReviewDate(date.toISOString())).toBe(text)
})

test.each([undefined, '', 'no date'])('%p is no date', (text) => {
  expect(formatReviewDate(text)).toBe('Invalid date')
})
