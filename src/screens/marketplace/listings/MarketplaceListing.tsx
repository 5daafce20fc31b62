import { useRef, useState } from 'react'
import { View } from 'react-native'
import { ReportButton } from '@/components/buttons/ReportButton'
import { toggleKey, type Selection } from '@/components/filters/facetSelection'
import { FilterSheet } from '@/components/filters/keyed/FilterSheet'
import { PillBar } from '@/components/filters/PillBar'
import { optionName, userContributionSortOrder } from '@/components/filters/sortOptions'
import { SortSheet } from '@/components/filters/SortSheet'
import { useIsCramped } from '@/components/hooks/useIsCramped'
import { useOnReturn } from '@/components/hooks/useOnReturn'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonCountHeader } from '@/components/lists/CommonCountHeader'
import { PagedList } from '@/components/lists/PagedList'
import { Loader } from '@/components/loading/Loader'
import { Page } from '@/components/loading/Page'
import { useLoaded } from '@/components/loading/useLoaded'
import { BuyingSafety } from '@/components/marketplace/BuyingSafety'
import { Text } from '@/components/primitives/Text'
import { AuthInteractionGuard } from '@/components/routing/AuthInteractionGuard'
import { useRouteParams } from '@/components/routing/navigate'
import { ReportReleaseButtonClickHandler } from '@/components/routing/ReportReleaseButtonClickHandler'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { ExclamationIcon } from '@/icons'
import { getServiceRecord } from '@/state/api/releaseRequests'
import { formatReleaseDeepLink } from '@/utils/formatReleaseDeepLink'
import { itemsForSale } from '../itemsForSale'
import { CopyRow } from './CopyRow'
import { EntityCard, type EntityRecord } from './EntityCard'
import { entityOf, useCopiesSearch, type Entity } from './useCopiesSearch'

const sortBy = [
  { id: 1, name: 'Date listed', value: 'posted', isSelected: true },
  { id: 2, name: 'Condition', value: 'condition', isSelected: false },
  { id: 3, name: 'Price', value: 'price', isSelected: false },
]

/** Every copy for sale of a release, master, label or artist. */
export function MarketplaceListing() {
  const { type, albumID, resource_url } = useRouteParams(ROUTES.MARKETPLACE_LISTING)
  const entity = entityOf(type, albumID)
  return (
    <AuthInteractionGuard>
      <Page hasCart title="Shop all releases">
        {entity ? (
          <Copies key={`${type} ${entity.id}`} entity={entity} recordAddress={resource_url} />
        ) : (
          <Text variant="F400S16" color="textSecondary" textAlign="center" padding="l">
            Sorry, no items found.
          </Text>
        )}
      </Page>
    </AuthInteractionGuard>
  )
}

function Copies({ entity, recordAddress }: { entity: Entity; recordAddress: string }) {
  const { list, facets, filters, sort, query, apply, isOpening, withheld } = useCopiesSearch(entity)
  const record = useLoaded(recordAddress, async () =>
    getServiceRecord<EntityRecord>(formatReleaseDeepLink(recordAddress)),
  )
  const isCramped = useIsCramped()
  const filterSheet = useRef<SheetHandle>(null)
  const sortSheet = useRef<SheetHandle>(null)
  // Kept here, since a row is used again for another copy.
  const [unfolded, setUnfolded] = useState<Selection>(new Set())
  // Ticks that were not applied are forgotten once the screen has been left.
  const [visit, setVisit] = useState(0)
  useOnReturn(() => setVisit(visit + 1))
  useWhenChanged(['market', 'wants'], list.renew)

  if (isOpening || record.isLoading) return <Loader />

  const isOfRelease = entity.requestIdParams === 'release_id'
  const clearFilters = () => apply({ filters: new Set() })
  const card = <EntityCard type={entity.requestIdParams} record={record.data} />
  const footer = (
    <View style={{ gap: 12 }}>
      {withheld > 0 && <Withheld count={withheld} />}
      <BuyingSafety />
      {isOfRelease && (
        <View style={{ marginHorizontal: -16 }}>
          <ReportButton
            label={translate('Reportitem')}
            onPress={() => ReportReleaseButtonClickHandler(entity.id)}
          />
        </View>
      )}
    </View>
  )

  return (
    <>
      {!isCramped && <View style={{ paddingHorizontal: 16 }}>{card}</View>}
      <PillBar
        style={{ paddingHorizontal: 16, paddingVertical: 8 }}
        filter={{ count: filters.size, onPress: () => filterSheet.current?.open(), onClear: clearFilters }}
        sort={{
          name: optionName(sortBy, sort.by),
          order: sort.order,
          onPress: () => sortSheet.current?.open(),
        }}
      />
      <PagedList
        key={query}
        list={list}
        keyOf={({ id }) => id}
        canRefresh
        onEndReachedThreshold={1}
        contentContainerStyle={{ paddingHorizontal: 16 }}
        header={
          <>
            {isCramped && card}
            {list.total !== undefined && (
              <CommonCountHeader
                header={itemsForSale(list.total)}
                wrapperStyle={{ paddingTop: 4, paddingBottom: 12 }}
              />
            )}
          </>
        }
        renderItem={(item) => (
          <CopyRow
            item={item}
            showsRelease={!isOfRelease}
            unfolded={unfolded}
            onToggle={(key) => setUnfolded((now) => toggleKey(now, key))}
          />
        )}
        footer={footer}
        empty={footer}
      />
      <FilterSheet
        key={`visit ${visit}`}
        ref={filterSheet}
        filterOptions={facets}
        allowSingleSelectionPerCategory
        appliedSelectedItems={filters}
        onApply={(ticked) => apply({ filters: ticked })}
        onChipRemove={(ticked) => apply({ filters: ticked })}
        onClear={clearFilters}
      />
      <SortSheet
        ref={sortSheet}
        sortBy={sortBy}
        sortOrder={userContributionSortOrder}
        applied={sort}
        onApply={(chosen) => apply({ sort: chosen })}
      />
    </>
  )
}

function Withheld({ count }: { count: number }) {
  const colors = useThemeColors()
  const words =
    count === 1 ? (['item', 'DontShipYourLocation'] as const) : (['Items', 'ShipYourLocation'] as const)
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        paddingHorizontal: 16,
        paddingVertical: 4,
      }}
    >
      <ExclamationIcon width={20} height={20} color={colors.textPrimary} />
      <Text variant="F400P14lh20" flex={1}>
        {[count, ...words.map((word) => translate(word))].join(' ')}
      </Text>
    </View>
  )
}
