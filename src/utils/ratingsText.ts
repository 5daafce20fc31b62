import { counted } from './counted'

/** What follows the name of a seller or buyer: "(99.2%, 1,234 ratings)". */
export const ratingsText = (percent: number | string | null | undefined, count: number | null | undefined) =>
  `(${percent ?? 0}%, ${counted(count ?? 0, 'rating')})`
