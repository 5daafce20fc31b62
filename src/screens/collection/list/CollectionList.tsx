import { useEffect, useEffectEvent, useMemo, useRef, type ReactElement } from 'react'
import { Platform, View, type StyleProp, type ViewStyle } from 'react-native'
import { ErrorNotice } from '@/components/loading/ErrorNotice'
import { ErrorView } from '@/components/loading/ErrorView'
import { ListHeaderWithLoader } from '@/components/collection/ListHeaderWithLoader'
import { useRenderFlow } from '@/components/collection/useRenderFlow'
import { useSharedSyncState } from '@/mirror/sharedSyncState'
import { isValueSort, type CollectionRow, type CollectionSections } from './addCollectionHeader'
import { headerPlaces } from '@/components/lists/alphabetBar'
import {
  CollectionListComponent,
  type CollectionItemActions,
  type CollectionListRef,
} from './CollectionListComponent'
import { EmptyCollectionComponent, isPartOfCollection } from './EmptyCollectionComponent'
import { getLoadingDisplayState } from '@/components/collection/getLoadingDisplayState'
import { RenderSideCharBar } from '@/components/lists/RenderSideCharBar'
import { SyncProgress } from '@/components/collection/SyncProgress'

export type CollectionListProps = CollectionItemActions & {
  /** `error` tells what the last check or download failed with, `progress` how far it is, in percent. */
  syncStatus: { error: string | null; progress: number }
  loadingStates: {
    isSyncing: boolean
    refreshing: boolean
    pullingFromLocalDB: boolean
    headersLoading: boolean
    waitingForWantlist: boolean
    /** Nothing is stored, and nobody knows yet whether there is anything to store. */
    isInitialLoad: boolean
  }
  collectionLoadingPercentage: number
  /** A filter, sort or search is being applied. */
  isFiltering?: boolean
  /** Identifies what the list shows. A new view starts at its top. */
  viewName: string
  sectionedData: CollectionSections
  /** 1 lists the copies with all their texts, 2 shows large and 3 small covers. */
  collectionNumColumns: number
  selectedSortByValue: string
  /** What narrows the list, and how many copies it holds (`formattedDataLength`) of those stored. */
  headerData: {
    search: string
    selectedFolder: { name: string }
    totalSelectedOptions: { count: number }
    formattedDataLength: number
    rawDataCount: number
  }
  estimatedCollectionComponent: ReactElement
  mainListContentContainerStyle?: StyleProp<ViewStyle>
  flatlistRef: CollectionListRef
  onRefresh: () => void
}

