import { useEffect, type ReactNode } from 'react'
import { ScrollView, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { PurchaseHeader } from '@/components/headers/PurchaseHeader'
import { useDeliberatePress } from '@/components/hooks/useDeliberatePress'
import { ErrorView } from '@/components/loading/ErrorView'
import { Loader } from '@/components/loading/Loader'
import { Page } from '@/components/loading/Page'
import { LinkedSentence } from '@/components/marketplace/HelpBlock'
import { OrderFacts, PurchaseSums } from '@/components/marketplace/MoneyRows'
import { showTooLate } from '@/components/notices/flashMessages'
import { Text } from '@/components/primitives/Text'
import { LinkHelper } from '@/components/routing/LinkHelper'
import { useRouteParams } from '@/components/routing/navigate'
import type { RouteParams } from '@/components/routing/routeParams'
import { TitleForPurchaseStatus } from '@/constants/orderStatus'
import { ROUTES } from '@/constants/routes'
import { URLs } from '@/constants/URLs'
import { translate } from '@/i18n/translate'
import { useAppDispatch } from '@/state/hooks'
import type { MarketplacePurchase } from '@/state/records'
import { counted } from '@/utils/counted'
import { Section } from '../checkout/Section'
import { PaymentButton } from './PaymentButton'
import {
  captureApproved,
  giveUpPayment,
  isOver,
  isPaid,
  openPaymentConfirmation,
  UNCONFIRMED,
  usePaymentStage,
} from './payPal'
import { useCancelPayment } from './useCancelPayment'
import { usePayment } from './usePayment'

/** A placed order: the way to pay it, and how the payment goes. */
export function PayNow() {
  const params: Partial<RouteParams['PAY_NOW']> = useRouteParams(ROUTES.PAY_NOW) ?? {}
  const purchaseId = String(params.purchaseId ?? '')
  const dispatch = useAppDispatch()
  const cancel = useCancelPayment()
  const stage = usePaymentStage(purchaseId)

  const payAnew = useDeliberatePress(() => giveUpPayment(purchaseId), stage)
  const leave = () => {
    if (stage === 'approved' || stage === 'unconfirmed') showTooLate('you have already approved this payment')
    cancel()
  }

  const header = (
    <PurchaseHeader titleText={translate('Checkout')} fromHome={params.fromCheckout} onCancel={leave} />
  )
  if (stage === 'unconfirmed')
    return (
      <Page header={header}>
        <ErrorView message={UNCONFIRMED} onRetry={() => void dispatch(captureApproved())} />
        <View style={{ padding: 16 }}>
          <Button variant="outline" label="Start a new payment" onPress={payAnew} />
        </View>
      </Page>
    )
  if (stage === 'approved')
    return (
      <Page header={header}>
        <PleaseHold />
      </Page>
    )
  return <Unpaid purchaseId={purchaseId} header={header} />
}

function Unpaid({ purchaseId, header }: { purchaseId: string; header: ReactNode }) {
  const { loaded, isWaiting, isCreating, payWithPayPalCommerce } = usePayment(purchaseId)

  return (
    <Page header={header} loaded={loaded}>
      {(purchase) =>
        isPaid(purchase) ? (
          <Paid purchaseId={purchaseId} />
        ) : isWaiting ? (
          <PleaseHold />
        ) : (
          <ScrollView contentContainerStyle={{ gap: 24, padding: 16 }}>
            {isOver(purchase) ? (
              <Heading text={purchase.status}>
                <Text variant="F400P14lh20">{TitleForPurchaseStatus(purchase.status)}</Text>
              </Heading>
            ) : (
              <>
                <Heading text={translate('PayNow')}>
                  <Text variant="F500S16">{translate('YourOrder')}</Text>
                  <Text variant="F400P14lh20">{translate('ItemsWill')}</Text>
                </Heading>
                <PaymentButton
                  purchase={purchase}
                  isCreating={isCreating}
                  onCommerce={() => payWithPayPalCommerce(purchase)}
                />
              </>
            )}
            <OrderSummary purchase={purchase} />
            {!isOver(purchase) && (
              <LinkedSentence
                before={translate('PaymentTerm')}
                link={translate('BuyerPolicy')}
                onPress={() => void LinkHelper(URLs.buyerPolicy)}
              />
            )}
          </ScrollView>
        )
      }
    </Page>
  )
}

/** However it was paid, a paid order is never presented as one that is still to be paid. */
function Paid({ purchaseId }: { purchaseId: string }) {
  useEffect(() => openPaymentConfirmation(purchaseId), [purchaseId])
  return <PleaseHold />
}

const Heading = ({ text, children }: { text?: string; children: ReactNode }) => (
  <View style={{ gap: 8 }}>
    <Text variant="F700S24" accessibilityRole="header">
      {text}
    </Text>
    {children}
  </View>
)

function OrderSummary({ purchase }: { purchase: MarketplacePurchase }) {
  const { id, items, status, created, tax } = purchase
  const count = items?.length ?? 0
  return (
    <Section heading={`${translate('OrderDetails')} (${counted(count, 'item')})`}>
      <OrderFacts id={status?.toLowerCase() === 'payment received' ? id : undefined} created={created} />
      <PurchaseSums purchase={purchase} taxes={tax?.filter(({ price }) => Number(price?.value))} />
    </Section>
  )
}

const PleaseHold = () => (
  <View role="alert" style={{ flex: 1, justifyContent: 'center', padding: 24 }}>
    <Loader wrapperStyle={{ height: 80 }} />
    <Text variant="F400S16" lineHeight={22} textAlign="center">
      {translate('PleaseHold')}
    </Text>
  </View>
)
