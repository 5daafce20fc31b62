import { useCallback, useRef, useState } from 'react'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { address } from '@/core/address'
import { postAPIRequest } from '@/core/restClient'
import { getFeedbackDetails } from '@/state/actions/feedback'
import { clearUserPurchaseDetail, getUserPurchaseDetail } from '@/state/actions/purchases'
import { useAppDispatch } from '@/state/hooks'
import type { FeedbackRating, Identifier } from '@/state/records'

/** Sends the buyer's feedback on the seller, one at a time. `submit` resolves to whether it was stored. */
export function useSubmitFeedback(id: Identifier | undefined) {
  const dispatch = useAppDispatch()
  const [loading, setLoading] = useState(false)
  const isInFlight = useRef(false)

  const submit = useCallback(
    async (rating: FeedbackRating, comment: string) => {
      if (!id || isInFlight.current) return false
      isInFlight.current = true
      setLoading(true)
      const isStored = await postAPIRequest(address('/purchases/{id}/feedback', { id }), {
        rating,
        comment,
      }).then(
        () => true,
        () => false,
      )
      isInFlight.current = false
      setLoading(false)

      if (isStored) {
        void dispatch(getFeedbackDetails({ type: 'purchases', id }))
        dispatch(clearUserPurchaseDetail())
        void dispatch(getUserPurchaseDetail({ purchaseId: id }))
      } else showErrorMessage('Failed to submit review.')
      return isStored
    },
    [dispatch, id],
  )
  return { submit, loading }
}
