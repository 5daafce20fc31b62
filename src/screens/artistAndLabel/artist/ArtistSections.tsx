import { View } from 'react-native'
import { TextLink } from '@/components/buttons/TextLink'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { openListing } from '@/components/marketplace/ListingCard'
import { Text } from '@/components/primitives/Text'
import { SectionBox, useTopBorder, WhenLoaded } from '@/components/release/SectionBox'
import { UserListRow } from '@/components/release/UserListRow'
import { openScreen } from '@/components/routing/navigate'
import { openCopiesForSale } from '@/components/routing/openPage'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { TagIcon } from '@/icons'
import type { ArtistRecord, MarketplaceItem } from '@/state/records'
import { seeAll } from '@/utils/counted'
import { nodesOf } from '@/utils/nodesOf'
import { AppearsOn } from '../shared/AppearsOn'
import { ForSaleRow } from '../shared/ForSaleRow'
import type { LatestForSale } from '../shared/latestForSale'
import { useDebouncedOpen } from '../shared/useDebouncedOpen'
import type { ArtistPage } from './useArtistPage'

export function ArtistForSale({ artist, items, totalItems }: LatestForSale & { artist: ArtistRecord }) {
  const colors = useThemeColors()
  const open = useDebouncedOpen((item: MarketplaceItem) => {
    void logEvent(AnalyticsGeneralEventKey.ARTIST_RELEASES_CLICK_FOR_SALE, { item_id: item.id })
    openListing(item)
  })
  const handleViewAllMarketPlaces = useDebouncedOpen(() => openCopiesForSale(artist, 'artist'))

  return (
    <SectionBox title={translate('LatestForSale')}>
      {totalItems > 0 ? (
        <View style={{ padding: 12, paddingBottom: 8 }}>
          {items.map((item) => (
            <ForSaleRow
              key={item.id}
              item={item}
              shipsFrom={{ caption: 'Shipsfrom' }}
              onPress={() => open(item)}
            />
          ))}
          <TextLink label={seeAll(totalItems, 'for sale')} onPress={handleViewAllMarketPlaces} />
        </View>
      ) : (
        <View style={{ alignItems: 'center', gap: 12, padding: 24 }}>
          <View style={{ padding: 8, borderRadius: 16, backgroundColor: colors.borderLight }}>
            <TagIcon width={16} height={16} color={colors.textPrimary} />
          </View>
          <Text variant="F400P14lh20" textAlign="center">
            No items with this artist currently for sale
          </Text>
        </View>
      )}
    </SectionBox>
  )
}

export function ArtistLists({ artist, lists }: { artist: ArtistRecord; lists: ArtistPage['lists'] }) {
  const topBorder = useTopBorder()
  const nodes = nodesOf(lists.data)
  const totalCount = lists.data?.totalCount
  const openAll = useDebouncedOpen(() =>
    openScreen(ROUTES.RELEASE_LISTS, { albumID: artist.id, albumName: artist.name, type: 'artist' }),
  )
  if (totalCount === 0) return null
  return (
    <SectionBox title={translate('Lists')}>
      <WhenLoaded part={{ ...lists, isLoading: false }}>
        <AppearsOn count={totalCount} style={{ padding: 12, textAlign: 'center' }} />
        {nodes.map((node) => (
          <UserListRow key={node.vellomiId} list={node} style={{ paddingHorizontal: 12 }} />
        ))}
        {nodes.length > 0 && (
          <TextLink label={seeAll(totalCount ?? 0, 'lists')} onPress={openAll} style={topBorder} />
        )}
      </WhenLoaded>
    </SectionBox>
  )
}
