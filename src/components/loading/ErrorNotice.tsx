import { NoticeLine } from '@/components/notices/NoticeLine'

type ErrorNoticeProps = { message?: string; onRetry?: () => void }

/** Tells that a part of a page is missing or out of date, and offers to load it again. The rest stays in sight. */
export const ErrorNotice = ({ message = 'Something went wrong', onRetry }: ErrorNoticeProps) => (
  <NoticeLine message={message} action="Retry" onPress={onRetry} />
)