/** The body of the Collection tab: the user's copies, or why there are none to see. */
export function CollectionList({
  syncStatus,
  loadingStates,
  collectionLoadingPercentage,
  isFiltering = false,
  viewName,
  sectionedData,
  collectionNumColumns,
  selectedSortByValue,
  headerData,
  estimatedCollectionComponent,
  mainListContentContainerStyle,
  flatlistRef,
  onRefresh,
  ...itemActions
}: CollectionListProps) {
  const { isSyncing, refreshing, pullingFromLocalDB, waitingForWantlist } = loadingStates
  const { search, selectedFolder, totalSelectedOptions, formattedDataLength, rawDataCount } = headerData
  const hasHeaders = collectionNumColumns === 1 && !isValueSort(selectedSortByValue)
  // New rows would render the whole list again. The React Compiler does not memoize a value that is still in use when a
  // later hook runs, so `useMemo` does.
  const { rows, headers } = useMemo(() => rowsOf(sectionedData, hasHeaders), [sectionedData, hasHeaders])

  const loading = getLoadingDisplayState(
    {
      backgroundLoadingPercentage: collectionLoadingPercentage,
      manualSyncProgress: syncStatus.progress,
      isSyncing,
      isRefreshing: refreshing,
      isPullingFromDB: pullingFromLocalDB,
      isHeadersLoading: loadingStates.headersLoading,
      hasData: rows.length > 0,
      dataLength: rows.length,
      waitingForType: waitingForWantlist ? 'WANTLIST' : null,
    },
    useSharedSyncState(),
  )
  const isNarrowed = totalSelectedOptions.count > 0 || search !== '' || isPartOfCollection(selectedFolder)
  // Right after the app's start only the first rows are there, which don't tell all the letters of the list.
  const areAllThere = rows.length >= formattedDataLength
  const holdsItems = formattedDataLength > 0 || rawDataCount > 0
  const isLoaderShown =
    rows.length === 0 &&
    (loading.shouldShowLoader ||
      loadingStates.isInitialLoad ||
      (holdsItems && (isSyncing || pullingFromLocalDB || !isNarrowed)))

  useRenderFlow('collection', isLoaderShown, isSyncing)
  useScrollToNewItems(
    flatlistRef,
    areAllThere ? rows : NO_ROWS,
    selectedSortByValue === 'Date Added' && collectionNumColumns === 1 && !isLoaderShown,
  )

  if (syncStatus.error && rawDataCount === 0) {
    return <ErrorView message={syncStatus.error} onRetry={onRefresh} />
  }
  const hasAlphabetBar = Platform.OS !== 'android' && hasHeaders && rows.length > 0 && areAllThere

  return (
    <View style={{ flex: 1 }}>
      {syncStatus.error && (
        <View style={{ paddingHorizontal: 16 }}>
          <ErrorNotice message={syncStatus.error} onRetry={onRefresh} />
        </View>
      )}
      <View style={{ flex: 1, flexDirection: 'row', paddingStart: 16 }}>
        {isLoaderShown ? (
          <SyncProgress {...loading} />
        ) : (
          <CollectionListComponent
            {...itemActions}
            listRef={flatlistRef}
            name={viewName}
            data={rows}
            headers={headers}
            numColumns={collectionNumColumns}
            selectedSortByValue={selectedSortByValue}
            refreshing={refreshing || isFiltering}
            onRefresh={onRefresh}
            contentContainerStyle={mainListContentContainerStyle}
            ListHeaderComponent={
              <>
                <ListHeaderWithLoader
                  backgroundLoadingPercentage={collectionLoadingPercentage}
                  manualSyncProgress={syncStatus.progress}
                  isRefreshing={refreshing}
                  isPullingFromDB={pullingFromLocalDB}
                  isSyncing={isSyncing}
                  totalItems={formattedDataLength}
                  hasActiveFilter={totalSelectedOptions.count > 0}
                  searchActive={search !== ''}
                  folderName={selectedFolder.name}
                />
                {estimatedCollectionComponent}
              </>
            }
            ListEmptyComponent={
              <EmptyCollectionComponent
                search={search}
                totalSelectedOptions={totalSelectedOptions}
                selectedFolder={selectedFolder}
              />
            }
          />
        )}
        {hasAlphabetBar ? (
          <RenderSideCharBar
            flatlistRef={flatlistRef}
            sectionedData={sectionedData}
            isEmpty={isSyncing || refreshing}
          />
        ) : (
          <View style={{ width: 16 }} />
        )}
      </View>
    </View>
  )
}

const NO_ROWS: readonly CollectionRow[] = []

/** The rows and the places of their headers. Both follow from the sections, without a look at 50,000 copies. */
function rowsOf({ data: sections, flatData }: CollectionSections, hasHeaders: boolean) {
  if (sections.length === 0) return { rows: flatData, headers: [] }
  if (!hasHeaders) return { rows: NO_ROWS.concat(...sections.map(({ data }) => data)), headers: [] }
  return { rows: flatData, headers: headerPlaces(sections) }
}

/** Scrolls to the top after copies were added: with the usual sort, the newest are there. */
function useScrollToNewItems(list: CollectionListRef, rows: readonly CollectionRow[], isWanted: boolean) {
  const last = useRef({ count: 0, first: 0 })
  const first = rows.find((row) => typeof row !== 'string')?.vellomiId ?? 0

  const scroll = useEffectEvent(() => {
    const { current: before } = last
    const isNew = before.count > 0 && (rows.length > before.count || (first !== 0 && first !== before.first))
    if (isWanted && isNew) list.current?.scrollToOffset({ offset: 0, animated: true })
    last.current = { count: rows.length, first }
  })
  useEffect(() => scroll(), [rows, isWanted])
}
