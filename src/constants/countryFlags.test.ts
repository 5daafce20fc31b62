import { countryFlag, findCountryByCode, findCountryByName } from './countryFlags'

test.each([
  ['GB', '🇬🇧'],
  ['XK', '🇽🇰'],
  ['ENGLAND', '🏴󠁧󠁢󠁥󠁮󠁧󠁿'],
  ['SCOTLAND', '🏴󠁧󠁢󠁳󠁣󠁴󠁿'],
  ['WALES', '🏴󠁧󠁢󠁷󠁬󠁳󠁿'],
])('the flag of %s is %s', (code, flag) => {
  expect(findCountryByCode(code)?.emoji).toBe(flag)
})

test('finds a country by its name, also when it comes as markup', () => {
  expect(findCountryByName('Trinidad & Tobago')?.code).toBe('TT')
  expect(findCountryByName('Trinidad &amp; Tobago')?.code).toBe('TT')
  expect(findCountryByName('Atlantis')).toBeUndefined()
  expect(findCountryByName(null)).toBeUndefined()
})

test('lists each country once', () => {
  expect(countryFlag).toHaveLength(261)
  expect(new Set(countryFlag.map(({ name }) => name)).size).toBe(261)
})
