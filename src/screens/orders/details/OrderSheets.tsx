import { useEffect, useState, type RefObject } from 'react'
import { View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { SortItem } from '@/components/filters/SortItem'
import { BusyFields } from '@/components/forms/BusyFields'
import { PriceInput } from '@/components/forms/PriceInput'
import { useFormDraft, useWhenAccepted } from '@/components/forms/useFormDraft'
import { useDeliberatePress } from '@/components/hooks/useDeliberatePress'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { Text } from '@/components/primitives/Text'
import { openPaymentPage } from '@/components/routing/LinkHelper'
import { ChoiceList } from '@/components/sheets/ChoiceList'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { SheetTextInput } from '@/components/sheets/SheetTextInput'
import { getCurrencySymbol } from '@/constants/currency'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { formDrafts } from '@/core/formDrafts'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { addFeedback } from '@/state/actions/feedback'
import { addShipping, setOrderStatus } from '@/state/actions/orders'
import { useAppDispatch } from '@/state/hooks'
import type { FeedbackRating, MarketplaceOrder } from '@/state/records'
import { readAmount } from '@/utils/readAmount'
import { disabledWhile } from '../parts'
import { FeedbackBottomSheet, feedbackDrafts } from './FeedbackBottomSheet'
import { canSetShipping, canSetStatus, REFUND, refundPage, statusChoices } from './orderRules'

// The seller's three writes. Each sheet keeps its entries from one opening to the next.

type OrderSheetProps = {
  sheet: RefObject<SheetHandle | null>
  order: MarketplaceOrder
  /** The service has accepted the write. */
  onDone: () => void
}

export function BuyerFeedbackSheet({ sheet, order: { id }, onDone }: OrderSheetProps) {
  const dispatch = useAppDispatch()
  useWhenAccepted(feedbackDrafts, String(id), onDone)
  const send = async (rating: FeedbackRating, comment: string) => {
    void logEvent(AnalyticsGeneralEventKey.ORDER_CLICK_BUYER_FEEDBACK, { item_id: id })
    if (!id) return false
    return (await dispatch(addFeedback({ type: 'marketplace/orders', id }, { rating, comment }))) === 'done'
  }
  return (
    <Sheet ref={sheet} isFull hasOwnScrolling title={translate('BuyerFeedback')}>
      <FeedbackBottomSheet
        saleId={id}
        to="Buyer"
        keepsEntries
        onClose={() => sheet.current?.close()}
        onSubmit={send}
      />
    </Sheet>
  )
}

/** Keyed by order id. */
const shippingDrafts = formDrafts<{ price: string }>()

const useShippingForm = ({ id }: MarketplaceOrder) => useFormDraft(shippingDrafts, String(id), { price: '' })

export function ShippingSheet({ sheet, order, onDone }: OrderSheetProps) {
  const dispatch = useAppDispatch()
  const { id } = order
  // Also used here, outside of the sheet's content, so that a typed price is kept while the page is open.
  const { values, isSending, send } = useShippingForm(order)
  useWhenAccepted(shippingDrafts, String(id), onDone)

  const apply = () => {
    void logEvent(AnalyticsGeneralEventKey.ORDER_CLICK_SET_SHIPPING, { item_id: id })
    const shipping = readAmount(values.price)
    if (shipping === undefined) return showErrorMessage('Please enter a valid price, such as 12.50.')
    if (!id) return
    send(async () => {
      const written = dispatch(addShipping({ id }, { shipping }))
      void logEvent(AnalyticsGeneralEventKey.ORDER_SHIPPING_FEE_SET, { item_id: id })
      return (await written) === 'done'
    })
  }
  useClosingWhen(!canSetShipping(order), sheet)

  return (
    <Sheet
      ref={sheet}
      isFull
      title={translate('SetShipping')}
      footer={<ApplyButton isReady={values.price !== ''} isSending={isSending} onPress={apply} />}
    >
      <ShippingPrice order={order} />
    </Sheet>
  )
}

function ShippingPrice({ order }: { order: MarketplaceOrder }) {
  const { values, change, isSending } = useShippingForm(order)
  const currency = order.shipping?.currency
  const label = translate('ShippingPrice') + (currency ? ` (${getCurrencySymbol(currency)})` : '')
  return (
    <BusyFields isBusy={isSending} style={{ gap: 8, padding: 16, paddingBottom: 100 }}>
      <Text variant="F700S16">{label}</Text>
      <PriceInput
        as={SheetTextInput}
        label={label}
        maxLength={250}
        value={values.price}
        onChangeText={(price) => change({ price })}
      />
    </BusyFields>
  )
}

export function StatusSheet({
  sheet,
  order,
  isRefundable,
  onDone,
}: OrderSheetProps & { isRefundable: boolean }) {
  const dispatch = useAppDispatch()
  const [status, setStatus] = useState('')
  const { id, uri } = order
  const choices = statusChoices(order, isRefundable)

  const [apply, isSending] = useOneAtATime(async () => {
    void logEvent(AnalyticsGeneralEventKey.ORDER_CLICK_SET_STATUS, { item_id: id })
    if (!id) return
    if (status === REFUND) {
      await openPaymentPage(uri ? refundPage(uri, id) : '', { isLogged: true })
      return
    }
    const written = dispatch(setOrderStatus({ id }, { status }, onDone))
    void logEvent(AnalyticsGeneralEventKey.ORDER_UPDATE_STATUS, { item_id: id, content: status })
    await written
  })
  useClosingWhen(!canSetStatus(order, isRefundable), sheet)

  // The last choice may no longer be offered, and must not be sent unseen.
  const isChosen = choices.some(({ value }) => value === status)
  return (
    <Sheet
      ref={sheet}
      isFull
      title={translate('UpdateStatus')}
      footer={<ApplyButton isReady={isChosen} isSending={isSending} onPress={apply} />}
    >
      <View style={{ padding: 8, paddingBottom: 100 }}>
        <ChoiceList label={translate('Status')}>
          {choices.map(({ value, title }) => (
            <SortItem
              key={value}
              title={title}
              isActive={value === status}
              onPress={() => setStatus(value)}
            />
          ))}
        </ChoiceList>
      </View>
    </Sheet>
  )
}

/** Closes a sheet when the order no longer allows its change, for instance because the buyer has cancelled it. */
function useClosingWhen(isOver: boolean, sheet: OrderSheetProps['sheet']) {
  useEffect(() => {
    if (isOver) sheet.current?.close()
  }, [isOver, sheet])
}

type ApplyButtonProps = { isReady: boolean; isSending: boolean; onPress: () => void }

function ApplyButton({ isReady, isSending, onPress }: ApplyButtonProps) {
  const apply = useDeliberatePress(onPress)
  return (
    <Button
      {...disabledWhile(!isReady || isSending)}
      marginVertical="zero"
      minHeight={54}
      label={translate('Apply')}
      loading={isSending}
      onPress={apply}
    />
  )
}
