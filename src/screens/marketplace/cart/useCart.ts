import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { useCartItemCount } from '@/components/hooks/useCartItemCount'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { listProgress, type ListState } from '@/components/loading/listState'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { dropSecondTap } from '@/platform/secondTap'
import { getBuyerAddress } from '@/state/actions/account'
import {
  clearCartItem,
  deleteCartItems,
  deleteModifiedCartItem,
  getCartItems,
  getModifiedCartItem,
} from '@/state/actions/cart'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import type { CartItem, CartOrder, ModifiedCartRelease } from '@/state/records'
import type { Dispatch } from '@/state/request'

const SELLERS_PER_PAGE = 5

async function loadFirstPage(dispatch: Dispatch) {
  dispatch(clearCartItem())
  await dispatch(getCartItems({ per_page: SELLERS_PER_PAGE, page: 1 }))
}

/** The cart and its warnings, read afresh at every visit: prices and stock change while the buyer is elsewhere. */
export function useCart() {
  const dispatch = useAppDispatch()
  const userName = useSignedInName()
  const refreshCount = useCartItemCount()
  const address = useAppSelector((state) => state.buyerAddress.buyerAddressData)
  const [goneItems, setGoneItems] = useState<readonly ModifiedCartRelease[]>([])
  const [mayAskForAddress, setMayAskForAddress] = useState(false)
  const removing = useRef(new Set<number>())

  useEffect(() => {
    if (userName) void dispatch(getBuyerAddress({ userName }))
  }, [dispatch, userName])

  useFocusEffect(
    useCallback(() => {
      if (!userName) return
      let isInFront = true
      void loadFirstPage(dispatch)
      const gone = getModifiedCartItem().then(({ data }) => isInFront && setGoneItems(data?.releases ?? []))
      Promise.all([gone, refreshCount()]).then(
        () => setMayAskForAddress(isInFront),
        () => {},
      )
      return () => {
        isInFront = false
        setMayAskForAddress(false)
        dispatch(clearCartItem())
      }
    }, [dispatch, refreshCount, userName]),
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
    list: useCartList(),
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

function useCartList(): ListState<CartOrder> {
  const dispatch = useAppDispatch()
  const cart = useAppSelector((state) => state.getCartItem)
  const { getCartItemData: items, getCartItemLoading: isLoading, getCartItemNextPageUrl: nextPage } = cart
  const page = nextPage ? 'next' : 'first'

  const refresh = () => loadFirstPage(dispatch)
  const loadMore = () => {
    if (nextPage && !isLoading && items.length !== cart.getCartItemTotalItems)
      void dispatch(getCartItems({ nextPage }))
  }
  return {
    ...listProgress(isLoading ? page : undefined, !isLoading && cart.getCartItemError ? page : undefined),
    items,
    loadMore,
    refresh,
    retry: nextPage ? loadMore : refresh,
  }
}
