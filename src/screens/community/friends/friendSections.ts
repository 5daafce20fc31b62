import { ageTitle, ageTitles, type AgeTable } from '@/components/lists/ageTitle'
import { sectionRows } from '@/components/lists/sectionRows'
import type { Activity, Friend } from '@/state/records'
import { compareTexts } from '@/utils/compareTexts'
import type { Sort } from '../common/InstantSortSheet'

export type FriendSort = Sort<'name' | 'added'>

const activityAges: AgeTable = [
  ['Today', ({ days }) => days <= 1],
  ['Past week', ({ days }) => days <= 7],
  ['Past month', ({ days }) => days <= 31],
  ['Older'],
]

export const activitySections = (activity: readonly Activity[]) =>
  sectionRows(activity, ({ date }) => ageTitle(date, activityAges), ageTitles(activityAges))

const friendAges: AgeTable = [
  ['Past Week', ({ days }) => days < 8],
  ['Past Month', ({ days }) => days < 32],
  ['Older'],
]

const timeOf = ({ added }: Friend) => Date.parse(added ?? '') || 0

const fields = {
  name: {
    compare: (a: Friend, b: Friend) => compareTexts(a.user.username, b.user.username),
    titleOf: ({ user }: Friend) => /^[a-z]/i.exec(user.username)?.[0].toUpperCase() ?? '#',
  },
  added: {
    compare: (a: Friend, b: Friend) => timeOf(a) - timeOf(b),
    titleOf: ({ added }: Friend) => ageTitle(added, friendAges),
  },
}

export function friendSections(friends: readonly Friend[], { by, order }: FriendSort) {
  const { compare, titleOf } = fields[by]
  const sign = order === 'asc' ? 1 : -1
  return sectionRows(
    [...friends].sort((a, b) => sign * compare(a, b)),
    titleOf,
  )
}
