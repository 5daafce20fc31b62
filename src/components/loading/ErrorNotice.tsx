import { NoticeLine } from '@/components/notices/NoticeLine'
import { goneMessage } from '@/core/restClient'

type ErrorNoticeProps = { message?: string; error?: unknown; onRetry?: () => void }

/** Tells that a part of a page is missing or out of date, and offers to load it again. The rest stays in sight. */
export function ErrorNotice({ message = 'Something went wrong', error, onRetry }: ErrorNoticeProps) {
  const gone = goneMessage(error)
  return <NoticeLine message={gone || message} action="Retry" onPress={gone ? undefined : onRetry} />
}
