import { exampleCopy } from '@/mirror/exampleNodes'
import { database } from '@/mirror/localDatabase'
import { runToEnd } from '@/mirror/runInChunks'
import { sanitizeCollectionReleaseData } from '@/mirror/sanitizers'
import type { CollectionItem } from '@/mirror/schema'
import { collectionSections } from './collectionSections'

type Changes = Partial<NonNullable<CollectionItem['release']>> & { addedAt?: string }

let count = 0

/** Copies that differ in these fields of their release, stored as a download stores them. */
const copies = (...changes: Changes[]) => {
  const ids = changes.map(({ addedAt, ...release }) => {
    const record = sanitizeCollectionReleaseData(exampleCopy(count++))
    database.write(() =>
      database.create('CollectionItem', {
        ...record,
        addedAt: addedAt ?? record.addedAt,
        release: record.release && { ...record.release, ...release },
      }),
    )
    return String(record.id)
  })
  return ids.map((id) => database.objectForPrimaryKey('CollectionItem', id)!)
}

const fields = { Artist: 'artistString', Title: 'title', Label: 'labelString' } as const

/** Copies with these names in the field of the sort. */
const named = (sort: keyof typeof fields, ...names: (string | null)[]) =>
  copies(...names.map((name) => ({ [fields[sort]]: name })))

const sectionsOf = (items: CollectionItem[], sortField: string, sortOrder: string) =>
  runToEnd(collectionSections(items, { sortField, sortOrder }))

/** The titles of the sections, each with the indexes of its copies in `items`. */
const titles = (items: CollectionItem[], sort: string, order: string) =>
  sectionsOf(items, sort, order).data.map(
    ({ title, data }) => `${title}:${data.map((item) => items.indexOf(item)).join('')}`,
  )

test.each([
  ['Artist', 'ASC', ['#:04', 'A:1', 'B:25', 'M:3']],
  ['Title', 'ASC', ['#:04', 'A:1', 'B:25', 'M:3']],
  ['Label', 'DESC', ['M:3', 'B:25', 'A:1', '#:04']],
] as const)('sorted by %s, copies are grouped by initial without article (%s)', (sort, order, expected) => {
  const items = named(sort, '9 Lives', 'Azure Tide', 'a Bell', 'The  Marrows', 'Élan Vital', 'Bellwether')
  expect(titles(items, sort, order)).toEqual(expected)
})

test('an article alone counts as a name, and a missing name goes under "#"', () => {
  expect(titles(named('Artist', 'The', 'A-side', 'An ', '', null), 'Artist', 'ASC')).toEqual([
    '#:34',
    'A:12',
    'T:0',
  ])
})

test.each([
  ['ASC', ['1969:2', '1975:03', 'Unknown:1']],
  ['DESC', ['1975:03', '1969:2', 'Unknown:1']],
])('an unknown year comes last in both directions (%s)', (order, expected) => {
  const items = copies(
    { released: '1975' },
    { released: '--' },
    { released: '1969' },
    { released: '1975-03-01' },
  )
  expect(titles(items, 'Year', order)).toEqual(expected)
})

test('copies are grouped by the year of their addition in the phone’s time zone', () => {
  const items = copies(
    { addedAt: '2024-12-31T23:30:00Z' },
    { addedAt: '2024-06-01T00:00:00Z' },
    { addedAt: '?' },
  )
  expect(titles(items, 'Date Added', 'DESC')).toEqual(['2025:0', '2024:1', 'Unknown:2'])
})

test('header rows show whole names, and the copies follow their header', () => {
  const formats = copies({ formatString: 'Vinyl' }, { formatString: 'Box Set' }, { formatString: '' })
  const [vinyl, box, none] = formats
  const { data, flatData } = sectionsOf(formats, 'Format', 'ASC')
  expect(data.map(({ title }) => title)).toEqual(['BOX ', 'VINY', 'None'])
  expect(flatData).toEqual(['Box Set', box, 'Vinyl', vinyl, 'None', none])

  const rated = copies(...[4.5, 1, 0, 6].map((value) => ({ rating: { value } })))
  const rows = sectionsOf(rated, 'Rating', 'DESC').flatData
  expect(rows.filter((row) => typeof row === 'string')).toEqual(['4 Stars', '1 Star', 'Unrated'])
})

test('other sorts have no headers, and those by value put copies without a value last', () => {
  const value = (amount: number) => ({
    salesStats: { maxValue: { amount, currency: 'USD', converted: null }, minValue: null, medianValue: null },
  })
  const items = copies(value(0), value(3), value(7))
  expect(sectionsOf(items, 'Catalog Number', 'ASC')).toEqual({ data: [], flatData: items })
  expect(sectionsOf(items, 'Maximum value', 'DESC').flatData).toEqual([items[2], items[1], items[0]])
  expect(sectionsOf(items, 'Maximum value', 'ASC').flatData).toEqual([items[1], items[2], items[0]])
  expect(sectionsOf([], 'Artist', 'ASC').flatData).toEqual([])
})
