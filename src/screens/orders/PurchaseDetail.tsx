import { useRef, useState } from 'react'
import { View } from 'react-native'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Loader } from '@/components/loading/Loader'
import { Page } from '@/components/loading/Page'
import { HelpBlock } from '@/components/marketplace/HelpBlock'
import { useToast } from '@/components/notices/useToast'
import { Text } from '@/components/primitives/Text'
import { AuthInteractionGuard } from '@/components/routing/AuthInteractionGuard'
import { useRouteParams } from '@/components/routing/navigate'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { PurchaseProgressStatus, TitleForPurchaseStatus } from '@/constants/orderStatus'
import { ROUTES } from '@/constants/routes'
import { URLs } from '@/constants/URLs'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { CheckIcon, ExternalLinkOpenIcon } from '@/icons'
import { getFeedbackDetails } from '@/state/actions/feedback'
import {
  getUserPurchaseDetail,
  getUserPurchaseDetailTimeLine,
  sellerMessageClear,
  sellerMessageCreate,
} from '@/state/actions/purchases'
import { useAppDispatch } from '@/state/hooks'
import type { Identifier, MarketplacePurchase, TimelineEntry } from '@/state/records'
import { formatDate } from '@/utils/formatDate'
import { History } from './details/History'
import { MessageBox } from './details/MessageBox'
import { PurchaseCard } from './details/PurchaseCard'
import { ReportSheet, SellerFeedbackSheet } from './details/PurchaseSheets'
import { openWebPage, SaleScrollView, StatusBlock } from './details/SaleParts'
import { useSale, useSalePart } from './details/useSale'
import { TextButton } from './parts'
import { useRatingLooks } from './ratings/ratingKinds'

/** The buyer's page of one sale. */
export function PurchaseDetail() {
  const purchaseId = useRouteParams(ROUTES.PURCHASE_DETAILS)?.purchaseId ?? ''
  const userName = useSignedInName()
  return (
    <AuthInteractionGuard>
      <PurchasePage
        key={`${userName} ${purchaseId}`}
        purchaseId={userName ? purchaseId : ''}
        userName={userName ?? ''}
      />
    </AuthInteractionGuard>
  )
}

const timeOf = ({ timestamp }: TimelineEntry) => Date.parse(timestamp) || 0

function PurchasePage({ purchaseId, userName }: { purchaseId: Identifier; userName: string }) {
  const dispatch = useAppDispatch()
  const purchase = useSalePart(purchaseId, (id) => getUserPurchaseDetail({ purchaseId: id }))
  const history = useSalePart(purchaseId, (id) => getUserPurchaseDetailTimeLine({ purchaseId: id }))
  const feedback = useSalePart(purchaseId, (id) => getFeedbackDetails({ type: 'purchases', id }))
  const sale = useSale('purchases', purchase, [history, feedback])
  const [isSending, setSending] = useState(false)
  const feedbackSheet = useRef<SheetHandle>(null)
  const reportSheet = useRef<SheetHandle>(null)
  const { toast, showToast } = useToast()
  const { plainInk: red } = useRatingLooks().negative

  const sendSellerMessage = async (message: string) => {
    const id = sale.data?.id
    if (!id) return false
    setSending(true)
    const status = await dispatch(sellerMessageCreate({ order_id: id, message }))
    setSending(false)
    if (status === 201) void logEvent(AnalyticsGeneralEventKey.PURCHASE_MESSAGE_SENT, { item_id: id })
    return status === 201
  }
  const messageSent = () => {
    showToast(translate('CommentAdded'))
    dispatch(sellerMessageClear())
  }

  return (
    <Page hasCart title={translate('PurchaseDetails')} loaded={sale}>
      {(purchase) => {
        const { id, status, seller, seller_not_responding: silence } = purchase
        const statusKey = status?.toLowerCase()
        const isJustPaid = statusKey === 'payment received'
        return (
          <>
            <SaleScrollView>
              {!!feedback.data?.for_seller?.comment && <FeedbackSent to={seller?.username} />}
              <StatusBlock
                steps={PurchaseProgressStatus(purchase.status_id)}
                heading={statusKey === 'invoice sent' ? translate('ReadyForPayment') : status}
                sentence={TitleForPurchaseStatus(status)}
              />
              <PurchaseCard
                purchase={purchase}
                showsNumber={isJustPaid}
                onFeedback={() => feedbackSheet.current?.open()}
                showToast={showToast}
              />
              <MessageBox
                saleId={id}
                to={seller?.username}
                onPressSend={() =>
                  void logEvent(AnalyticsGeneralEventKey.PURCHASE_CLICK_SELLER_MESSAGE, { item_id: id })
                }
                send={sendSellerMessage}
                onSent={messageSent}
              >
                {silence?.eligible && (
                  <TextButton
                    label={translate('SellerRotResponding?')}
                    onPress={() => reportSheet.current?.open()}
                  />
                )}
                {silence?.pending && (
                  <Text variant="F500S14" style={{ color: red }}>
                    {translate('SellerSuspensionPending')}
                  </Text>
                )}
              </MessageBox>
              {isSending ? (
                <Loader wrapperStyle={{ height: 160 }} />
              ) : (
                <History
                  entries={[...(history.data?.timeline ?? [])].sort(
                    (one, other) => timeOf(other) - timeOf(one),
                  )}
                  dateOf={(timestamp) => formatDate(timestamp, 'MMM D', 'MMM D, YYYY')}
                  carrier={purchase.tracking?.carrier}
                  reporter={userName}
                  onRetry={history.hasFailed && !sale.hasFailed ? sale.retry : undefined}
                />
              )}
              <Help purchase={purchase} hasLinks={!isJustPaid} />
            </SaleScrollView>
            <SellerFeedbackSheet sheet={feedbackSheet} id={id} />
            <ReportSheet sheet={reportSheet} id={id} />
            {toast}
          </>
        )
      }}
    </Page>
  )
}

