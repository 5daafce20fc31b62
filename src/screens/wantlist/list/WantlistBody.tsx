import type { RefObject } from 'react'
import { Platform, View } from 'react-native'
import { getLoadingDisplayState } from '@/components/collection/getLoadingDisplayState'
import { ListHeaderWithLoader } from '@/components/collection/ListHeaderWithLoader'
import { SyncProgress } from '@/components/collection/SyncProgress'
import { CommonEmptyState } from '@/components/lists/CommonEmptyState'
import type { LongListHandle } from '@/components/lists/LongList'
import { ErrorNotice } from '@/components/loading/ErrorNotice'
import { ErrorView } from '@/components/loading/ErrorView'
import { Text } from '@/components/primitives/Text'
import { openOnTab } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import type { Sections } from '@/mirror/views/listSections'
import type { WantlistItem } from '@/mirror/schema'
import { useSharedSyncState } from '@/mirror/sharedSyncState'
import type { WantlistDataStore, WantlistViewOptions } from '@/mirror/useWantlistDataStore'
import type { WantlistRefresh } from '../useWantlistRefresh'
import { RenderList, type RowActions } from './RenderList'
import { RenderWantlistSideCharBar } from './RenderWantlistSideCharBar'

type WantlistBodyProps = RowActions & {
  scrollViewRef: RefObject<LongListHandle | null>
  store: WantlistDataStore
  refresh: WantlistRefresh
  sectionedData: Sections<WantlistItem>
  /** The view that `sectionedData` shows. */
  view: WantlistViewOptions
}

/** The body of the Wantlist tab: the wanted releases, or why there are none to see. */
export function WantlistBody({
  scrollViewRef,
  store,
  refresh,
  sectionedData,
  view,
  ...actions
}: WantlistBodyProps) {
  const { totalCount, loading, loadingPercentage, isSyncing, waitingForCollection } = store
  const { isRefreshing, error, lacksCurrency, onRefresh } = refresh
  const rowCount = sectionedData.flatData.length
  const searchText = view.searchText ?? ''
  const isNarrowed = !!view.filters?.length || searchText !== ''

  const progress = getLoadingDisplayState(
    {
      backgroundLoadingPercentage: loadingPercentage,
      manualSyncProgress: loadingPercentage,
      isSyncing,
      isRefreshing,
      isPullingFromDB: loading,
      isHeadersLoading: lacksCurrency && totalCount === 0,
      hasData: totalCount > 0,
      dataLength: rowCount,
      waitingForType: waitingForCollection ? 'COLLECTION' : null,
    },
    useSharedSyncState(),
  )
  // Stored entries that no filter or search hides are about to appear in the list.
  const isLoaderShown =
    rowCount === 0 && (progress.shouldShowLoader || loading || (totalCount > 0 && !isNarrowed))
  const hasAlphabetBar = Platform.OS !== 'android' && rowCount > 0

  if (error && totalCount === 0) return <ErrorView message={error} onRetry={onRefresh} />

  const countLine = (
    <ListHeaderWithLoader
      backgroundLoadingPercentage={waitingForCollection ? 0 : loadingPercentage}
      isRefreshing={isRefreshing}
      isPullingFromDB={loading || waitingForCollection}
      isSyncing={isSyncing}
      totalItems={rowCount - sectionedData.data.length}
      hasActiveFilter={isNarrowed}
      loadingText={waitingForCollection ? 'Waiting for collection to sync' : undefined}
    />
  )

  return (
    <View style={{ flex: 1 }}>
      {error && (
        <View style={{ paddingHorizontal: 16 }}>
          <ErrorNotice message={error} onRetry={onRefresh} />
        </View>
      )}
      <View style={{ flex: 1, flexDirection: 'row', paddingStart: 16 }}>
        {isLoaderShown ? (
          <SyncProgress {...progress} />
        ) : (
          <RenderList
            {...actions}
            scrollViewRef={scrollViewRef}
            name={JSON.stringify(view)}
            sectionedData={sectionedData}
            refreshing={isRefreshing}
            onRefresh={onRefresh}
            ListHeaderComponent={rowCount > 0 ? countLine : undefined}
            ListEmptyComponent={isNarrowed ? <NoMatch searchText={searchText} /> : <EmptyWantlist />}
          />
        )}
        {hasAlphabetBar ? (
          <RenderWantlistSideCharBar
            scrollViewRef={scrollViewRef}
            sectionedData={sectionedData}
            isEmpty={isSyncing || isRefreshing}
          />
        ) : (
          <View style={{ width: 16 }} />
        )}
      </View>
    </View>
  )
}

const NoMatch = ({ searchText }: { searchText: string }) => (
  <Text variant="F400S14lh20" textAlign="center" padding="l">
    {searchText
      ? `${translate('SorryNoItemsInWantlist')} ${searchText}`
      : translate('SorryNoItemsInWantlistFilter')}
  </Text>
)

const EmptyWantlist = () => (
  <View style={{ marginHorizontal: -16, paddingVertical: 24 }}>
    <CommonEmptyState
      title={translate('EmptyWantlist')}
      description={translate('LetsSearch')}
      buttonLabel={translate('StartSearching')}
      onButtonPress={() => openOnTab(ROUTES.EXPLORE_TAB, ROUTES.SEARCH_PREDICTIVE, { showPredictive: true })}
    />
  </View>
)
