import { addFeedback } from '@/state/actions/feedback'
import { useAppDispatch } from '@/state/hooks'
import type { FeedbackRating, Identifier } from '@/state/records'
import { hasFailed } from '@/state/write'

/** Gives what sends the buyer's feedback on the seller, and resolves to whether the service has taken it. */
export function useSubmitFeedback(id: Identifier | undefined, onFailed: () => void) {
  const dispatch = useAppDispatch()
  return async (rating: FeedbackRating, comment: string) => {
    if (!id) return false
    const end = await dispatch(addFeedback({ type: 'purchases', id }, { rating, comment }))
    if (hasFailed(end)) onFailed()
    return end === 'done'
  }
}
