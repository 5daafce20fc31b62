import { useEffect } from 'react'
import { useLoaded } from '@/components/loading/useLoaded'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { getUserPurchaseDetail, getUserPurchaseDetailTimeLine } from '@/state/actions/purchases'
import { useAppDispatch } from '@/state/hooks'
import type { MarketplacePurchase } from '@/state/records'
import type { Thunk } from '@/state/request'

/** Returns the record itself, since other pages may load another purchase into the same slice meanwhile. */
export const loadPurchase =
  (purchaseId: string): Thunk<Promise<MarketplacePurchase>> =>
  async (dispatch) => {
    // Without an id the address would be that of the list.
    if (!purchaseId) throw new Error('No purchase is named.')
    const detail = dispatch(getUserPurchaseDetail({ purchaseId }))
    void dispatch(getUserPurchaseDetailTimeLine({ purchaseId }))
    const purchase = await detail
    if (!purchase || String(purchase.id) !== purchaseId) throw new Error('The purchase did not load.')
    return purchase
  }

/** The purchase that is being paid, or has just been. */
export function usePurchase(purchaseId: string) {
  const dispatch = useAppDispatch()
  const loaded = useLoaded(purchaseId, () => dispatch(loadPurchase(purchaseId)))
  const isMissing = loaded.hasFailed && !loaded.data
  useEffect(() => {
    if (isMissing) showErrorMessage()
  }, [isMissing])
  return loaded
}
