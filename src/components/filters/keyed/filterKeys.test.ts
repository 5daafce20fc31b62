import { buildFilterKey, parseFilterKey } from './filterKeys'

test('a key gives back what it was built from', () => {
  const parsed = { title: 'Year', displayValue: '1987', backendValue: '1987' }
  expect(parseFilterKey(buildFilterKey('Year', '1987', 1987))).toEqual(parsed)
  expect(parseFilterKey(buildFilterKey('Year', '1987', ''))).toEqual({ ...parsed, backendValue: '' })
})

test.each([
  buildFilterKey('', 'Vinyl', 'Vinyl'),
  buildFilterKey('Format', '', 'Vinyl'),
  buildFilterKey('Format', 'A-::-B', 'A-::-B'),
  'Format-::-Vinyl',
])('"%s" is no key', (key) => expect(parseFilterKey(key)).toBeUndefined())
