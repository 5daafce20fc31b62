import type { Listing } from '@/state/records'
import { editFaultOf, editFormOf, editOf, editParamsOf, type EditForm } from './listingEdit'

const listing = {
  status: 'Draft',
  original_price: { value: 20 },
  condition: 'Like new',
  sleeve_condition: 'Generic',
  weight: 230,
  estimated_weight: 230,
  comments: 'A 12&quot; of Drum &amp;amp; Bass, &lt;3',
} as Listing
const form = editFormOf(editParamsOf(listing))

test.each<[string, Partial<EditForm>, Record<string, unknown>]>([
  ['nothing', {}, {}],
  ['a price with a comma', { price: '12,50' }, { price: 12.5 }],
  ['an emptied price', { price: '' }, {}],
  ['an emptied weight', { usesDefaultWeight: false, weight: '' }, { weight: 'auto' }],
  ['a weight', { usesDefaultWeight: false, weight: '180' }, { weight: '180' }],
  ['a weight in other digits', { usesDefaultWeight: false, weight: '١٨٠' }, { weight: '180' }],
  ['notes', { comments: '' }, { comments: '' }],
])('the seller types %s', (_, typed, handedOver) => {
  expect(editFaultOf(typed)).toBeUndefined()
  expect(editOf(typed, { ...form, ...typed })).toEqual(handedOver)
})

test.each([
  [{ price: '1,2345' }, 'PleaseEnterValidPrice'],
  [{ price: '1.200' }, 'PleaseEnterValidPrice'],
  [{ weight: '350 g' }, 'PleaseEnterValidWeight'],
  [{ weight: '1.200' }, 'PleaseEnterValidWeight'],
])('what cannot be read is refused: %j', (typed, fault) => {
  expect(editFaultOf(typed)).toBe(fault)
})

test('notes are edited as the seller has typed them', () => {
  expect(form.comments).toBe('A 12" of Drum &amp; Bass, <3')
})
