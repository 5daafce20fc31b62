import type { CartOrder } from './records'

/** The orders without these copies. One that loses some is marked, since its sums are out of date. */
export const withoutCartItems = (orders: readonly CartOrder[], ids: readonly number[]): CartOrder[] =>
  orders.flatMap((order) => {
    const left = order.cart_items?.filter(({ item_id }) => !ids.includes(item_id))
    if (left?.length === order.cart_items?.length) return order
    return left?.length ? { ...order, cart_items: left, isOutdated: true } : []
  })
