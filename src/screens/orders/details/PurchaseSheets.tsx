import type { RefObject } from 'react'
import { View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { useWhenAccepted } from '@/components/forms/useFormDraft'
import { useDeliberatePress } from '@/components/hooks/useDeliberatePress'
import { Text } from '@/components/primitives/Text'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { reportSellerNotResponding } from '@/state/actions/purchases'
import { useAppDispatch } from '@/state/hooks'
import type { FeedbackRating, Identifier } from '@/state/records'
import { TextButton } from '../parts'
import { FeedbackBottomSheet, feedbackDrafts } from './FeedbackBottomSheet'
import { useSubmitFeedback } from './useSubmitFeedback'

type PurchaseSheetProps = {
  sheet: RefObject<SheetHandle | null>
  id: Identifier | undefined
}

/** The buyer's feedback. Each opening starts empty, unless the last attempt has not ended well. */
export function SellerFeedbackSheet({ sheet, id }: PurchaseSheetProps) {
  const submit = useSubmitFeedback(id)
  useWhenAccepted(feedbackDrafts, String(id), () => sheet.current?.close())
  const send = (rating: FeedbackRating, comment: string) => {
    void logEvent(AnalyticsGeneralEventKey.PURCHASE_CLICK_SELLER_FEEDBACK, { item_id: id })
    return submit(rating, comment)
  }
  return (
    <Sheet ref={sheet} isFull hasOwnScrolling title={translate('SellerFeedback')}>
      <FeedbackBottomSheet saleId={id} to="Seller" onClose={() => sheet.current?.close()} onSubmit={send} />
    </Sheet>
  )
}

/** Asks before a seller who does not respond is reported. */
export function ReportSheet({ sheet, id }: PurchaseSheetProps) {
  const dispatch = useAppDispatch()
  const close = () => sheet.current?.close()
  const sendReportButtonHandler = useDeliberatePress(async () => {
    void logEvent(AnalyticsGeneralEventKey.PURCHASE_CLICK_NOT_RESPONDING, { item_id: id })
    close()
    if (id) await dispatch(reportSellerNotResponding({ id }))
  })
  const title = translate('SellerNotRespondingReportTitle')
  return (
    <Sheet ref={sheet} hasOwnHeader title={title}>
      <View style={{ gap: 12, padding: 16 }}>
        <Text variant="F500S18LH24" accessibilityRole="header" textAlign="center">
          {title}
        </Text>
        <Text variant="F400P14lh20" textAlign="center">
          {translate('SellerNotRespondingReportText')}
        </Text>
        <Button label={translate('Report')} marginVertical="zero" onPress={sendReportButtonHandler} />
        <View style={{ alignItems: 'center' }}>
          <TextButton label={translate('Cancel')} onPress={close} />
        </View>
      </View>
    </Sheet>
  )
}
