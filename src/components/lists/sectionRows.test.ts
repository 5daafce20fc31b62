import { ageTitle, type AgeTable } from './ageTitle'
import { listLines } from './listLines'
import { sectionRows, type SectionOrder } from './sectionRows'

const initial = (name: string) => name.replace(/\d/, '')
const items = ['B1', 'A1', 'B2', '1', 'B3']

test.each<[SectionOrder | undefined, number, string]>([
  [undefined, 1, '[B] B1 B2 B3 [A] A1 1'],
  [['A'], 1, '[A] A1 [B] B1 B2 B3 1'],
  [(a, b) => b.localeCompare(a), 2, '[B] B1+B2 B3 [A] A1 1'],
])('sections in the order %s and %s columns', (order, columns, expected) => {
  const lines = listLines(sectionRows(items, initial, order), columns, String).map((line) =>
    line.kind === 'heading' ? `[${line.title}]` : line.cells.map(({ item }) => item).join('+'),
  )
  expect(lines.join(' ')).toBe(expected)
})

const exact: AgeTable = [['Today', ({ days }) => days < 1], ['Week', ({ days }) => days <= 7], ['Older']]
const whole: AgeTable = [['Week', ({ wholeDays }) => wholeDays < 7], ['Older']]
const calendar: AgeTable = [
  ['Today', ({ calendarDays }) => calendarDays === 0],
  ['Week', ({ isThisWeek }) => isThisWeek],
  ['Month', ({ isThisMonth }) => isThisMonth],
  ['Older'],
]
const tables = { exact, whole, calendar }

// A Tuesday; the clocks went forward on the Sunday before.
const now = new Date(2026, 2, 31, 12)

test.each([
  ['exact', '2026-03-30T12:00:01', 'Today'],
  ['exact', '2026-03-30T12:00:00', 'Week'],
  ['exact', '2026-03-24T11:00:00', 'Week'],
  ['exact', '2027-01-01', 'Today'],
  ['exact', undefined, 'Older'],
  ['exact', 'soon', 'Older'],
  ['whole', '2026-03-24T12:00:01', 'Week'],
  ['whole', '2026-03-24T12:00:00', 'Older'],
  ['calendar', '2026-03-30T22:30:00Z', 'Today'],
  ['calendar', '2026-03-29 00:00:00', 'Week'],
  ['calendar', '2026-03-28 23:59:00', 'Month'],
  ['calendar', '2025-03-31', 'Older'],
] as const)('by %s days, %s is filed under %s', (table, date, title) => {
  expect(ageTitle(date, tables[table], now)).toBe(title)
})
