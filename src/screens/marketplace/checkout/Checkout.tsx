import { useState } from 'react'
import { ScrollView, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { PurchaseHeader } from '@/components/headers/PurchaseHeader'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { ErrorNotice } from '@/components/loading/ErrorNotice'
import { ErrorView } from '@/components/loading/ErrorView'
import { Loader } from '@/components/loading/Loader'
import { Page } from '@/components/loading/Page'
import { openScreen, useRouteParams } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import type { CartOrder } from '@/state/records'
import { CartItemTypes } from '../cart/CartItemTypes'
import { SetUpAddressBanner } from '../cart/CartWarnings'
import { ItemListing } from '../cart/ItemListing'
import { useCancelPayment } from '../payment/useCancelPayment'
import { AddressBlock, ShippingMethods, TermsSentence } from './CheckoutBlocks'
import { Section } from './Section'
import { SetUpAddressDialog } from './SetUpAddressDialog'
import { UNCONFIRMED } from './placeOrder'
import { useCheckout } from './useCheckout'

function sellerProfile(userName: string) {
  void logEvent(AnalyticsGeneralEventKey.CHECKOUT_CLICK_SELLER, { seller_profile: userName })
  openScreen(ROUTES.PUBLIC_PROFILE, { userName })
}

/** Address, shipping method and terms of one seller's order, up to placing it. */
export function Checkout() {
  const { item } = useRouteParams(ROUTES.SHOP_CHECKOUT)
  return <OrderCheckout key={item.seller.username} item={item} />
}

function OrderCheckout({ item }: { item: CartOrder }) {
  const colors = useThemeColors()
  const cancel = useCancelPayment()
  const [isDialogOpen, setDialogOpen] = useState(false)
  const [isBannerClosed, setBannerClosed] = useState(false)
  const { order, record, address, methodIndex, ...checkout } = useCheckout(item, () => setDialogOpen(true))

  const leave = () => {
    checkout.withdraw()
    cancel()
  }

  const chooseMethod = (index: number) => {
    if (checkout.isPlacing) return
    void logEvent(AnalyticsGeneralEventKey.CHECKOUT_CLICK_SHIPPING_METHOD)
    if (index !== methodIndex) setBannerClosed(false)
    checkout.chooseMethod(index)
  }

  const header = <PurchaseHeader titleText={translate('Checkout')} onCancel={leave} />
  if (checkout.isUnconfirmed)
    return (
      <Page header={header}>
        <ErrorView message={UNCONFIRMED} onRetry={checkout.placeYourOrderButtonClickHandler} />
      </Page>
    )

  return (
    <Page header={header}>
      {checkout.isLoading ? (
        <Loader />
      ) : !order ? (
        <ErrorView onRetry={checkout.retry} />
      ) : (
        <ScrollView contentContainerStyle={{ gap: 16, padding: 16 }}>
          {checkout.isAddressUnknown ? (
            <ErrorNotice message="Your saved address could not be loaded." onRetry={checkout.retryAddress} />
          ) : (
            !address?.name && !isBannerClosed && <SetUpAddressBanner onClose={() => setBannerClosed(true)} />
          )}
          <ItemListing
            index={0}
            item={order}
            type={CartItemTypes.CHECKOUT}
            hideArrow
            selectedShippingMethodIndex={methodIndex}
            sellerProfile={sellerProfile}
          />
          {!!address?.name && !!address.address1 && (
            <AddressBlock address={address} isFixed={checkout.isPlacing} />
          )}
          {record?.shipping_methods?.length !== 0 && (
            <Section heading={translate('ShippingMethod')}>
              {record ? (
                <ShippingMethods
                  methods={record.shipping_methods ?? []}
                  selected={methodIndex}
                  onSelect={chooseMethod}
                />
              ) : (
                <ErrorNotice onRetry={checkout.retry} />
              )}
            </Section>
          )}
          <TermsSentence item={order} />
        </ScrollView>
      )}
      <View style={{ paddingHorizontal: 16, borderTopWidth: 1, borderColor: colors.borderLight }}>
        <Button
          label={translate('PlaceOrder')}
          loading={checkout.isPlacing}
          onPress={() => checkout.placeYourOrderButtonClickHandler()}
        />
      </View>
      <SetUpAddressDialog isOpen={isDialogOpen} onClose={() => setDialogOpen(false)} />
    </Page>
  )
}
