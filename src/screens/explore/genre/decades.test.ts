import { decadesOf } from './decades'

test('years add up to decades, the newest first; what is no year is dropped', () => {
  const counts = { 1969: 5, 1970: 2, 1979: 3, 0: 7, unknown: 9 }
  const values = Object.entries(counts).map(([value, count]) => ({ title: value, value, count }))
  expect(decadesOf([{ id: 'year', title: 'Year', values }])).toEqual([
    { decade: 1970, count: 5 },
    { decade: 1960, count: 5 },
  ])
})
