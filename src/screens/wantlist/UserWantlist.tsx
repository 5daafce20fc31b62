import { useIsFocused } from '@react-navigation/native'
import { useRef } from 'react'
import { View } from 'react-native'
import { RandomCollectionItemModal } from '@/components/collection/RandomCollectionItemModal'
import { listedArtist, useFilterOptions } from '@/components/collection/useFilterOptions'
import { useRenderFlow } from '@/components/collection/useRenderFlow'
import { FacetSheet } from '@/components/filters/FacetSheet'
import { userCollectionSortOrder, userWantListSortByValue } from '@/components/filters/sortOptions'
import { SortSheet } from '@/components/filters/SortSheet'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import type { LongListHandle } from '@/components/lists/LongList'
import { AuthInteractionGuard } from '@/components/routing/AuthInteractionGuard'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { useSections } from '@/mirror/views/useSections'
import { useWantlistDataStore } from '@/mirror/useWantlistDataStore'
import { WantlistBody } from './list/WantlistBody'
import { WantlistHeader } from './list/WantlistHeader'
import { useArtistRequest } from './useArtistRequest'
import { useEntryActions } from './useEntryActions'
import { useShareWantlist } from './useShareWantlist'
import { useWantlistRefresh } from './useWantlistRefresh'
import { useWantlistView } from './useWantlistView'
import { useWantlistItemMenu } from './useWantlistItemMenu'
import { wantlistSections } from './wantlistSections'

/** The Wantlist tab. Each user starts with an unfiltered list. */
export function UserWantlist() {
  const userName = useSignedInName()
  return (
    <AuthInteractionGuard>
      <Wantlist key={userName} userName={userName} />
    </AuthInteractionGuard>
  )
}

/** The wantlist identifies a sort option by its label. */
const sortLabels = userWantListSortByValue.map((option) => ({ ...option, value: option.name }))

function Wantlist({ userName }: { userName: string | undefined }) {
  const colors = useThemeColors()
  const isFocused = useIsFocused()
  const list = useRef<LongListHandle>(null)
  const filterSheet = useRef<SheetHandle>(null)
  const sortSheet = useRef<SheetHandle>(null)

  const { view, ...options } = useWantlistView()
  const store = useWantlistDataStore(userName, isFocused ? view : undefined, { syncOnly: !isFocused })
  const { rawData } = store
  // While a stored list is downloaded again, it stays in use until the new one is complete.
  const isFirstLoad = store.loading && rawData.length === 0
  const shown = useSections(store.formattedData, store.formattedView, wantlistSections)
  const facets = useFilterOptions(rawData)
  const refresh = useWantlistRefresh(userName, store, isFocused)
  const actions = useEntryActions()
  const { menu, openMenu } = useWantlistItemMenu(actions)
  const { share, privateNotice } = useShareWantlist(userName)
  const dropArtistRequest = useArtistRequest(rawData.length > 0, (name) =>
    options.showArtist(listedArtist(rawData, name)),
  )
  useRenderFlow('wantlist', isFirstLoad)

  const scrollToTop = () => list.current?.scrollToOffset({ offset: 0, animated: true })

  return (
    <View style={{ flex: 1, backgroundColor: colors.backgroundDefault }}>
      <WantlistHeader
        view={view}
        onSearch={options.search}
        onCancelSearch={options.cancelSearch}
        onSharePress={share}
        onFilterPress={() => {
          facets.count()
          filterSheet.current?.open()
        }}
        onSortPress={() => sortSheet.current?.open()}
      />
      <WantlistBody
        scrollViewRef={list}
        store={store}
        refresh={refresh}
        sectionedData={shown.sections}
        // The list is a moment behind what is typed and chosen, so the texts about it follow the view that it shows.
        view={shown.view ?? view}
        debouncedhandleWantlistItemClick={actions.debouncedhandleWantlistItemClick}
        debouncedhandleOnMarketplace={actions.debouncedhandleOnMarketplace}
        handleOpenMenuSheet={openMenu}
      />

      <FacetSheet
        ref={filterSheet}
        facets={facets.options}
        selectedItemsData={options.selectedItemsData}
        isLoading={isFirstLoad || !facets.areCounted}
        onApply={(entries, keys) => {
          options.applyFilters(entries, keys, facets.options)
          if (entries.length === 0) dropArtistRequest()
          scrollToTop()
        }}
        onClear={() => {
          options.clearFilters()
          dropArtistRequest()
          scrollToTop()
        }}
      />
      <SortSheet
        ref={sortSheet}
        sortBy={sortLabels}
        sortOrder={userCollectionSortOrder}
        applied={{ by: view.sortField, order: view.sortOrder }}
        onApply={({ by, order }) => {
          options.applySort({ sort_order: order, sort_value: by })
          scrollToTop()
        }}
      />
      {menu}
      <RandomCollectionItemModal />
      {privateNotice}
    </View>
  )
}
