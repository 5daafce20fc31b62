import { addHeader } from './contributionSections'

test('a release without a year does not stand under the year before it', () => {
  const releases = [1987, undefined, '1999-05-01', '1987'].map((year, id) => ({
    id,
    year,
    title: '',
    resource_url: '',
  }))
  const rows = addHeader(releases, 'year').map((row) => (row.kind === 'heading' ? row.title : row.item.id))
  expect(rows).toEqual(['1987', 0, 3, 'Year unknown', 1, '1999', 2])
})
