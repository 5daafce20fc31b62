import { useEffect, useState } from 'react'
import { Dialog } from '@/components/notices/Dialog'
import { ErrorHandlerModal } from '@/components/notices/ErrorHandlerModal'
import { LinkHelper } from '@/components/routing/LinkHelper'
import { useCloseScreen } from '@/components/routing/useCloseScreen'
import { URLs } from '@/constants/URLs'
import { translate } from '@/i18n/translate'
import { ExternalLinkIcon } from '@/icons'
import { colors } from '@/theme/colors'

/** However it is closed, the page behind it closes, too. */
export function SoldOutDialog() {
  const [isOpen, setOpen] = useState(true)
  const closeScreen = useCloseScreen()
  const close = () => setOpen(false)
  // The dialog must be closed first, or it would stay in front of the previous screen.
  useEffect(() => {
    if (!isOpen) closeScreen()
  }, [isOpen, closeScreen])

  return (
    <Dialog label={translate('SoldOutTitle')} isOpen={isOpen} onClose={close}>
      <ErrorHandlerModal
        title={translate('SoldOutTitle')}
        message={translate('SoldOutDescription')}
        onClose={close}
        firstButtonText={translate('Go_Back')}
        firstButtonClickHandler={close}
      />
    </Dialog>
  )
}

export function SuspensionDialog({ isOpen, onClose }: { isOpen: boolean; onClose: () => void }) {
  return (
    <Dialog label={translate('MarketPlaceSuspendedTitle')} isOpen={isOpen} onClose={onClose}>
      <ErrorHandlerModal
        title={translate('MarketPlaceSuspendedTitle')}
        message={translate('MarketPlaceSuspendedDescription')}
        onClose={onClose}
        firstButtonText={translate('MarketPlaceSuspenedeButton')}
        actionIcon={<ExternalLinkIcon width={16} height={16} color={colors.white} />}
        firstButtonClickHandler={() => {
          onClose()
          void LinkHelper(URLs.accountSuspendedGuide)
        }}
      />
    </Dialog>
  )
}
