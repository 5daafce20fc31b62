import { toAmount } from './PriceInput'

test.each([
  ['12,5', '12.5'],
  ['12.', '12.'],
  ['12.5,', '12.5'],
  ['12.567', '12.56'],
  [',5', '0.5'],
  ['$1,234.50', '1234.50'],
  ['1.234,50 €', '1234.50'],
  ['', ''],
])('reads %s as %s', (typed, amount) => {
  expect(toAmount(typed)).toBe(amount)
})
