import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { useCartItemCount } from '@/components/hooks/useCartItemCount'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { warning } from '@/components/notices/noticeColors'
import { Text } from '@/components/primitives/Text'
import { isUncovered } from '@/components/routing/layers'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { endLuciqFlow, LuciqFlow } from '@/core/luciqFlow'
import { translate } from '@/i18n/translate'
import { WarningIcon } from '@/icons'
import { addToCartMusicItem } from '@/state/actions/cart'
import { useAppDispatch } from '@/state/hooks'
import type { Listing } from '@/state/records'
import { SuspensionDialog } from './listingDialogs'

type BuyingBlockProps = {
  listing: Listing
  isFromWantlist?: boolean
  onAdded: () => void
  onOffer: () => void
}

/** The cart button and the offer button, or why there are none. */
export function BuyingBlock({ listing, isFromWantlist, onAdded, onOffer }: BuyingBlockProps) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const refreshCartCount = useCartItemCount()
  const [isSuspended, setSuspended] = useState(false)

  const [toCart, isAdding] = useOneAtATime(async () => {
    reportCartTap(listing, isFromWantlist)
    if (listing.in_cart) return openScreen(ROUTES.CART_LANDING)

    const result = await dispatch(addToCartMusicItem({ id: listing.id }))
    if (result === 'accountSuspended') setSuspended(true)
    if (result !== 'success') return
    onAdded()
    // The cart counts its items itself when it opens.
    refreshCartCount().catch(() => {})
    // After a slow reply the user may be on another page, or writing an offer.
    if (navigation.isFocused() && isUncovered()) openScreen(ROUTES.CART_LANDING)
  })

  if (listing.shipping_is_blocked) return <DoesNotShip />
  return (
    <View style={{ gap: 8 }}>
      <Button
        label={translate(listing.in_cart ? 'ViewInCart' : 'AddToCartCart')}
        loading={isAdding}
        marginVertical="zero"
        onPress={() => toCart()}
      />
      {(listing.offer_submitted || listing.allow_offers) && (
        <View style={listing.offer_submitted && { opacity: 0.5 }}>
          <Button
            variant="outline"
            label={translate(listing.offer_submitted ? 'OfferSubmitted' : 'MakeAnOffer')}
            disable={listing.offer_submitted}
            marginVertical="zero"
            backgroundColor="backgroundDefault"
            textProps={{ color: 'textPrimary' }}
            onPress={onOffer}
          />
        </View>
      )}
      <SuspensionDialog isOpen={isSuspended} onClose={() => setSuspended(false)} />
    </View>
  )
}

function reportCartTap({ id: item_id, price, ...listing }: Listing, isFromWantlist?: boolean) {
  void logEvent(AnalyticsGeneralEventKey.LISTING_CLICK_ADD_CART, { item_id })
  void logEvent(AnalyticsGeneralEventKey.ADD_TO_CART, {
    item_id,
    price: price?.value,
    currency: price?.currency,
    sleeve_condition: listing.sleeve_condition,
    media_condition: listing.condition,
    shipping: listing.ships_from,
  })
  if (isFromWantlist) endLuciqFlow(LuciqFlow.WantlistToItemAdded)
  endLuciqFlow(LuciqFlow.ItemDetailsToAddCart)
  endLuciqFlow(LuciqFlow.SearchToItemDetails)
}

const DoesNotShip = () => (
  <View
    style={{
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      padding: 16,
      borderRadius: 8,
      backgroundColor: warning.ground,
    }}
  >
    <WarningIcon width={24} height={24} />
    <Text variant="F500S14" flex={1} style={{ color: warning.ink }}>
      {translate('ItemDoesNotShipToUsersLocation')}
    </Text>
  </View>
)
