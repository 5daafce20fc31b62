import { useState, type ReactNode } from 'react'
import { ScrollView, View } from 'react-native'
import { PurchaseHeader } from '@/components/headers/PurchaseHeader'
import { ErrorView } from '@/components/loading/ErrorView'
import { Loader } from '@/components/loading/Loader'
import { Page } from '@/components/loading/Page'
import { LinkedSentence } from '@/components/marketplace/HelpBlock'
import { OrderFacts, PurchaseSums } from '@/components/marketplace/MoneyRows'
import { Text } from '@/components/primitives/Text'
import { LinkHelper } from '@/components/routing/LinkHelper'
import { useRouteParams } from '@/components/routing/navigate'
import type { RouteParams } from '@/components/routing/routeParams'
import { TitleForPurchaseStatus } from '@/constants/orderStatus'
import { ROUTES } from '@/constants/routes'
import { URLs } from '@/constants/URLs'
import { translate } from '@/i18n/translate'
import type { MarketplacePurchase } from '@/state/records'
import { formatCount } from '@/utils/formatCount'
import { Section } from '../checkout/Section'
import { PaymentButton } from './PaymentButton'
import { isOver, isStartedPayment } from './payPal'
import { useCancelPayment } from './useCancelPayment'
import { UNCONFIRMED, usePayment } from './usePayment'

type Params = Partial<RouteParams['PAY_NOW']>

/** A placed order, and the way to pay it. */
export function PayNow() {
  const params: Params = useRouteParams(ROUTES.PAY_NOW) ?? {}
  // Every return link overwrites the parameters. The page keeps its purchase, unless the link is for a started payment.
  const [opened, setOpened] = useState(params)
  const isOther = String(params.purchaseId) !== String(opened.purchaseId)
  if (isOther && params.purchaseId && (!params.failure || isStartedPayment(params.purchaseId)))
    setOpened(params)
  return <Payment key={opened.purchaseId} {...opened} />
}

function Payment({ purchaseId = '', fromCheckout, failure, token }: Params) {
  const cancel = useCancelPayment()
  const { loaded, isWaiting, isUnconfirmed, captureAgain, isCreating, payWithPayPalCommerce } = usePayment(
    String(purchaseId),
    failure,
    token,
  )

  return (
    <Page
      header={<PurchaseHeader titleText={translate('Checkout')} fromHome={fromCheckout} onCancel={cancel} />}
      loaded={loaded}
    >
      {(purchase) =>
        isUnconfirmed ? (
          <ErrorView message={UNCONFIRMED} onRetry={captureAgain} />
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
    <Section
      heading={`${translate('OrderDetails')} (${formatCount(count)} ${count === 1 ? 'item' : 'items'})`}
    >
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
