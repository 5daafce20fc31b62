import { View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { Grades } from '@/components/marketplace/Grades'
import { PriceColumn } from '@/components/marketplace/PriceColumn'
import { ReleaseLines } from '@/components/marketplace/ReleaseLines'
import { sentenceProps } from '@/components/primitives/accessibilityProps'
import { Text } from '@/components/primitives/Text'
import { useCardFrame } from '@/components/release/useCardFrame'
import { Images } from '@/constants/images'
import type { Listing } from '@/state/records'
import { ratingsText } from '@/utils/ratingsText'
import { namedSeller } from './listingTexts'

/** The copy for which an offer is made, and its seller. */
export function OfferedCopy({ listing }: { listing: Listing }) {
  const { original_price } = listing
  const seller = namedSeller(listing)
  const colors = useThemeColors()
  const below = { padding: 12, borderTopWidth: 1, borderColor: colors.borderLight }
  const listed = original_price?.formatted
  const converted = original_price?.converted?.formatted
  return (
    <View accessible style={useCardFrame()}>
      <View style={{ padding: 12 }}>
        <ReleaseLines {...listing.release} showsFormatLabel={false} />
      </View>
      <View style={[below, { flexDirection: 'row', gap: 12 }]}>
        <Grades media={listing.condition} sleeve={listing.sleeve_condition} showsEmpty />
        <PriceColumn price={converted || listed}>
          {/* The offer is made in the seller's currency and must stay below this amount. */}
          {!!converted && !!listed && converted !== listed && (
            <Text variant="textSecondarySmall" textAlign="right">
              Listed at {listed}
            </Text>
          )}
        </PriceColumn>
      </View>
      {seller && (
        <View style={[below, { gap: 6 }]}>
          <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
            <CommonImage
              source={seller.avatar_url}
              defaultSource={Images.common_user}
              resizeMode="cover"
              style={{ width: 20, height: 20, borderRadius: 10 }}
            />
            <Text variant="F400S12" color="textPrimary" flexShrink={1}>
              {seller.username}{' '}
              {seller.stats && (
                <Text variant="F700S12" color="textPrimary">
                  {ratingsText(seller.stats.rating, seller.stats.total)}
                </Text>
              )}
            </Text>
          </View>
          {!!seller.shipping && (
            <Text
              variant="textSecondarySmall"
              numberOfLines={2}
              {...sentenceProps(seller.shipping.split(/\r?\n/, 2).join(''))}
            >
              {seller.shipping}
            </Text>
          )}
        </View>
      )}
    </View>
  )
}
