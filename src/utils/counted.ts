import { formatCount } from './formatCount'

/** The noun in singular or plural. Unless `many` is given, the plural adds an "s". */
export const nounFor = (count: number | undefined, one: string, many = `${one}s`) =>
  count === 1 ? one : many

/** "1 copy", "1,234 copies". */
export const counted = (count: number, one: string, many?: string) =>
  `${formatCount(count)} ${nounFor(count, one, many)}`

/** The link to a whole list: "See all 12 lists", but "See all lists" where there is only one. */
export const seeAll = (count: number, things: string) =>
  count === 1 ? `See all ${things}` : `See all ${formatCount(count)} ${things}`
