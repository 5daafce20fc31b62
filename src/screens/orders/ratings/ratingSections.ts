import { ageTitle, type AgeTable } from '@/components/lists/ageTitle'
import { sectionRows } from '@/components/lists/sectionRows'
import type { Feedback } from '@/state/records'

const ages: AgeTable = [
  ['Today', ({ calendarDays }) => calendarDays === 0],
  ['This Week', ({ isThisMonth, isThisWeek }) => isThisMonth && isThisWeek],
  ['Past Week', ({ isThisMonth }) => isThisMonth],
  ['Past Month', ({ isThisYear }) => isThisYear],
  ['Past Year'],
]

/** Ratings grouped by age. The groups are in the order of their first ratings, or in reverse; within one the order stays. */
export function ratingSections<Rating extends Pick<Feedback, 'ts'>>(
  ratings: readonly Rating[],
  isReversed: boolean,
  now = new Date(),
) {
  const titleOf = ({ ts }: Rating) => ageTitle(ts, ages, now)
  return sectionRows(ratings, titleOf, isReversed ? [...new Set(ratings.map(titleOf))].reverse() : undefined)
}
