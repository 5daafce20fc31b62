import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react'
import { useCartItemCount } from '@/components/hooks/useCartItemCount'
import { useDeliberatePress } from '@/components/hooks/useDeliberatePress'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { withTimeLimit } from '@/core/withTimeLimit'
import { getBuyerAddress } from '@/state/actions/account'
import { deleteCartItems, deleteModifiedCartItem, getModifiedCartItem } from '@/state/actions/cart'
import { withoutCartItems } from '@/state/cartOrders'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import type { CartItem, CartOrder, ModifiedCartRelease } from '@/state/records'
import { useCartOrders } from './useCartOrders'

/** How long the orders wait for the warnings. */
const PATIENCE = 2000

/** The cart and its warnings, read afresh at every visit: prices and stock change while the buyer is elsewhere. */
export function useCart() {
  const dispatch = useAppDispatch()
  const userName = useSignedInName()
  const refreshCount = useCartItemCount()
  const address = useAppSelector((state) => state.buyerAddress.buyerAddressData)
  const [goneItems, setGoneItems] = useState<readonly ModifiedCartRelease[]>([])
  /** Unknown until the warnings of a visit have come; false from when the banner is closed until the next one. */
  const [mayAskForAddress, setMayAskForAddress] = useState<boolean>()
  /** Copies that are being removed from the cart; they are hidden from the tap on. */
  const [leaving, setLeaving] = useState<readonly number[]>([])

  // A warning that comes after the orders would push them away under the buyer's finger, so they wait for it.
  const warnings = useRef<Promise<unknown>>(undefined)

  const readWarnings = () => {
    if (!userName) return
    const gone = getModifiedCartItem().then(({ data }) => setGoneItems(data?.releases ?? []))
    const found = Promise.all([gone, refreshCount(), dispatch(getBuyerAddress({ userName }))])
    const shown = found.then(() => setMayAskForAddress((may) => may ?? true))
    warnings.current = withTimeLimit(shown, PATIENCE).catch(() => {})
  }
  const start = useEffectEvent(readWarnings)
  useEffect(() => start(), [userName])
  useWhenChanged(['visit', 'return'], readWarnings)
  useFocusEffect(useCallback(() => () => setMayAskForAddress(undefined), []))

  const held = useCartOrders(userName ?? '', warnings)
  const items = withoutCartItems(held.items, leaving)
  // Whether the cart is empty is for the service to say: there may be more sellers on its next page.
  const isLoading = held.isLoading || (items.length === 0 && held.items.length > 0)
  const list = { ...held, items, isLoading }

  // An address that could not be loaded may well exist.
  const asksForAddress = mayAskForAddress && !!address && !address.name

  async function removeItem(
    { item_id, price, media_condition, sleeve_condition }: CartItem,
    order: CartOrder,
  ) {
    setLeaving((ids) => [...ids, item_id])
    const status = await dispatch(deleteCartItems({ itemId: item_id }))
    setLeaving((ids) => ids.filter((id) => id !== item_id))
    if (status !== 204) return
    void logEvent(AnalyticsGeneralEventKey.REMOVE_FROM_CART, {
      item_id,
      price: price?.value,
      currency: order.subtotal?.curr_abbr,
      sleeve_condition,
      media_condition,
    })
    await refreshCount().catch(() => {})
  }

  const copies = list.items.map(({ cart_items }) => cart_items?.map(({ item_id }) => item_id))
  const remove = useDeliberatePress(removeItem, [copies, goneItems.length, asksForAddress, list.isLoading])
  const closeGoneItems = useDeliberatePress(() => {
    setGoneItems([])
    deleteModifiedCartItem()
  }, goneItems.length)

  return {
    list,
    remove,
    goneItems,
    closeGoneItems,
    asksForAddress,
    closeAddressBanner: () => setMayAskForAddress(false),
  }
}
