import { Pressable, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { useCardFrame } from '@/components/release/useCardFrame'
import { openScreen } from '@/components/routing/navigate'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import type { Listing, MarketplaceItem, Price } from '@/state/records'
import { joined } from '@/utils/joined'

export function ListingRow({ listing }: { listing: Listing }) {
  // The service leaves out a release that has been removed.
  const release: Listing['release'] | undefined = listing.release
  return (
    <Row
      copy={listing}
      thumbnail={release?.thumbnail}
      price={listing.original_price}
      testID={`inventory-${release ? 'release' : 'wantlist'}-item-${listing.id}`}
      onPress={() =>
        openScreen(ROUTES.RELEASE_MARKETPLACE_LISTING, { item: listing, release_id: release?.id })
      }
    />
  )
}

export const WantedRow = ({ item }: { item: MarketplaceItem }) => (
  <Row
    copy={item}
    thumbnail={item.thumbnail}
    price={item.item_price}
    testID={`inventory-wantlist-item-${item.id}`}
    onPress={() => openScreen(ROUTES.RELEASE_MARKETPLACE_LISTING, { item })}
  />
)

type RowProps = {
  copy: Listing | MarketplaceItem
  thumbnail?: string
  price?: Price
  testID: string
  onPress: () => void
}

function Row({ copy, thumbnail, price, ...button }: RowProps) {
  const { release } = copy
  const colors = useThemeColors()
  const frame = useCardFrame()
  return (
    <Pressable
      role="button"
      {...button}
      style={[frame, { flexDirection: 'row', gap: 12, padding: 10, marginBottom: 12 }]}
    >
      <CommonImage
        source={thumbnail}
        defaultSource={Images.DefaultLabel}
        resizeMode="cover"
        style={{ width: 100, height: 100, borderRadius: 4 }}
      />
      <View style={{ flex: 1, gap: 2 }}>
        <Text
          variant="F400S10"
          color="textSecondary"
          textTransform="uppercase"
          letterSpacing={1}
          numberOfLines={1}
        >
          {release?.format}
        </Text>
        <Text variant="F700S14" numberOfLines={1}>
          {release?.title}
        </Text>
        <Text variant="F400S12" color="textPrimary" numberOfLines={1}>
          {release?.artist}
        </Text>
        <Text variant="textSecondarySmall">
          {joined(
            ' • ',
            Number(release?.year) > 0 && `${release?.year} Edition`,
            copy.ships_from && `${translate('Shipsfrom')} ${copy.ships_from}`,
          )}
        </Text>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 4 }}>
          <Grade grade={copy.condition} markerRadius={4} />
          <View style={{ width: 1, height: 12, marginHorizontal: 2, backgroundColor: colors.borderMedium }} />
          <Grade grade={copy.sleeve_condition} markerRadius={0} />
        </View>
        <Text variant="F500S20" fontWeight="700" color="textPrimary">
          {price?.converted?.formatted || price?.formatted}
        </Text>
      </View>
    </Pressable>
  )
}

/** A round marker stands for the media, a square one for the sleeve. */
function Grade({ grade, markerRadius }: { grade?: string; markerRadius: number }) {
  const colors = useThemeColors()
  return (
    <>
      <View
        style={{ width: 8, height: 8, borderRadius: markerRadius, backgroundColor: colors.textSecondary }}
      />
      <Text variant="textSecondarySmall" numberOfLines={1} flexShrink={1}>
        {grade}
      </Text>
    </>
  )
}
