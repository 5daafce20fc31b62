import { Pressable, View } from 'react-native'
import { StarRating } from '@/components/forms/StarRating'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { openScreen } from '@/components/routing/navigate'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import type { Listing } from '@/state/records'
import { counted } from '@/utils/counted'
import { namedSeller } from './listingTexts'

/** The seller of a listing. A tap opens the seller's profile. */
export function MusicSellerListingDetails({ listingItem, index }: { listingItem: Listing; index?: number }) {
  const { ships_from } = listingItem
  const seller = namedSeller(listingItem)
  if (!seller) return null
  const { stats } = seller
  const open = () => {
    void logEvent(AnalyticsGeneralEventKey.LISTING_CLICK_SELLER, { seller })
    openScreen(ROUTES.PUBLIC_PROFILE, { userName: seller.username })
  }
  return (
    <Pressable
      role="button"
      testID={index === undefined ? 'seller-listing' : `seller-listing-${index}`}
      onPress={open}
      style={{ flexDirection: 'row', gap: 12, paddingBottom: 16 }}
    >
      <CommonImage
        source={seller.avatar_url}
        defaultSource={Images.common_user}
        resizeMode="cover"
        style={{ width: 32, height: 32, borderRadius: 16 }}
      />
      <View style={{ flex: 1, gap: 4 }}>
        <Text variant="F500S14" fontWeight="600" textTransform="uppercase">
          {seller.username}
        </Text>
        {!!stats?.total && !!Number(stats.rating) && (
          <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 4 }}>
            <StarRating
              readOnly
              rating={stats.stars}
              maxStars={5}
              starSize={14}
              fullStar={Images.star}
              emptyStar={Images.starEmpty}
              halfStar={Images.halfStar}
            />
            <Text variant="F400S14" color="textSecondary">
              <Text variant="F700S14">{stats.rating}%</Text> {counted(stats.total, 'rating')}
            </Text>
          </View>
        )}
        {!!ships_from && (
          <Text variant="F400S14" color="textSecondary">
            {translate('ShipsFrom')}:{' '}
            <Text variant="F400S14" color="textPrimary">
              {ships_from}
            </Text>
          </Text>
        )}
      </View>
    </Pressable>
  )
}
