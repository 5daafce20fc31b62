import { address } from '@/core/address'
import { getAPIRequest } from '@/core/restClient'
import type { CartOrder, Page } from '../records'

/** What the cart holds from one seller just now. Fails when it holds nothing of theirs. */
export async function findCartOrder(
  sellerName: string,
  page = address('/cart/pages', { per_page: 5, page: 1 }),
): Promise<CartOrder> {
  const { data } = await getAPIRequest<Page<'items', CartOrder>>(page)
  const order = data.items?.find(({ seller }) => seller.username === sellerName)
  if (order) return order
  const next = data.pagination?.urls?.next
  if (!next) throw new Error('The cart holds nothing from this seller.')
  return findCartOrder(sellerName, next)
}
