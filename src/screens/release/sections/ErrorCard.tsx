import { useIsFocused } from '@react-navigation/native'
import { ErrorHandlerModal } from '@/components/notices/ErrorHandlerModal'
import { goBack } from '@/components/routing/navigate'
import { failureStatus } from '@/core/restClient'
import { translate } from '@/i18n/translate'
import { NotFoundSheet } from './NotFoundSheet'

const NOT_AVAILABLE: (number | undefined)[] = [400, 401, 403, 404]

type ErrorCardProps = { error: unknown; onRetry: () => unknown }

/** Shown instead of a page whose record could not be loaded, or which the service does not hand out. */
export function ErrorCard({ error, onRetry }: ErrorCardProps) {
  const isFocused = useIsFocused()
  if (NOT_AVAILABLE.includes(failureStatus(error))) return isFocused && <NotFoundSheet />
  return (
    <ErrorHandlerModal
      title="Something went wrong"
      message="We couldn’t load this release. Check your connection and try again."
      onClose={goBack}
      firstButtonText="Retry"
      firstButtonClickHandler={() => void onRetry()}
      secoundButtonText={translate('Go_Back')}
      secondButtonClickHandler={goBack}
    />
  )
}
