import { address } from '@/core/address'
import { getAPIRequest } from '@/core/restClient'
import type { CartOrder, Page } from '../records'

/** What the cart holds from one seller just now, if anything. */
export async function findCartOrder(
  sellerName: string,
  page = address('/cart/pages', { per_page: 5, page: 1 }),
): Promise<CartOrder | undefined> {
  const { data } = await getAPIRequest<Page<'items', CartOrder>>(page)
  const order = data.items?.find(({ seller }) => seller.username === sellerName)
  if (order) return order
  const next = data.pagination?.urls?.next
  return next ? findCartOrder(sellerName, next) : undefined
}
