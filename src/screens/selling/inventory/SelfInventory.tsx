import { useEffect, useRef } from 'react'
import { View } from 'react-native'
import { IconButton } from '@/components/buttons/IconButton'
import { PillBar } from '@/components/filters/PillBar'
import { optionName, userContributionSortOrder } from '@/components/filters/sortOptions'
import { SortSheet } from '@/components/filters/SortSheet'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { CommonCountHeader } from '@/components/lists/CommonCountHeader'
import { PagedList } from '@/components/lists/PagedList'
import { useAction } from '@/components/hooks/useAction'
import { useOpenedRecord } from '@/components/lists/useOpenedRecord'
import { restPage } from '@/components/loading/listPages'
import { Loader } from '@/components/loading/Loader'
import { useListCriteria } from '@/components/loading/useListCriteria'
import { usePagedList } from '@/components/loading/usePagedList'
import { NoMatch, NothingYet } from '@/components/marketplace/sellerEmptyStates'
import { openScreen, useRouteParams } from '@/components/routing/navigate'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { InventoryIcon, PlusThinIcon } from '@/icons'
import { clearSelfInventory, getSelfInventory } from '@/state/actions/inventory'
import { useAppDispatch } from '@/state/hooks'
import type { Identifier, Listing } from '@/state/records'
import { ownListing } from '@/state/slices/selling'
import { counted } from '@/utils/counted'
import { StatusFilterSheet } from '../StatusFilterSheet'
import { AddListingSheet } from './AddListingSheet'
import { InventoryCard } from './InventoryCard'

const statuses = ['All', 'For Sale', 'Sold', 'Pending', 'Draft', 'Expired', 'Violation', 'Suspended']

const sortOrders = [...userContributionSortOrder].reverse()
const sortFields = [
  { name: 'Date listed', value: 'listed' },
  { name: 'Artist', value: 'artist' },
  { name: 'Title', value: 'item' },
  { name: 'Price', value: 'price' },
  { name: 'Label', value: 'label' },
  { name: 'Catalog number', value: 'catno' },
].map((field, place) => ({ ...field, id: place + 1, isSelected: place === 0 }))

const PAGE = 20

const keyOf = ({ id }: Listing) => id

function openListing(id: Identifier) {
  void logEvent(AnalyticsGeneralEventKey.INVENTORY_CLICK_ITEM, { item_id: id })
  openScreen(ROUTES.SELF_INVENTORY_DETAILS, { item_id: Number(id) })
}

const logFilter = (status: string) =>
  void logEvent(AnalyticsGeneralEventKey.INVENTORY_FILTER, { content: encodeURIComponent(status) })

const logSort = ({ by, order }: { by: string; order: string }) =>
  void logEvent(AnalyticsGeneralEventKey.INVENTORY_SORT, {
    sort_by: optionName(sortFields, by),
    sort_order: optionName(sortOrders, order),
  })

/** The seller's own listings, of every status. */
export function SelfInventory() {
  const itemId = useRouteParams(ROUTES.SELF_INVENTORY)?.itemId
  const seller = useSignedInName()
  const colors = useThemeColors()
  const dispatch = useAppDispatch()
  const filterSheet = useRef<SheetHandle>(null)
  const sortSheet = useRef<SheetHandle>(null)
  const addSheet = useRef<SheetHandle>(null)

  const { criteria, query, ask } = useListCriteria({ status: 'All', by: 'listed', order: 'desc' })
  const { status, by, order } = criteria
  const apply = (change: Partial<typeof criteria>) => {
    dispatch(clearSelfInventory())
    ask(change)
  }

  const isFiltered = status !== 'All'
  const list = usePagedList(seller ? `${seller} ${query}` : null, async (nextPage?: string, rows = 0) => {
    const per_page = Math.max(PAGE, rows)
    const asked = { seller, status, sort: by, sort_order: order, per_page, nextPage }
    const page = await dispatch(getSelfInventory(asked))
    return restPage(page?.listings, page?.pagination)
  })
  const renewOnReturn = useWhenChanged('inventory', list.renew)
  useOpenedRecord(ownListing.load.success, list, renewOnReturn)
  useAction(ownListing.remove.success, ({ item_id }) =>
    list.change((listings) => listings.filter(({ id }) => id !== item_id)),
  )

  useEffect(() => {
    if (itemId) openListing(itemId)
  }, [itemId])

  const count = list.items.length
  const header = (count > 0 || isFiltered) && (
    <View style={{ gap: 12, paddingVertical: 12 }}>
      <PillBar
        filter={{ count: isFiltered ? 1 : 0, onPress: () => filterSheet.current?.open() }}
        sort={{ name: optionName(sortFields, by), order, onPress: () => sortSheet.current?.open() }}
      />
      {count > 0 && <CommonCountHeader header={counted(list.total ?? count, 'item')} />}
    </View>
  )
  const add = { accessibilityLabel: 'Add to inventory', onPress: () => addSheet.current?.open() }
  const nothingYet = (
    <NothingYet
      icon={<InventoryIcon color={colors.textPrimary} />}
      title={translate('NoItemsInVentory')}
      description={translate('ListShipSell')}
      button={{ label: '+ Add to Inventory', ...add }}
    />
  )

  return (
    <View style={{ flex: 1, backgroundColor: colors.backgroundDefault }}>
      {list.isLoading ? (
        <Loader />
      ) : (
        <PagedList
          list={{ ...list, refresh: async () => apply({}) }}
          keyOf={keyOf}
          renderItem={(item) => <InventoryCard item={item} onPress={() => openListing(item.id)} />}
          gap={12}
          canRefresh
          header={header}
          empty={isFiltered ? <NoMatch /> : nothingYet}
          // The last card can be scrolled clear of the floating button.
          contentContainerStyle={{ paddingHorizontal: 16, paddingBottom: 76 }}
        />
      )}
      {count > 0 && (
        <IconButton
          label="Add to Inventory"
          onPress={add.onPress}
          style={[floating, { backgroundColor: colors.textPrimary }]}
        >
          <PlusThinIcon width={28} height={28} color={colors.white} />
        </IconButton>
      )}
      <StatusFilterSheet
        ref={filterSheet}
        title={translate('Filter')}
        statuses={statuses}
        applied={status}
        onTap={logFilter}
        onCancel={() => logFilter(status)}
        onApply={(status) => apply({ status })}
      />
      <SortSheet
        ref={sortSheet}
        sortBy={sortFields}
        sortOrder={sortOrders}
        applied={{ by, order }}
        onTap={(mark) => logSort({ by, order, ...mark })}
        onCancel={() => {
          // One event for the order and one for the field, which are both marked again.
          logSort(criteria)
          logSort(criteria)
        }}
        onApply={apply}
      />
      <AddListingSheet sheet={addSheet} />
    </View>
  )
}

const floating = {
  position: 'absolute',
  right: 16,
  bottom: 16,
  width: 56,
  height: 56,
  borderRadius: 28,
} as const
