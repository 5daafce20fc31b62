import { exampleWant } from '@/mirror/exampleNodes'
import { database, openDatabase } from '@/mirror/localDatabase'
import { runToEnd } from '@/mirror/runInChunks'
import { sanitizeWantlistReleaseData } from '@/mirror/sanitizers'
import type { WantlistItem, WantlistRelease } from '@/mirror/schema'
import { wantlistSections } from './wantlistSections'

jest.mock('@/platform/outside')

let model: WantlistItem
beforeAll(async () => {
  await openDatabase()
  database.write(() => database.create('WantlistItem', sanitizeWantlistReleaseData(exampleWant(0))!))
  model = database.objects('WantlistItem')[0]!
})

const entry = (release: Partial<WantlistRelease>, addedAt = ''): WantlistItem => ({
  ...model,
  addedAt,
  release: { ...model.release!, ...release },
})

/** Headers in brackets, entries by one of their texts. */
const rows = (entries: WantlistItem[], sortField: string, sortOrder: string, field: keyof WantlistRelease) =>
  runToEnd(wantlistSections(entries, { sortField, sortOrder }))
    .flatData.map((row) => (typeof row === 'string' ? `[${row}]` : String(row.release?.[field])))
    .join('|')

const artists = ['Éric', 'The  Who', 'Bob', 'The Beatles', 'The', 'A-ha', '', 'The 1975', '...And', 'zed']

test.each([
  [
    'Artist',
    'ASC',
    'artistString',
    artists,
    '[0-9]|The 1975|[A]|A-ha|[B]|The Beatles|Bob|[T]|The|[Z]|zed|[É]|Éric|[#]||The  Who|...And',
  ],
  [
    'Artist',
    'DESC',
    'artistString',
    artists,
    '[0-9]|The 1975|[É]|Éric|[Z]|zed|[T]|The|[B]|Bob|The Beatles|[A]|A-ha|[#]|...And|The  Who|',
  ],
  ['Title', 'ASC', 'title', ['Oz', 'An Ode', '🎵'], '[O]|An Ode|Oz|[#]|🎵'],
  // The header skips the article, and the order does not.
  ['Label', 'ASC', 'labelString', ['The Bay', 'Blue'], '[B]|Blue|The Bay'],
  [
    'Catalog Number',
    'DESC',
    'catalogNumberString',
    ['#12', 'none', '(12)', '12', '', 'ab'],
    '[A]|ab|[1]|12|[(]|(12)|[N/A]|none||[#]|#12',
  ],
  ['Year', 'ASC', 'released', ['--', '1999', '0999', '0000'], '[999]|0999|[1999]|1999|[N/A]|--|0000'],
  ['Year', 'DESC', 'released', ['--', '0999', '1999'], '[1999]|1999|[999]|0999|[N/A]|--'],
  ['', 'ASC', 'title', ['b', 'C', 'A'], '[#]|A|b|C'],
  ['Artist', 'ASC', 'title', [], ''],
] as const)('by "%s" %s', (sortField, sortOrder, field, texts, expected) => {
  const entries = texts.map((text) => entry({ [field]: text }))
  expect(rows(entries, sortField, sortOrder, field)).toBe(expected)
})

test('a descending sort by date reverses every part of the sort key', () => {
  const entries = [
    entry({ title: 'undated' }),
    entry({ title: 'a' }, '2024-03-05T12:00:00Z'),
    entry({ title: 'old' }, '2023-06-01T12:00:00Z'),
    entry({ title: 'b' }, '2024-03-05T12:00:00Z'),
    entry({ title: 'new' }, '2024-08-01T12:00:00Z'),
  ]
  expect(rows(entries, 'Date Added', 'DESC', 'title')).toBe('[2024]|new|b|a|[2023]|old|[N/A]|undated')
})
