import { useRef } from 'react'
import { Pressable, View } from 'react-native'
import { PillButton } from '@/components/buttons/PillButton'
import { ListControls } from '@/components/filters/ListControls'
import { PillBar } from '@/components/filters/PillBar'
import { userContributionSortOrder } from '@/components/filters/sortOptions'
import { SortSheet } from '@/components/filters/SortSheet'
import { SearchInput } from '@/components/forms/SearchInput'
import { useOrientation } from '@/components/hooks/useOrientation'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { CommonImage } from '@/components/images/CommonImage'
import { CommonCountHeader } from '@/components/lists/CommonCountHeader'
import { PagedList } from '@/components/lists/PagedList'
import { Page } from '@/components/loading/Page'
import { Text } from '@/components/primitives/Text'
import { AuthInteractionGuard } from '@/components/routing/AuthInteractionGuard'
import { openScreen, useRouteParams } from '@/components/routing/navigate'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { DefaultProfileIcon } from '@/icons'
import type { StorefrontSeller } from '@/state/records'
import { counted } from '@/utils/counted'
import { formatCount } from '@/utils/formatCount'
import { itemsForSale } from '../itemsForSale'
import { InventorySectionList } from './InventorySectionList'
import { WantedRow } from './storefrontRows'
import { sortByOf, sortByOptions, useStorefront } from './useStorefront'

/** Another user's items for sale. */
export function SellerInventory() {
  const params = useRouteParams(ROUTES.SELLER_INVENTORY)
  const storefront = useStorefront(params.seller, params.filterApplied ?? false)
  const { seller, listings, wanted, showsWanted, sort } = storefront
  useWhenChanged('market', listings.renew)
  useWhenChanged(['market', 'wants'], wanted.renew)
  const sortSheet = useRef<SheetHandle>(null)
  const sides = { paddingHorizontal: useOrientation() === 'LANDSCAPE' ? 56 : 16 }

  const { total, about } = showsWanted ? wanted : listings
  // The rows of a new search or sort start at the top.
  const listKey = JSON.stringify(about?.query)
  const listProps = {
    contentContainerStyle: sides,
    keyboardDismissMode: 'on-drag' as const,
    header: (
      <View style={{ gap: 12, paddingTop: 4, paddingBottom: 12 }}>
        <FreeShipping seller={seller} />
        {total !== undefined && <CommonCountHeader header={itemsForSale(total)} />}
      </View>
    ),
  }

  return (
    <AuthInteractionGuard>
      <Page hasCart title={translate('ItemsForSale')}>
        <View style={[sides, { gap: 8, paddingVertical: 8 }]}>
          <RenderHeader seller={seller} />
          <ListControls style={{ gap: 8 }}>
            <SearchInput
              value={storefront.text}
              placeholder={translate('SearchInventory')}
              accessibilityLabel={translate('SearchInventory')}
              onChangeText={storefront.changeText}
              clearSearchString={() => storefront.changeText('')}
            />
            <PillBar
              sort={{
                name: sortByOf(sort)?.name ?? '',
                order: sort.order,
                onPress: () => sortSheet.current?.open(),
              }}
            >
              <ViewPill count={wanted.total} isOn={showsWanted} onPress={storefront.toggleView} />
            </PillBar>
          </ListControls>
        </View>
        {showsWanted ? (
          <PagedList
            key={listKey}
            {...listProps}
            list={wanted}
            keyOf={({ id }) => id}
            renderItem={(item) => <WantedRow item={item} />}
          />
        ) : (
          <InventorySectionList
            key={listKey}
            {...listProps}
            list={listings}
            isByDate={listings.about?.query.by === 'listed'}
          />
        )}
        <SortSheet
          ref={sortSheet}
          sortBy={sortByOptions}
          sortOrder={userContributionSortOrder}
          applied={sort}
          onApply={storefront.applySort}
        />
      </Page>
    </AuthInteractionGuard>
  )
}

function RenderHeader({ seller }: { seller: StorefrontSeller }) {
  const colors = useThemeColors()
  const rating = seller.stats?.rating ?? seller.seller_rating
  const count = seller.stats?.total ?? seller.seller_num_ratings
  return (
    <Pressable
      role="button"
      onPress={() => openScreen(ROUTES.PUBLIC_PROFILE, { userName: seller.username })}
      style={{ flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44 }}
    >
      {seller.avatar_url ? (
        <CommonImage
          source={seller.avatar_url}
          defaultSource={Images.common_user}
          resizeMode="cover"
          style={{ width: 36, height: 36, borderRadius: 18 }}
        />
      ) : (
        <DefaultProfileIcon width={36} height={36} color={colors.textPrimary} />
      )}
      <View style={{ flex: 1, gap: 2 }}>
        <Text variant="F700S16">{seller.username}</Text>
        {typeof count === 'number' && (
          <Text variant="textSecondarySmall">{`${rating ?? 0}% (${counted(count, 'rating')})`}</Text>
        )}
      </View>
    </Pressable>
  )
}

function ViewPill({ count, isOn, onPress }: { count?: number; isOn: boolean; onPress: () => void }) {
  const colors = useThemeColors()
  const text = `${count === undefined ? 'Items' : formatCount(count)} in my Wantlist`
  const isInverted = isOn && count !== 0
  return (
    <PillButton
      text={text}
      accessibilityLabel={text}
      accessibilityState={{ selected: isOn }}
      disabled={count === 0}
      onPress={onPress}
      style={[
        { minHeight: 36, marginHorizontal: 0 },
        isInverted && { backgroundColor: colors.textPrimary },
        count === 0 && { backgroundColor: 'transparent' },
      ]}
      textStyle={isInverted && { color: colors.textPrimaryInverse }}
    />
  )
}

function FreeShipping({ seller: { free_shipping_status: offer } }: { seller: StorefrontSeller }) {
  const colors = useThemeColors()
  if (!offer?.free_shipping) return null
  return (
    <Text
      variant="F700S14"
      color="lockedBlack"
      textAlign="center"
      style={{ padding: 10, borderRadius: 4, backgroundColor: colors.blueE9EEFB }}
    >
      {offer.free_shipping_description}
    </Text>
  )
}
