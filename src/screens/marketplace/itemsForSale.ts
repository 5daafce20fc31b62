import { counted } from '@/utils/counted'

/** The count above a list of copies: "1,250 items for sale". */
export const itemsForSale = (count: number) => `${counted(count, 'item')} for sale`
