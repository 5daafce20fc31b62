import type { ReactNode } from 'react'
import { View } from 'react-native'
import { OptionalButton } from '@/components/buttons/OptionalButton'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { useCardFrame } from '@/components/release/useCardFrame'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import type { MarketplaceItem } from '@/state/records'
import { Grades } from './Grades'
import { listingTotal, PriceColumn, type PriceColumnProps } from './PriceColumn'
import { ReleaseLines, type ReleaseFacts } from './ReleaseLines'
import { SellerLine } from './SellerLine'
import { ShipsFrom, type ShipsFromProps } from './ShipsFrom'

type ListingCardProps = {
  item: MarketplaceItem
  /** In place of `openListing(item)`; null when there is nothing to open. */
  onPress?: (() => void) | null
  /** What to show in place of the item's own facts; false where the page has named the release already. */
  release?: ReleaseFacts | false
  price?: Partial<PriceColumnProps>
  shipsFrom?: Omit<ShipsFromProps, 'country'>
  gradesCaption?: string
  showsEmptyGrades?: boolean
  /** The rows below the price, in the page's order: `SellerLine`, `FreeShippingBand`, `WantsFromSeller`. */
  children?: ReactNode
  testID?: string
}

export const openListing = (item: MarketplaceItem) =>
  openScreen(ROUTES.RELEASE_MARKETPLACE_LISTING, { item, release_id: item.release_id })

/** A copy for sale. Without children it ends with its seller. */
export function ListingCard({
  item,
  onPress,
  release,
  price,
  shipsFrom,
  gradesCaption,
  showsEmptyGrades,
  children,
  testID,
}: ListingCardProps) {
  const colors = useThemeColors()
  const frame = useCardFrame()
  const section = { padding: 12, borderBottomWidth: 1, borderColor: colors.borderLight }
  return (
    <View testID={testID} style={[frame, { marginBottom: 12, overflow: 'hidden' }]}>
      <OptionalButton onPress={onPress === undefined ? () => openListing(item) : onPress}>
        {item.shipping_is_blocked && (
          <Text
            variant="F400S12"
            color="textPrimary"
            style={{ padding: 12, backgroundColor: colors.borderLight }}
          >
            {translate('ItemDoesNotShipToUsersLocation')}
          </Text>
        )}
        {release !== false && (
          <View style={section}>
            <ReleaseLines {...factsOf(item)} {...release} hasArrow={onPress !== null} />
          </View>
        )}
        <View style={[section, { flexDirection: 'row', gap: 12 }]}>
          <Grades
            media={item.condition}
            sleeve={item.sleeve_condition}
            caption={gradesCaption}
            showsEmpty={showsEmptyGrades}
          />
          <PriceColumn
            price={item.item_price?.formatted}
            shipping={item.shipping_price ?? {}}
            total={listingTotal(item)}
            {...price}
          >
            <ShipsFrom country={item.ships_from} align="right" {...shipsFrom} />
          </PriceColumn>
        </View>
      </OptionalButton>
      <View style={{ paddingHorizontal: 12 }}>
        {children === undefined ? <SellerLine seller={item.seller} /> : children}
      </View>
    </View>
  )
}

/** The search and the wanted items for sale name the same facts differently. */
const factsOf = ({ release, ...item }: MarketplaceItem): ReleaseFacts => ({
  thumbnail: item.thumbnail,
  title: item.title_sort ?? release?.title,
  artist: item.artist_sort ?? release?.artist,
  format: item.m_format?.join(', ') ?? release?.format,
  year: item.year ?? release?.year,
  country: item.release_country ?? release?.country,
  label: item.label_real ?? release?.label,
  catalog_number: item.catno_real ?? release?.catno,
})
