import { CommonActions, useNavigation, type Route } from '@react-navigation/native'
import { useEffect } from 'react'
import { ScrollView, View } from 'react-native'
import { useCartIcon } from '@/components/headers/CartButton'
import { CommonHeader } from '@/components/headers/CommonHeader'
import { Page } from '@/components/loading/Page'
import { OrderFacts, PurchaseSums } from '@/components/marketplace/MoneyRows'
import { PurchaseActions } from '@/components/marketplace/PurchaseActions'
import { PurchaseItemRow } from '@/components/marketplace/PurchaseItemRow'
import { SellerLine } from '@/components/marketplace/SellerLine'
import { ShipsFrom } from '@/components/marketplace/ShipsFrom'
import { useToast } from '@/components/notices/useToast'
import { Text } from '@/components/primitives/Text'
import { goBack, openOnTab, restartNavigation, useRouteParams } from '@/components/routing/navigate'
import { showsSameThing } from '@/components/routing/routeParams'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { Section } from '../checkout/Section'
import { usePurchase } from './usePurchase'

function leaveForCart() {
  restartNavigation()
  openOnTab(ROUTES.EXPLORE_TAB, ROUTES.CART_LANDING)
}

/** Thanks for a paid order, and offers to put its records into the collection and take them off the wantlist. */
export function PaymentConfirmation() {
  const purchaseId = String(useRouteParams(ROUTES.PAYMENT_CONFIRMATION)?.purchaseId ?? '')
  const navigation = useNavigation()
  const loaded = usePurchase(purchaseId)
  const { toast, showToast } = useToast(3000)
  useEndOfPayment(purchaseId)

  const header = (
    <CommonHeader
      titleText={translate('OrderConfirmation')}
      // The screen beneath may be the confirmation of another order that was paid at the same time.
      onPressBack={() => (navigation.getState()?.index ? goBack() : restartNavigation())}
      {...useCartIcon()}
      firstIconClick={leaveForCart}
    />
  )

  return (
    <Page header={header} loaded={loaded}>
      {(purchase) => (
        <>
          <ScrollView contentContainerStyle={{ gap: 16, padding: 16 }}>
            <Text variant="F700S24">{translate('Thankyou')}</Text>
            <Section heading={translate('OrderDetails')}>
              <View style={{ marginTop: -8, paddingBottom: 4 }}>
                <SellerLine seller={purchase.seller} />
                <ShipsFrom country={purchase.seller_ships_from} caption="Shipsfrom" />
              </View>
              <View style={{ gap: 12, paddingBottom: 8 }}>
                <PurchaseActions purchase={purchase} showToast={showToast} />
                {purchase.items?.map((item, place) => (
                  <PurchaseItemRow key={place} item={item} shipping={purchase.shipping} showsFormatLabel />
                ))}
              </View>
              <OrderFacts id={purchase.id} created={purchase.created} />
              <PurchaseSums purchase={purchase} />
            </Section>
            <Section heading={translate('Shipping')}>
              <Text variant="F400P14lh20">{purchase.shipping_address}</Text>
              <Text variant="F400P14lh20" color="textSecondary">
                {purchase.shipping?.method}
              </Text>
            </Section>
          </ScrollView>
          {toast}
        </>
      )}
    </Page>
  )
}

/** Takes the order's payment page off the stack, so that Back can't lead to paying again. What else is open stays. */
function useEndOfPayment(purchaseId: string) {
  const navigation = useNavigation()
  useEffect(() => {
    navigation.dispatch((state) => {
      const isPayment = ({ name, params }: Route<string>) =>
        name === ROUTES.PAY_NOW && showsSameThing(name, params, { purchaseId })
      const routes = state.routes.filter((route) => !isPayment(route))
      return CommonActions.reset({ ...state, index: routes.length - 1, routes })
    })
  }, [purchaseId, navigation])
}
