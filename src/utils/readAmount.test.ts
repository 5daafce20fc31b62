import { readAmount } from './readAmount'

test.each([
  ['12,5', '12.5'],
  [' 12,50 ', '12.50'],
  [',5', '0.5'],
  ['1,234', '1234'],
  ['1,200.00', '1200.00'],
  ['1,234,567', '1234567'],
  ['1.234,50', '1234.50'],
  ['12.567', '12.567'],
  ['', ''],
])('reads %p as %p', (typed, amount) => {
  expect(readAmount(typed)).toBe(amount)
})

test.each(['12,', '12.5,', '1,2345', '1,23,456', '1,2.50', '1.5,50', '1.234,567', '0,125', '-1,50'])(
  'refuses %p',
  (typed) => expect(readAmount(typed)).toBeUndefined(),
)
