import {
  arrangeDataHandler,
  buildParams,
  firstQuery,
  formatFilterData,
  type SuperFilter,
} from './discographyQuery'

const params = (superFilter: SuperFilter, ...chosen: [title: string, value: string][]) =>
  buildParams(7, { ...firstQuery, superFilter, entries: chosen.map(([title, value]) => ({ title, value })) })

test('the first group chooses the sections, as release types or as credits', () => {
  expect(params('Unofficial', ['Unofficial', 'Albums'])).toMatchObject({
    headers: [{ headerName: 'Albums', headerType: 'RELEASETYPE' }],
    releaseTypes: ['Albums'],
  })
  expect(params('Credits', ['Credits', 'Piano'])).toMatchObject({
    headers: [{ headerName: 'Piano', headerType: 'CREDIT' }],
    releaseTypes: [],
  })
  expect(params('Credits').headers).toEqual([{ headerName: 'Credits', headerType: 'CREDIT' }])
})

test('other groups leave the sections alone, and send each value once', () => {
  expect(params('Releases', ['year', '1971'], ['year', '1971'], ['format', 'CD'], ['mood', 'Sad'])).toEqual({
    ...params('Releases'),
    years: [1971],
    formats: ['CD'],
  })
})

test.each([
  ['YEAR', 'ASC', 'Singles m a Albums B A'],
  ['TITLE', 'ASC', 'Singles a m Albums A B'],
  ['TITLE', 'DESC', 'Singles m a Albums B A'],
] as const)('rows of later pages join their sections, by %s %s', (by, order, expected) => {
  const rows = ['Singles m', 'Albums B', 'Albums A', 'Singles a'].map((text) => {
    const [section = '', title = ''] = text.split(' ')
    return { section, keyRelease: { title } }
  })
  const lines = arrangeDataHandler(rows, { by, order })
  expect(
    lines.map((line) => (line.kind === 'item' ? line.item.keyRelease.title : line.title)).join(' '),
  ).toBe(expected)
})

test('the count is that of the super filter, or the sum of the chosen credits', () => {
  const facet = (superFacetName: string, counts: Record<string, number>) => ({
    superFacetName,
    totalCount: 0,
    facetDetails: Object.entries(counts).map(([facetName, totalCount]) => ({
      facetName,
      totalCount,
      subFacetDetails: [],
    })),
  })
  const facets = [
    facet('credit_category', { Releases: 40, Piano: 2, Bass: 3 }),
    facet('anv', {}),
    facet('year', {}),
  ]
  const read = (...query: Parameters<typeof params>) =>
    formatFilterData({ facets }, undefined, params(...query))

  expect(read('Releases').count).toBe(40)
  expect(read('Credits').count).toBe(0)
  expect(read('Credits', ['Credits', 'Piano'], ['Credits', 'Bass']).count).toBe(5)
  expect(read('Releases').groups.map(({ title }) => title)).toEqual(['Releases', 'year'])
})
