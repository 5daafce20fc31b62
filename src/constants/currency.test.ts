import { getCurrencySymbol } from './currency'

test.each([
  ['GBP', '£'],
  ['CAD', 'CA$'],
  ['CHF', 'CHF'],
  ['NOK', 'NOK'],
  ['$', 'USD'],
  ['R$', 'BRL'],
  ['kr', 'SEK'],
  ['usd', '$'],
  [undefined, '$'],
])('%s gives %s', (currency, symbol) => {
  expect(getCurrencySymbol(currency)).toBe(symbol)
})
