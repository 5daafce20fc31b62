import { useEffect } from 'react'
import { View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { useDebouncedCallback } from '@/components/hooks/useDebouncedCallback'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { PagedList } from '@/components/lists/PagedList'
import { Page } from '@/components/loading/Page'
import { Text } from '@/components/primitives/Text'
import { AuthInteractionGuard } from '@/components/routing/AuthInteractionGuard'
import { openCheckout, openOnTab, openScreen } from '@/components/routing/navigate'
import { NAVBAR_HEIGHT } from '@/constants/layout'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { LuciqFlow, startLuciqFlow } from '@/core/luciqFlow'
import { translate } from '@/i18n/translate'
import { useAppDispatch } from '@/state/hooks'
import type { CartOrder } from '@/state/records'
import { beginOrder } from '../checkout/placeOrder'
import { CartItemTypes } from './CartItemTypes'
import { GoneItemsBanner, SetUpAddressBanner } from './CartWarnings'
import { ItemListing } from './ItemListing'
import { useCart } from './useCart'

const sellerOf = (order: CartOrder) => order.seller.username

function sellerProfile(userName: string) {
  void logEvent(AnalyticsGeneralEventKey.CART_CLICK_PROFILE, { seller_profile: userName })
  openScreen(ROUTES.PUBLIC_PROFILE, { userName })
}

/** The cart, with one order for each seller. */
export function CartLanding() {
  const colors = useThemeColors()
  const { list, goneItems, ...cart } = useCart()
  const dispatch = useAppDispatch()
  const proceed = useDebouncedCallback((item: CartOrder) => {
    dispatch(beginOrder(item))
    openCheckout(ROUTES.SHOP_CHECKOUT, { item })
  })
  useEffect(() => void startLuciqFlow(LuciqFlow.CartToCheckOut), [])

  const warnings = !list.isLoading && (cart.asksForAddress || goneItems.length > 0) && (
    <View style={{ gap: 12, padding: 16, paddingBottom: 0 }}>
      {cart.asksForAddress && <SetUpAddressBanner onClose={cart.closeAddressBanner} />}
      {goneItems.length > 0 && <GoneItemsBanner releases={goneItems} onClose={cart.closeGoneItems} />}
    </View>
  )

  const renderOrder = (order: CartOrder) => {
    const index = list.items.indexOf(order)
    const gap = index > 0 && { borderTopWidth: 16, borderColor: colors.backgroundBackground1 }
    return (
      <View style={[{ padding: 16 }, gap]}>
        <ItemListing
          index={index}
          item={order}
          type={CartItemTypes.CART}
          fromCart
          sellerProfile={sellerProfile}
          onDeletePress={(item) => cart.remove(item, order)}
          onProceedToCheckOut={() => proceed(order)}
        />
      </View>
    )
  }

  return (
    <AuthInteractionGuard>
      <Page title="Cart">
        <PagedList
          list={list}
          keyOf={sellerOf}
          renderItem={renderOrder}
          header={warnings}
          empty={<EmptyCart />}
          canRefresh
          contentContainerStyle={{ paddingBottom: NAVBAR_HEIGHT }}
        />
      </Page>
    </AuthInteractionGuard>
  )
}

const EmptyCart = () => (
  <View style={{ flexGrow: 1, justifyContent: 'center', padding: 24 }}>
    <Text variant="F700S24" accessibilityRole="header" textAlign="center">
      {translate('emptyCart')}
    </Text>
    <Text variant="F400S16" color="textSecondary" lineHeight={22} textAlign="center" paddingVertical="m">
      {translate('emptyCartDescription')}
    </Text>
    <Button
      label={translate('StartShopping')}
      onPress={() => openOnTab(ROUTES.EXPLORE_TAB, ROUTES.SEARCH_PREDICTIVE)}
    />
    <Button
      variant="outline"
      label={translate('ViewyourWantlist')}
      onPress={() => openOnTab(ROUTES.WANTLIST_TAB, ROUTES.WANTLIST_RELEASE)}
    />
  </View>
)
