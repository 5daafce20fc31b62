import { ratingSections } from './ratingSections'

const drawn = (dates: string[], now: string, isReversed = false) =>
  ratingSections(
    dates.map((date) => ({ ts: `${date}T09:00:00` })),
    isReversed,
    new Date(`${now}T15:00:00`),
  ).map((row) => (row.kind === 'heading' ? row.title : row.item.ts.slice(0, 10)))

test.each([
  ['2024-05-15', '2024-05-15', 'Today'],
  ['2024-05-12', '2024-05-15', 'This Week'],
  ['2024-05-11', '2024-05-15', 'Past Week'],
  ['2024-04-30', '2024-05-01', 'Past Month'],
  ['2024-12-31', '2025-01-01', 'Past Year'],
])('a rating of %s, seen on %s, stands under "%s"', (date, now, title) => {
  expect(drawn([date], now)[0]).toBe(title)
})

test('reversing changes the order of the groups, not of their entries', () => {
  expect(drawn(['2024-05-15', '2023-02-02', '2022-01-01'], '2024-05-15', true)).toEqual([
    'Past Year',
    '2023-02-02',
    '2022-01-01',
    'Today',
    '2024-05-15',
  ])
})
