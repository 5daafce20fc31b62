import type { CartOrder } from '@/state/records'

const sum = (amounts: readonly (number | undefined)[]) =>
  amounts.reduce<number>((total, amount) => total + (Number(amount) || 0), 0)

/** Items, shipping and every tax of the chosen method, in the seller's currency and in the user's. */
export function orderTotals({ cart_items, shipping_methods }: CartOrder, methodIndex: number) {
  const method = shipping_methods?.[methodIndex]
  const prices = [...(cart_items ?? []), method, ...(method?.tax ?? [])].map((part) => part?.price)
  return {
    total: sum(prices.map((price) => price?.value)),
    totalConverted: sum(prices.map((price) => price?.converted?.value)),
  }
}
