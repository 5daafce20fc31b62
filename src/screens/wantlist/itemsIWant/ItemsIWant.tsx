import { useRef } from 'react'
import { View } from 'react-native'
import { FacetSheet } from '@/components/filters/FacetSheet'
import { PillBar } from '@/components/filters/PillBar'
import { itemsIWantSortByValue, userContributionSortOrder } from '@/components/filters/sortOptions'
import { SortSheet } from '@/components/filters/SortSheet'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { CommonCountHeader } from '@/components/lists/CommonCountHeader'
import { CommonEmptyState } from '@/components/lists/CommonEmptyState'
import { PagedList } from '@/components/lists/PagedList'
import { Page } from '@/components/loading/Page'
import { Text } from '@/components/primitives/Text'
import { AuthInteractionGuard } from '@/components/routing/AuthInteractionGuard'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { translate } from '@/i18n/translate'
import type { MarketplaceItem } from '@/state/records'
import { counted } from '@/utils/counted'
import { useItemsIWant } from './useItemsIWant'
import { WantedListing } from './WantedListing'

/** What other users offer of the releases on the wantlist. */
export function ItemsIWant() {
  const userName = useSignedInName()
  return (
    <AuthInteractionGuard>
      <Page hasCart>{userName && <Listings key={userName} />}</Page>
    </AuthInteractionGuard>
  )
}

const keyOf = ({ id }: MarketplaceItem) => id

function Listings() {
  const { list, marks, sortName, facets, selectedItemsData, ...actions } = useItemsIWant()
  const filterSheet = useRef<SheetHandle>(null)
  const sortSheet = useRef<SheetHandle>(null)
  const count = selectedItemsData.size
  const filterText = translate('Filters') + (count > 0 ? `(${count})` : '')
  // Each pill's own text follows, or a screen reader could not tell the two apart.
  const applied = `${count} ${translate('FiltersApplyCountButton')}`

  const header = (
    <View style={{ gap: 12, paddingVertical: 12 }}>
      <Text variant="F700S32" accessibilityRole="header">
        {translate('ItemsWant')}
      </Text>
      <PillBar
        filter={{
          text: filterText,
          label: `${applied}, ${filterText}`,
          onPress: () => filterSheet.current?.open(),
        }}
        sort={{ name: sortName, label: `${applied}, ${sortName}`, onPress: () => sortSheet.current?.open() }}
      />
      {!list.isLoading && (!list.hasFailed || list.items.length > 0) && (
        <CommonCountHeader header={counted(list.total ?? 0, 'item')} />
      )}
    </View>
  )

  return (
    <>
      <PagedList
        list={list}
        keyOf={keyOf}
        renderItem={(item) => <WantedListing item={item} />}
        header={header}
        // With a filter, the list's own text says that nothing was found.
        empty={
          count > 0 ? undefined : (
            <View style={{ marginHorizontal: -16 }}>
              <CommonEmptyState
                title="Nothing for sale yet"
                description="Releases from your Wantlist will appear here when they are for sale."
              />
            </View>
          )
        }
        onEndReachedThreshold={1}
        contentContainerStyle={{ paddingHorizontal: 16 }}
      />
      <FacetSheet
        ref={filterSheet}
        facets={facets}
        selectedItemsData={selectedItemsData}
        isLoading={list.isLoading}
        onApply={(_, keys) => actions.applyFilters(keys)}
        onClear={actions.clearFilters}
      />
      <SortSheet
        ref={sortSheet}
        sortBy={itemsIWantSortByValue}
        sortOrder={userContributionSortOrder}
        applied={marks}
        onTap={actions.mark}
        onApply={actions.applySort}
      />
    </>
  )
}
