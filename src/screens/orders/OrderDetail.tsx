import { useEffect, useEffectEvent, useState } from 'react'
import { View } from 'react-native'
import { Button, compact } from '@/components/buttons/Button'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Page } from '@/components/loading/Page'
import { HelpBlock } from '@/components/marketplace/HelpBlock'
import { useToast } from '@/components/notices/useToast'
import { AuthInteractionGuard } from '@/components/routing/AuthInteractionGuard'
import { useRouteParams } from '@/components/routing/navigate'
import { OrderProgressStatus } from '@/constants/orderStatus'
import { ROUTES } from '@/constants/routes'
import { URLs } from '@/constants/URLs'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { failureMessage } from '@/core/restClient'
import { translate } from '@/i18n/translate'
import { IconOrderOutline, InvoiceSentOutline } from '@/icons'
import { links } from '@/platform/links'
import { systemDialog } from '@/platform/systemDialog'
import { getFeedbackDetails } from '@/state/actions/feedback'
import {
  getUserOrderDetail,
  getUserOrderDetailTimeLine,
  getUserOrderRefund,
  orderPath,
} from '@/state/actions/orders'
import { sendOrderMessage } from '@/state/api/saleMessages'
import { pendingWrite } from '@/state/request'
import type { Identifier } from '@/state/records'
import { formatDate } from '@/utils/formatDate'
import { History } from './details/History'
import { MessageBox } from './details/MessageBox'
import { OrderCard } from './details/OrderCard'
import { canSetShipping, canSetStatus, refundReturnLink } from './details/orderRules'
import { BuyerFeedbackSheet, ShippingSheet, StatusSheet } from './details/OrderSheets'
import { openWebPage, SaleScrollView, StatusBlock } from './details/SaleParts'
import { useOrderDetailBottomSheets } from './details/useOrderDetailBottomSheets'
import { useSale, useSalePart } from './details/useSale'

/** The seller's page of one sale. */
export function OrderDetail() {
  const orderId = useRouteParams(ROUTES.ORDER_DETAILS)?.orderId ?? ''
  const userName = useSignedInName()
  return (
    <AuthInteractionGuard>
      <OrderPage key={`${userName} ${orderId}`} orderId={userName ? orderId : ''} />
    </AuthInteractionGuard>
  )
}

function openHelpCenter() {
  void logEvent(AnalyticsGeneralEventKey.ORDER_CLICK_LINKS_HELP_CENTER, {
    link_url: URLs.buyerHelpAndSupport,
  })
  openWebPage(URLs.buyerHelpAndSupport)
}

const messageTestIDs = {
  input: 'order-detail-buyer-message-input',
  button: 'order-detail-send-message-button',
  spinner: 'order-detail-send-message-loading',
}

function OrderPage({ orderId }: { orderId: Identifier }) {
  // The seller may have left the page during a write, and must not act on the order as it was before that.
  const [earlier] = useState(() => pendingWrite(orderPath(orderId)))
  const order = useSalePart(orderId, (id) => (dispatch) => {
    const load = () => dispatch(getUserOrderDetail({ orderId: id }))
    return earlier ? earlier.then(load) : load()
  })
  const history = useSalePart(orderId, (id) => getUserOrderDetailTimeLine({ orderId: id }))
  const feedback = useSalePart(orderId, (id) => getFeedbackDetails({ type: 'marketplace/orders', id }))
  const refund = useSalePart(orderId, (id) => getUserOrderRefund({ id }))
  const sale = useSale('orders', order, [history, feedback, refund])
  const isRefundable = Boolean(refund.data?.eligible)
  const { feedbackRef, shippingRef, statusRef, closeBottomSheet, ...sheets } = useOrderDetailBottomSheets()
  const messageToast = useToast(5000)
  const feedbackToast = useToast()

  const followLink = useEffectEvent((link: string) => {
    if (!link.startsWith(refundReturnLink(orderId))) return
    closeBottomSheet()
    sale.reload()
  })
  useEffect(() => links.onLink((link) => followLink(link)), [])

  const sendBuyerMessage = async (message: string) => {
    const id = sale.data?.id
    if (!id) return false
    const sent = await sendOrderMessage(id, message)
    if (sent.end === 'refused') systemDialog.alert('Something went wrong', failureMessage(sent.error))
    if (sent.end === 'done') void logEvent(AnalyticsGeneralEventKey.PURCHASE_MESSAGE_SENT, { item_id: id })
    return sent.end === 'done'
  }

  return (
    <Page hasCart title={translate('OrderDetails')} loaded={sale}>
      {(order) => (
        <>
          <SaleScrollView>
            <StatusBlock steps={OrderProgressStatus(order.status)} heading={order.status} />
            <OrderCard order={order} onFeedback={sheets.openFeedbackSheet} />
            <Actions
              onShipping={canSetShipping(order) ? sheets.openShippingSheet : undefined}
              onStatus={canSetStatus(order, isRefundable) ? sheets.openStatusSheet : undefined}
            />
            <MessageBox
              saleId={orderId}
              to={order.buyer?.username}
              isTrimmed
              onPressSend={() =>
                void logEvent(AnalyticsGeneralEventKey.ORDER_CLICK_BUYER_MESSAGE, { item_id: order.id })
              }
              send={sendBuyerMessage}
              onSent={() => messageToast.showToast(translate('MessageSent'))}
              testIDs={messageTestIDs}
            />
            <History
              entries={history.data?.messages ?? []}
              dateOf={(timestamp) => formatDate(timestamp, 'MMM DD, YYYY')}
              carrier={order.tracking?.carrier}
              onRetry={history.hasFailed && !sale.hasFailed ? sale.retry : undefined}
            />
            <HelpBlock to="seller" onHelpCenter={openHelpCenter} />
          </SaleScrollView>
          <BuyerFeedbackSheet
            sheet={feedbackRef}
            order={order}
            onDone={() => {
              closeBottomSheet()
              feedbackToast.showToast(`${translate('FeedbackSentTo')} ${order.buyer?.username ?? ''}`)
            }}
          />
          <ShippingSheet sheet={shippingRef} order={order} onDone={closeBottomSheet} />
          <StatusSheet
            sheet={statusRef}
            order={order}
            isRefundable={isRefundable}
            onDone={closeBottomSheet}
          />
          {messageToast.toast}
          {feedbackToast.toast}
        </>
      )}
    </Page>
  )
}

function Actions({ onShipping, onStatus }: { onShipping?: () => void; onStatus?: () => void }) {
  const colors = useThemeColors()
  if (!onShipping && !onStatus) return null
  // Where the two don't fit side by side, each gets a row.
  const share = { flexGrow: 1, flexBasis: 160 }
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
      {onShipping && (
        <View style={share}>
          <Button
            {...compact}
            minHeight={48}
            label={translate('SetShipping')}
            icon={<IconOrderOutline width={18} height={18} color={colors.textPrimaryInverse} />}
            testID="order-detail-set-shipping-button"
            onPress={onShipping}
          />
        </View>
      )}
      {onStatus && (
        <View style={share}>
          <Button
            {...compact}
            variant="outline"
            label={translate('UpdateStatus')}
            icon={<InvoiceSentOutline width={18} height={18} color={colors.textPrimary} />}
            testID="order-detail-update-status-button"
            onPress={onStatus}
          />
        </View>
      )}
    </View>
  )
}
