import { address } from '@/core/address'
import { getAPIRequest } from '@/core/restClient'
import { MAX_ROWS } from '../request'
import type { CartOrder, PagedReply } from '../records'

/**
 * The order from one seller as it is in the cart now, if any. It takes the longest pages possible, since an order that
 * leaves the cart between two pages hides another one.
 */
export async function findCartOrder(
  sellerName: string,
  page = address('/cart/pages', { per_page: MAX_ROWS, page: 1 }),
): Promise<CartOrder | undefined> {
  const { data } = await getAPIRequest<PagedReply<'items', CartOrder>>(page)
  const order = data.items?.find(({ seller }) => seller.username === sellerName)
  if (order) return order
  const next = data.pagination?.urls?.next
  return next ? findCartOrder(sellerName, next) : undefined
}
