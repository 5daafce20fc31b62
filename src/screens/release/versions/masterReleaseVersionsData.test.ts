import { buildFinalUrl, formatAPIData } from './masterReleaseVersionsData'

test('a search text or a filter value adds no parameter, and a facet repeats for each of its values', () => {
  const filters = [
    { title: 'Format', value: '7"' },
    { title: 'Format', value: 'LP' },
    { title: 'Label', value: 'A&B' },
  ]
  expect(buildFinalUrl('DESC', 'Year', 'blue note&sort=x', filters)).toBe(
    '&sort_order=desc&sort=year&query=blue%20note%26sort%3Dx&format=7%22&format=LP&label=A%26B',
  )
  expect(buildFinalUrl('asc', 'catno')).toBe('&sort_order=asc&sort=catno')
})

test('facets become groups that show the name and send the key, without the empty usual ones', () => {
  const bucket = { key: 'vinyl-1', name: 'Vinyl', doc_count: 3 }
  const facets = { year: {}, format: [bucket], unified_format: [bucket], country: [], style: [] }
  expect(formatAPIData({ aggregations: { facets } })).toMatchObject([
    { title: 'Format', values: [{ title: 'Vinyl', count: 3, value: 'vinyl-1' }] },
    { title: 'Style', values: [] },
  ])
  expect(formatAPIData({})).toBeUndefined()
  expect(formatAPIData({ aggregations: { facets: { year: {}, format: [] } } })).toBeUndefined()
})
