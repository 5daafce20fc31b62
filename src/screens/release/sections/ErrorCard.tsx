import { ErrorHandlerModal } from '@/components/notices/ErrorHandlerModal'
import { goBack } from '@/components/routing/navigate'
import { translate } from '@/i18n/translate'

/** Stands in for a page whose record could not be loaded. */
export function ErrorCard({ onRetry }: { onRetry: () => unknown }) {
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
