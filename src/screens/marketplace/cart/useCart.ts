import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { useCartItemCount } from '@/components/hooks/useCartItemCount'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useSliceList } from '@/components/lists/useSliceList'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { dropSecondTap } from '@/platform/secondTap'
import { getBuyerAddress } from '@/state/actions/account'
import {
  deleteCartItems,
  deleteModifiedCartItem,
  getCartItems,
  getModifiedCartItem,
} from '@/state/actions/cart'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import type { CartItem, CartOrder, ModifiedCartRelease } from '@/state/records'
import type { RootState } from '@/state/store'

const SELLERS_PER_PAGE = 5

const select = ({ getCartItem: slice }: RootState) => ({
  items: slice.getCartItemData,
  isLoading: slice.getCartItemLoading,
  error: slice.getCartItemError,
  nextPage: slice.getCartItemNextPageUrl,
})

/** The cart and its warnings, read afresh at every visit: prices and stock change while the buyer is elsewhere. */
export function useCart() {
  const dispatch = useAppDispatch()
  const userName = useSignedInName()
  const refreshCount = useCartItemCount()
  const address = useAppSelector((state) => state.buyerAddress.buyerAddressData)
  const [goneItems, setGoneItems] = useState<readonly ModifiedCartRelease[]>([])
  const [mayAskForAddress, setMayAskForAddress] = useState(false)
  const removing = useRef(new Set<number>())

  const list = useSliceList(userName ?? '', {
    select,
    refreshesOnReturn: true,
    load: (nextPage) =>
      userName
        ? getCartItems(nextPage ? { nextPage } : { per_page: SELLERS_PER_PAGE, page: 1 })
        : async () => {},
  })

  useEffect(() => {
    if (userName) void dispatch(getBuyerAddress({ userName }))
  }, [dispatch, userName])

  useFocusEffect(
    useCallback(() => {
      if (!userName) return
      let isInFront = true
      const gone = getModifiedCartItem().then(({ data }) => isInFront && setGoneItems(data?.releases ?? []))
      Promise.all([gone, refreshCount()]).then(
        () => setMayAskForAddress(isInFront),
        () => {},
      )
      return () => {
        isInFront = false
        setMayAskForAddress(false)
      }
    }, [refreshCount, userName]),
  )

  async function remove({ item_id, price, media_condition, sleeve_condition }: CartItem, order: CartOrder) {
    if (removing.current.has(item_id)) return
    removing.current.add(item_id)
    const status = await dispatch(deleteCartItems({ itemId: item_id }))
    removing.current.delete(item_id)
    if (status !== 204) return
    dropSecondTap()
    void logEvent(AnalyticsGeneralEventKey.REMOVE_FROM_CART, {
      item_id,
      price: price?.value,
      currency: order.subtotal?.curr_abbr,
      sleeve_condition,
      media_condition,
    })
    await refreshCount().catch(() => {})
  }

  return {
    list,
    remove,
    goneItems,
    closeGoneItems() {
      setGoneItems([])
      deleteModifiedCartItem()
    },
    // An address that could not be loaded may well be there.
    asksForAddress: mayAskForAddress && !!address && !address.name,
    closeAddressBanner: () => setMayAskForAddress(false),
  }
}
