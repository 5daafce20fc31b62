import { formatPrice } from './formatPrice'

test.each([
  [4.5, 'EUR', '€4.50'],
  [1234567.891, 'CAD', 'CA$1,234,567.89'],
  [6054, 'JPY', '¥6,054'],
  [0, undefined, '$0.00'],
])('%d of %s is written as %s', (amount, currency, text) => {
  expect(formatPrice(amount, currency)).toBe(text)
})
