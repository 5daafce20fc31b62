import { listingTotal } from './PriceColumn'

const pounds = (value: number, euros?: number) => ({
  value,
  formatted: '',
  converted: euros === undefined ? undefined : { value: euros, formatted: '', curr_abbr: 'EUR' },
})

test.each([
  ['adds the converted amounts', pounds(10, 12.66), pounds(3, 4.2), '€16.86'],
  ['counts free shipping', pounds(10, 12.5), pounds(0), '€12.50'],
  ['is unknown without shipping', pounds(10, 12.5), undefined, undefined],
  ['is not passed off as dollars', pounds(10), pounds(3), undefined],
])('the total %s', (_, item_price, shipping_price, total) => {
  expect(listingTotal({ item_price, shipping_price })).toBe(total)
})
