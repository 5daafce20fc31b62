import { decodeReferences } from '@/components/markup/readHTML'
import type { Listing } from '@/state/records'
import { priceLine, questionAbout, readOffer, totalLine } from './listingTexts'

const invalid = { refusal: 'Please enter a valid price.' }
const tooHigh = { refusal: 'Please submit an offer price lower than the listing price.' }

test.each([
  ['19.99', { amount: 19.99 }],
  ['12,50', { amount: 12.5 }],
  ['20', tooHigh],
  ['1,250', tooHigh],
  ['', invalid],
  ['0', invalid],
  ['0.00', invalid],
  ['5.', invalid],
  ['.5', invalid],
  ['1,2,3', invalid],
])('an offer of "%s" for a copy at 20', (typed, outcome) => {
  expect(readOffer(typed, 20)).toEqual(outcome)
})

test('free shipping is named, and without a shipping price only the total shows', () => {
  const price = { value: 9.5, formatted: '€9.50', currency: 'EUR' }
  const free = { value: 0, formatted: '€0.00' }
  expect(priceLine({ price, original_price: price, original_shipping_price: free })?.shipping).toBe(
    '+ Free shipping',
  )
  expect(priceLine({ price, original_price: price })).toBeUndefined()
  expect(totalLine({ price })).toBe('about €9.50 total')
  expect(totalLine({ price, shipping_price: { value: 7.36, formatted: '' } })).toBe('about €16.86 total')
})

test('a long title is cut so that the prepared message can be sent', () => {
  const listing = { id: 7, uri: '', seller: { username: 'ann' }, release: { title: 'Long '.repeat(30) } }
  expect(questionAbout(listing as Listing).subject).toHaveLength(80)
})

test('comments lose their character references and keep what looks like a tag', () => {
  expect(decodeReferences('R&amp;B &#39;77 <mint>\n12&quot;')).toBe('R&B \'77 <mint>\n12"')
})
