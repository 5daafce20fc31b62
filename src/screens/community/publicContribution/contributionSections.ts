import type { userContributionSortByValue } from '@/components/filters/sortOptions'
import { ageTitle, type AgeTable } from '@/components/lists/ageTitle'
import { sectionRows } from '@/components/lists/sectionRows'
import type { Contribution } from '@/state/records'
import { initialTitle, nameTitle } from '../common/initials'

export type ContributionField = (typeof userContributionSortByValue)[number]['value']

const ages: AgeTable = [
  ['Today', ({ wholeDays }) => wholeDays < 1],
  ['This Week', ({ wholeDays }) => wholeDays < 7],
  ['This Month', ({ wholeDays }) => wholeDays < 30],
  ['This Year', ({ wholeDays }) => wholeDays < 365],
  ['More than year'],
]

const titles: Record<ContributionField, (release: Contribution) => string> = {
  added: ({ date_added }) => ageTitle(date_added, ages),
  artist: ({ artists }) => nameTitle(artists?.[0]?.name) ?? 'Unknown artist',
  year: ({ year }) =>
    typeof year === 'number' ? String(year) : (year?.match(/\d{4}/)?.[0] ?? 'Year unknown'),
  title: ({ title }) => nameTitle(title) ?? 'Unknown title',
  label: ({ labels }) => nameTitle(labels?.[0]?.name) ?? 'Unknown label',
  format: ({ formats }) => nameTitle(formats?.[0]?.name) ?? 'Unknown format',
  catno: ({ labels }) => initialTitle(labels?.[0]?.catno) ?? 'No catalog number',
}

/** The service has sorted the releases, so the sections come in the order of their first entries. */
export const addHeader = (releases: readonly Contribution[], field: ContributionField) =>
  sectionRows(releases, titles[field])
