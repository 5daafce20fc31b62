import { useState, type RefObject } from 'react'
import { useStore } from 'react-redux'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { listProgress, type ListState } from '@/components/loading/listState'
import { useLoaded } from '@/components/loading/useLoaded'
import { firstOrders, getCartItems, renewCart } from '@/state/actions/cart'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import { orderChangesEnded } from '@/state/orderChanges'
import type { CartOrder } from '@/state/records'
import type { RootState } from '@/state/store'

/**
 * The orders of the cart. They stay in the store, where removals and orders read them again by themselves. What an
 * earlier visit has left there is never shown.
 *
 * @param warnings what the orders of a visit wait for
 */
export function useCartOrders(
  userName: string,
  warnings: RefObject<Promise<unknown> | undefined>,
): ListState<CartOrder> {
  const dispatch = useAppDispatch()
  const store = useStore<RootState>()
  const {
    getCartItemData: orders,
    getCartItemLoading: isReading,
    getCartItemError: error,
    getCartItemNextPageUrl: nextPage,
  } = useAppSelector((state) => state.getCartItem)
  const [isAtEnd, setAtEnd] = useState(false)

  const hasFailed = () => Boolean(store.getState().getCartItem.getCartItemError)
  const visit = useLoaded(userName, async () => {
    if (!userName) return undefined
    // A removal may still be under way from an earlier visit.
    await orderChangesEnded()
    setAtEnd(false)
    await Promise.all([dispatch(visit.data ? renewCart() : firstOrders()), warnings.current])
    return hasFailed() ? undefined : true
  })
  useWhenChanged(['visit', 'return'], visit.retry)

  const items = visit.data ? orders : []
  // A next page can't be asked for once a removal has shortened the list.
  const kind = items.length === 0 ? 'first' : isAtEnd && nextPage ? 'next' : 'refresh'
  const isLoading = visit.isLoading || isReading
  const loadNext = async () => {
    if (!nextPage || isLoading) return
    setAtEnd(true)
    // After a failure the orders may have moved, so all are read again.
    await dispatch(error ? renewCart(1) : getCartItems({ nextPage }))
    setAtEnd(hasFailed())
  }
  const failed = !isLoading && (visit.data ? error : visit.hasFailed) ? kind : undefined

  return {
    ...listProgress(isLoading ? kind : undefined, failed),
    items,
    loadMore: () => {
      if (failed !== 'next') void loadNext()
    },
    retry: () => void (failed === 'next' ? loadNext() : visit.retry()),
    refresh: visit.retry,
  }
}
