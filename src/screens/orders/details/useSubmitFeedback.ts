import { addFeedback } from '@/state/actions/feedback'
import { useAppDispatch } from '@/state/hooks'
import type { FeedbackRating, Identifier } from '@/state/records'

/** Returns a function that sends the buyer's feedback on the seller, and resolves to whether it was accepted. */
export function useSubmitFeedback(id: Identifier | undefined) {
  const dispatch = useAppDispatch()
  return async (rating: FeedbackRating, comment: string) => {
    return !!id && (await dispatch(addFeedback({ type: 'purchases', id }, { rating, comment }))) === 'done'
  }
}
