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

/** Ratings under their ages, which stand as they first occur or in reverse. Within an age the order stays. */
export function ratingSections<Rating extends Pick<Feedback, 'ts'>>(
  ratings: readonly Rating[],
  isReversed: boolean,
  now = new Date(),
) {
  const titleOf = ({ ts }: Rating) => ageTitle(ts, ages, now)
  return sectionRows(ratings, titleOf, isReversed ? [...new Set(ratings.map(titleOf))].reverse() : undefined)
}
