import { useIsFocused, useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef } from 'react'
import { z } from 'zod'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useRouteParams } from '@/components/routing/navigate'
import { openRelease } from '@/components/routing/openPage'
import { useDebouncedCallback } from '@/components/hooks/useDebouncedCallback'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { endLuciqFlow, LuciqFlow, startLuciqFlow } from '@/core/luciqFlow'
import { useStoredRecord } from '@/core/storage'
import type { CollectionItem } from '@/mirror/schema'
import { useCollectionDataStore, type CollectionViewOptions } from '@/mirror/useCollectionDataStore'
import { countOf, keepCollectionTop } from '@/mirror/useCollectionTop'
import { useSections } from '@/mirror/views/useSections'
import { collectionSections } from './collectionSections'
import { listedArtist, useFilterOptions } from '@/components/collection/useFilterOptions'
import type { CollectionListRef } from './list/CollectionListComponent'
import { useCollectionUpkeep } from './useCollectionUpkeep'
import { useCollectionView } from './useCollectionView'

const resultsView = z.object({
  collectionNumColumns: z.number().int().min(1).max(3),
  collectionView: z.string(),
})

/** Everything that the Collection tab shows and does. The screen draws it. */
export function useUserCollectionLogic() {
  const userName = useSignedInName()
  const isFocused = useIsFocused()
  const flatlistRef: CollectionListRef = useRef(null)

  const { view, isFiltering, ...options } = useCollectionView()
  const store = useCollectionDataStore(userName, isFocused ? view : undefined, { syncOnly: !isFocused })
  const { refreshing, error, ...upkeep } = useCollectionUpkeep(userName, store, view.selectedFolder.id)
  const [collectionViewSettings = LIST, setCollectionViewSettings] = useStoredRecord(
    'collectionViewSettings',
    resultsView,
  )
  const { rawData, isSyncing, loading } = store
  const shown = useSections(store.formattedData, store.formattedView, collectionSections)
  // The list is a moment behind what is typed and chosen, so the texts about it follow the view that it shows.
  const shownView = shown.view ?? view
  const facets = useFilterOptions(rawData)
  useKeptTop(userName, shown, rawData.length)

  useArtistRequest((name) => options.showArtist(listedArtist(rawData, name)))

  useEffect(() => startLuciqFlow(LuciqFlow.CollectionToItemDetails), [])

  return {
    ...options,
    ...upkeep,
    userName,
    flatlistRef,
    viewName: JSON.stringify(shownView),
    sectionedData: { ...shown.sections, rawData },
    headerData: {
      search: shownView.searchText,
      selectedFolder: shownView.selectedFolder,
      totalSelectedOptions: { count: shownView.filters.length },
      formattedDataLength: countOf(shown.records),
      rawDataCount: rawData.length,
    },
    selectedSortByValue: shownView.sortField,
    // The filter sheet shows a loader for sections without values, but an empty collection will never have any.
    filterOptions: loading || rawData.length > 0 ? facets.options : [],
    countFilterOptions: facets.count,
    isFiltering: isFiltering || choiceOf(shownView) !== choiceOf(view),
    collectionLoadingPercentage: store.loadingPercentage,
    syncStatus: { error, progress: store.loadingPercentage },
    loadingStates: {
      isSyncing,
      refreshing,
      pullingFromLocalDB: loading && isSyncing,
      headersLoading: isSyncing,
      isInitialLoad: loading && rawData.length === 0,
      waitingForWantlist: store.waitingForWantlist,
    },
    collectionViewSettings,
    setCollectionViewSettings,
    debouncedHandleCollectionItemPress: useDebouncedCallback(openItem, 1000),
  }
}

/** Stores the top rows in the order in which sort and sections show them, so that the next start can begin with them. */
function useKeptTop(
  userName: string | undefined,
  { view, records, sections }: ReturnType<typeof useSections<CollectionItem, CollectionViewOptions>>,
  total: number,
) {
  const isWhole = total > 0 && records.length === total
  useEffect(() => {
    if (userName && view && isWhole) keepCollectionTop(userName, view, sections.flatData, total)
  }, [userName, view, isWhole, sections, total])
}

/** The view without the typed search, whose result comes too quickly for a busy state. */
const choiceOf = ({ searchText: _, ...choice }: { searchText: string }) => JSON.stringify(choice)

const LIST = { collectionNumColumns: 1, collectionView: 'List' }

function openItem(itemId: number, release: CollectionItem['release']) {
  if (!release) return
  endLuciqFlow(LuciqFlow.CollectionToItemDetails)
  void logEvent(AnalyticsGeneralEventKey.COLLECTION_CLICK_ITEM, { item_id: itemId })
  openRelease(release)
}

/** Calls the listener each time another page asks to show the copies of an artist here. */
function useArtistRequest(listener: (name: string) => void) {
  const navigation = useNavigation()
  const name = useRouteParams(ROUTES.COLLECTION_RELEASE)?.artist_name
  const tell = useEffectEvent((artist: string) => {
    listener(artist)
    // Cleared, so that the same request can come again.
    navigation.setParams({ artist_name: undefined })
  })
  useEffect(() => {
    if (name) tell(name)
  }, [name])
}
