import type { Listing } from '@/state/records'
import { editFaultOf, editFormOf, editOf, editParamsOf } from './listingEdit'

const listing = {
  status: 'Draft',
  original_price: { value: 20 },
  condition: 'Like new',
  sleeve_condition: 'Generic',
  weight: 230,
  estimated_weight: 230,
} as Listing
const form = editFormOf(editParamsOf(listing))

test.each([
  ['nothing', {}, { price: 20, weight: 230, condition: undefined, sleeve_condition: 'Generic' }],
  ['a price with a comma', { price: '12,50' }, { price: 12.5 }],
  ['an emptied price', { price: '' }, { price: 0 }],
  ['an emptied weight', { weight: '' }, { weight: 'auto' }],
  ['a weight', { weight: '180' }, { weight: '180' }],
])('the seller types %s', (_, typed, handedOver) => {
  expect(editOf({ ...form, ...typed }, 'Draft', 230)).toMatchObject(handedOver)
})

test('a price whose commas make no sense is refused', () => {
  expect(editFaultOf({ ...form, price: '1,2345' })).toBe('PleaseEnterValidPrice')
})
