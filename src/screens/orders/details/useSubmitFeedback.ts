import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { addFeedback } from '@/state/actions/feedback'
import { useAppDispatch } from '@/state/hooks'
import type { FeedbackRating, Identifier } from '@/state/records'
import { hasFailed } from '@/state/write'

/**
 * Sends the buyer's feedback on the seller, one at a time. `onDone` is called once the service has taken it, else
 * `onFailed`.
 */
export function useSubmitFeedback(id: Identifier | undefined, onDone: () => void, onFailed: () => void) {
  const dispatch = useAppDispatch()
  const [submit, loading] = useOneAtATime(async (rating: FeedbackRating, comment: string) => {
    if (!id) return
    const end = await dispatch(addFeedback({ type: 'purchases', id }, { rating, comment }, onDone))
    if (hasFailed(end)) onFailed()
  })
  return { submit, loading }
}
