import { ageTitle, ageTitles, type AgeTable } from '@/components/lists/ageTitle'
import type { Offer } from '@/state/records'
import { lightColors as colors } from '@/theme/colors'
import { palette } from '@/theme/palettes'
import { compareTexts } from '@/utils/compareTexts'
import { swappedIf } from '../facts'

export const sellerOffersSortMenu = [
  { id: 1, label: 'Date Received', value: 'date Received' },
  { id: 2, label: 'Artist', value: 'artist' },
  { id: 3, label: 'Title', value: 'title' },
  { id: 4, label: 'Price', value: 'price' },
  { id: 5, label: 'Label', value: 'label' },
  { id: 6, label: 'Catalog number', value: 'catalog number' },
]

export const sellerOfferFilter = [
  { id: 0, label: 'All', value: 'All', isSelected: true },
  { id: 1, label: 'Pending', value: 'Pending' },
  { id: 4, label: 'Expired', value: 'Expired' },
  { id: 2, label: 'Accepted', value: 'Accepted' },
  { id: 3, label: 'Declined', value: 'Declined' },
]

const pills = new Map([
  ['Declined', { backgroundColor: colors.redFFF2EF, textColor: colors.redBE3723 }],
  ['Expired', { backgroundColor: colors.grayF3F3F3, textColor: colors.gray6E6E6E }],
  ['Accepted', { backgroundColor: colors.EEF1E2, textColor: colors.green58661C }],
  // The usual orange is hard to read on this background.
  ['Pending', { backgroundColor: colors.orangeFFF1E5, textColor: palette.orange[700] }],
])
const otherPill = { backgroundColor: colors.blueShadow, textColor: colors.interactive }

/** The colours of an offer's status, as its seller sees it. */
export const getItemStyles = (status: string, isDark: boolean) =>
  swappedIf(isDark, pills.get(status) ?? otherPill)

/** The key of the one section of a sort that has no headings. */
export const NO_HEADING = 'Unknown'

const ages: AgeTable = [
  ['Today', ({ calendarDays }) => calendarDays === 0],
  ['This week', ({ isThisWeek }) => isThisWeek],
  ['This month', ({ isThisMonth }) => isThisMonth],
  ['This year', ({ isThisYear }) => isThisYear],
  ['Older'],
]

const letteredFields = new Map<string, 'artist' | 'title' | 'label' | 'catalog_number'>([
  ['artist', 'artist'],
  ['title', 'title'],
  ['label', 'label'],
  ['catalog number', 'catalog_number'],
])

function letterOf(text: string | null | undefined) {
  const first = (text ?? '')
    .trim()
    .replace(/^(a|an|the) /i, '')
    .charAt(0)
    .toUpperCase()
  return /^[A-Z]$/.test(first) ? first : '#'
}

function keyOf(offer: Offer, sort: string) {
  if (sort === 'date Received') return ageTitle(offer.ts, ages)
  const field = letteredFields.get(sort)
  return field ? letterOf(offer.item?.release?.[field]) : NO_HEADING
}

/** Groups offers by age or first letter. Within a section they keep the service's order. */
export function groupAndSortOffers(offers: readonly Offer[], sort: string, order = 'asc') {
  const sections = new Map<string, Offer[]>()
  for (const offer of offers) {
    const key = keyOf(offer, sort)
    const data = sections.get(key)
    if (data) data.push(offer)
    else sections.set(key, [offer])
  }
  const titles = ageTitles(ages)
  const compare = (a: string, b: string) =>
    sort === 'date Received' ? titles.indexOf(a) - titles.indexOf(b) : compareTexts(a, b)
  return Array.from(sections, ([key, data]) => ({ key, data })).sort((a, b) =>
    order === 'desc' ? compare(b.key, a.key) : compare(a.key, b.key),
  )
}
