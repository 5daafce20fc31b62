import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { addFeedback } from '@/state/actions/feedback'
import { useAppDispatch } from '@/state/hooks'
import type { FeedbackRating, Identifier } from '@/state/records'

/** Sends the buyer's feedback on the seller, one at a time. `onDone` is called once the service has taken it. */
export function useSubmitFeedback(id: Identifier | undefined, onDone: () => void) {
  const dispatch = useAppDispatch()
  const [submit, loading] = useOneAtATime(async (rating: FeedbackRating, comment: string) => {
    if (id) await dispatch(addFeedback({ type: 'purchases', id }, { rating, comment }, onDone))
  })
  return { submit, loading }
}
