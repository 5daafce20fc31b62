import { address } from '@/core/address'
import { getAPIRequest } from '@/core/restClient'
import { MOST_ROWS } from '../request'
import type { CartOrder, Page } from '../records'

/**
 * What the cart holds from one seller just now, if anything. It is read in the longest pages that there are: an order
 * that leaves the cart between two of them hides another one.
 */
export async function findCartOrder(
  sellerName: string,
  page = address('/cart/pages', { per_page: MOST_ROWS, page: 1 }),
): Promise<CartOrder | undefined> {
  const { data } = await getAPIRequest<Page<'items', CartOrder>>(page)
  const order = data.items?.find(({ seller }) => seller.username === sellerName)
  if (order) return order
  const next = data.pagination?.urls?.next
  return next ? findCartOrder(sellerName, next) : undefined
}
