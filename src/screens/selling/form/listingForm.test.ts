import {
  EMPTY_LISTING,
  faultOf,
  listingOf,
  withDefaultWeight,
  withWeight,
  type ListingForm,
} from './listingForm'

const filled: ListingForm = {
  ...EMPTY_LISTING,
  price: '12,50',
  condition: 'Mint (M)',
  sleeve_condition: 'Generic',
}
const changed = (...changes: Partial<ListingForm>[]): ListingForm => Object.assign({}, filled, ...changes)

test.each([
  [EMPTY_LISTING, 'PleaseEnterValidPrice'],
  [changed({ price: '0.00' }), 'PleaseEnterValidPrice'],
  [changed({ price: '-5' }), 'PleaseEnterValidPrice'],
  [changed({ price: '1,2345' }), 'PleaseEnterValidPrice'],
  [changed(withDefaultWeight(false), withWeight('-5'), { condition: '' }), 'PleaseEnterValidWeight'],
  [changed(withDefaultWeight(false), withWeight('Infinity')), 'PleaseEnterValidWeight'],
  [changed(withWeight('350 g')), 'PleaseEnterValidWeight'],
  [changed(withWeight('1.200')), 'PleaseEnterValidWeight'],
  [changed({ condition: '', sleeve_condition: '' }), 'PleaseEnterMediaCondition'],
  [changed({ sleeve_condition: '' }), 'PleaseEnterSleeveCondition'],
])('the first error is reported (%#)', (form, fault) => {
  expect(faultOf(form)).toBe(fault)
})

test.each([
  ['untouched', [], 'auto'],
  ['typed', [withWeight('250')], 250],
  ['typed in other digits', [withWeight('٢٥٠')], 250],
  ['0 while the default counts', [withWeight('0')], 'auto'],
  ['typed, and then the default again', [withWeight('250'), withDefaultWeight(true)], 'auto'],
  ['neither typed nor the default', [withDefaultWeight(false)], 0],
])('a weight that is %s', (_, changes, weight) => {
  const form = changed(...changes)
  expect(faultOf(form)).toBeUndefined()
  expect(listingOf(form)).toMatchObject({ weight, price: '12.50' })
})