function FeedbackSent({ to = '' }: { to?: string }) {
  const colors = useThemeColors()
  const centred = { alignItems: 'center', justifyContent: 'center' } as const
  return (
    <View
      style={{
        ...centred,
        flexDirection: 'row',
        gap: 8,
        padding: 12,
        borderStartWidth: 4,
        borderColor: colors.green004D06,
        backgroundColor: colors.greenShadow,
      }}
    >
      <View
        style={{ ...centred, width: 20, height: 20, borderRadius: 10, backgroundColor: colors.green00800B }}
      >
        <CheckIcon width={16} height={16} color={colors.lockedWhite} />
      </View>
      <Text variant="F400P14lh20" color="green004D06" flex={1}>
        {`${translate('BuyerFeedbackSent')} ${to}`}
      </Text>
    </View>
  )
}

function Help({ purchase: { id, uri }, hasLinks }: { purchase: MarketplacePurchase; hasLinks: boolean }) {
  const colors = useThemeColors()
  const follow =
    (event: Parameters<typeof logEvent>[0], link_url?: string, more?: { item_id: string }) => () => {
      void logEvent(event, { link_url, ...more })
      openWebPage(link_url)
    }
  const openHelpCenter = follow(
    AnalyticsGeneralEventKey.PURCHASE_CLICK_LINKS_HELP_CENTER,
    URLs.buyerHelpAndSupport,
  )
  const links = [
    { label: translate('BuyersHelpCenter'), onPress: openHelpCenter },
    {
      label: translate('ViewPurchaseOnVellomi'),
      onPress: follow(AnalyticsGeneralEventKey.PURCHASE_CLICK_LINKS_WEB, uri),
    },
    {
      label: translate('ViewPurchaseReceipt2'),
      onPress: follow(
        AnalyticsGeneralEventKey.PURCHASE_CLICK_LINKS_RECEIPT,
        URLs.purchaseReceipt + encodeURIComponent(id),
        {
          item_id: String(id),
        },
      ),
    },
  ]
  const icon = <ExternalLinkOpenIcon width={12} height={12} color={colors.textPrimary} />
  return (
    <HelpBlock to="buyer" onHelpCenter={openHelpCenter}>
      {hasLinks && (
        <View>
          {links.map((link) => (
            <TextButton key={link.label} role="link" icon={icon} {...link} />
          ))}
        </View>
      )}
    </HelpBlock>
  )
}
