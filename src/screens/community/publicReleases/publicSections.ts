import { ageTitle, type AgeTable } from '@/components/lists/ageTitle'
import { sectionRows } from '@/components/lists/sectionRows'
import { compareTexts } from '@/utils/compareTexts'
import { initialTitle, nameTitle } from '../common/initials'
import type { PublicEntry } from './publicEntry'

export type SortableEntry = Pick<PublicEntry, 'firstArtist' | 'label' | 'catno' | 'released' | 'addedAt'>

/** How a sort field groups entries and sorts them, ascending. Entries that compare equal keep the service's order. */
export type SectionRule = {
  titleOf: (entry: SortableEntry) => string
  compare?: (a: SortableEntry, b: SortableEntry) => number
  compareTitles?: (a: string, b: string) => number
}

// Sorted alphabetically, these titles happen to be in chronological order.
const ages: AgeTable = [
  ['Today', ({ wholeDays }) => wholeDays < 1],
  ['This Week', ({ wholeDays }) => wholeDays < 7],
  ['This Month', ({ wholeDays }) => wholeDays < 30],
  ['Past Year', ({ wholeDays }) => wholeDays < 365],
  ['Older than a year'],
]

const byText = (
  field: 'firstArtist' | 'label' | 'catno',
  titleOf: typeof nameTitle,
  missing: string,
): SectionRule => ({
  titleOf: (entry) => titleOf(entry[field]) ?? missing,
  compare: (a, b) => compareTexts(a[field], b[field]),
})

const shared = {
  ARTIST: byText('firstArtist', nameTitle, 'Unknown artist'),
  LABEL: byText('label', nameTitle, 'Not on label'),
  CATNO: byText('catno', initialTitle, 'No catalog number'),
  ADDED: {
    titleOf: ({ addedAt }) => ageTitle(addedAt, ages),
    compare: (a, b) => (a.addedAt || 0) - (b.addedAt || 0),
  },
} satisfies Record<string, SectionRule>

const ungrouped: SectionRule = { titleOf: () => 'Unknown' }
const yearNumber = (title: string) => (/^\d/.test(title) ? Number(title) : -1)

export const collectionSectionRules = {
  ...shared,
  TITLE: ungrouped,
  FORMAT: ungrouped,
  YEAR: {
    titleOf: ({ released }) =>
      released && /^\d.../.test(released) ? String(parseInt(released.slice(0, 4), 10)) : 'Year unknown',
    compareTitles: (a, b) => yearNumber(a) - yearNumber(b),
  },
} satisfies Record<string, SectionRule>

/** The wantlist takes the year only from a date that exists; 1975-00-00 has none. */
export function wantlistYear(released: string | null) {
  const [, year, month = '01', day = '01'] = /^(\d{4})(?:-(\d\d)(?:-(\d\d))?)?$/.exec(released ?? '') ?? []
  const date = new Date(Date.UTC(Number(year), Number(month) - 1, Number(day)))
  return year && date.getUTCMonth() === Number(month) - 1 ? year : 'Unknown'
}

export const wantlistSectionRules = {
  ...shared,
  YEAR: { titleOf: ({ released }) => wantlistYear(released) },
} satisfies Record<string, SectionRule>

export function addHeader<Entry extends SortableEntry>(
  entries: readonly Entry[],
  rule: SectionRule,
  direction: 'ASC' | 'DESC',
) {
  const { titleOf, compare, compareTitles = compareTexts } = rule
  const sign = direction === 'ASC' ? 1 : -1
  const sorted = compare ? [...entries].sort((a, b) => sign * compare(a, b)) : entries
  return sectionRows(sorted, titleOf, (a, b) => sign * compareTitles(a, b))
}
