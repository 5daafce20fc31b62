import { formatCount } from '@/utils/formatCount'

/** The count above a list of copies: "1,250 items for sale". */
export const itemsForSale = (count: number) =>
  `${formatCount(count)} ${count === 1 ? 'item' : 'items'} for sale`
