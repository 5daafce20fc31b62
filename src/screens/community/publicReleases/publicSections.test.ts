import {
  addHeader,
  collectionSectionRules,
  wantlistSectionRules,
  type SectionRule,
  type SortableEntry,
} from './publicSections'

const entry = (fields: Partial<SortableEntry>): SortableEntry => ({
  firstArtist: '',
  label: '',
  catno: '',
  released: null,
  addedAt: 0,
  ...fields,
})

const headings = (entries: SortableEntry[], rule: SectionRule, direction: 'ASC' | 'DESC' = 'ASC') =>
  addHeader(entries, rule, direction).flatMap((row) => (row.kind === 'heading' ? row.title : []))

test.each([
  ['The Owls', 'O'],
  ['the owls', 'T'],
  ['The', 'Unknown artist'],
  ['10 Owls', '0 to 9'],
  ['Élan', '#'],
])('files the artist %s under %s', (firstArtist, title) => {
  expect(headings([entry({ firstArtist })], collectionSectionRules.ARTIST)).toEqual([title])
})

test('an artist of a later page joins its section, in the order of whole names', () => {
  const entries = ['The Owls', 'Pike', 'Otter'].map((firstArtist) => entry({ firstArtist }))
  const rows = addHeader(entries, collectionSectionRules.ARTIST, 'DESC')
  expect(rows.map((row) => (row.kind === 'heading' ? row.title : row.item.firstArtist))).toEqual([
    'P',
    'Pike',
    'O',
    'The Owls',
    'Otter',
  ])
})

test('collection and wantlist read years in their own ways', () => {
  const entries = ['2001', null, '1975-00-00', '1999-03', '1980-02-30'].map((released) => entry({ released }))
  expect(headings(entries, collectionSectionRules.YEAR)).toEqual([
    'Year unknown',
    '1975',
    '1980',
    '1999',
    '2001',
  ])
  expect(headings(entries, wantlistSectionRules.YEAR)).toEqual(['1999', '2001', 'Unknown'])
})

test('the sections by date go from the newest to the oldest', () => {
  const entries = [8, 400, 0, 31, 3].map((days) => entry({ addedAt: Date.now() - days * 86_400_000 }))
  expect(headings(entries, collectionSectionRules.ADDED, 'DESC')).toEqual([
    'Today',
    'This Week',
    'This Month',
    'Past Year',
    'Older than a year',
  ])
})
