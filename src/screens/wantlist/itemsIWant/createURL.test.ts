import { createFilterURL } from './createURL'

const facet = (id: string, value: string) => ({
  id,
  title: id,
  values: [
    { title: 'other', value: 'other', count: 1 },
    { title: value, value, count: 1, selected: true },
  ],
})

test.each([
  ['Vinyl', 'Vinyl'],
  ['Salt & Pepper', 'Salt%20%26%20Pepper'],
  ['Salt%20%26%20Pepper', 'Salt%20%26%20Pepper'],
  ['100% Pure', '100%25%20Pure'],
])('the value "%s" is encoded once', (value, sent) => {
  expect(createFilterURL('', [facet('label', value), facet('year', '1999')], 'price', 'asc')).toBe(
    `/marketplace/mywants?page=1&per_page=20&facet_limit=50&label=${sent}&year=1999&sort=price&order=asc`,
  )
})
