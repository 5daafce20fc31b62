import { useRef } from 'react'
import { Pressable, View } from 'react-native'
import { SectionBoundary } from '@/components/loading/SectionBoundary'
import { AuthInteractionGuard } from '@/components/routing/AuthInteractionGuard'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { userCollectionSortByValue, userCollectionSortOrder } from '@/components/filters/sortOptions'
import { SortSheet } from '@/components/filters/SortSheet'
import { useToast } from '@/components/notices/useToast'
import { getUserProfile } from '@/state/actions/account'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import { FilterSheet } from '@/components/filters/keyed/FilterSheet'
import { CollectionFolderSheet } from './CollectionFolderSheet'
import { CollectionMenuSheet } from './CollectionMenuSheet'
import { useCollectionStyles } from './collectionStyles'
import { CollectionHeader } from './list/CollectionHeader'
import { CollectionList } from './list/CollectionList'
import { EstimatedCollectionValue } from './list/EstimatedCollectionValue'
import {
  RandomCollectionItemModal,
  type RandomItemHandle,
} from '@/components/collection/RandomCollectionItemModal'
import { ResultsView } from '@/components/filters/ResultsView'
import { showInfoMessage } from '@/components/notices/flashMessages'
import { useAppPaused } from '@/components/hooks/useAppPaused'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { useCollectionItemMenu } from './useCollectionItemMenu'
import { useCopyActions } from './useCopyActions'
import { useUserCollectionLogic } from './useUserCollectionLogic'

/** The Collection tab. Each user starts with an unfiltered list. */
export function UserCollection() {
  return (
    <AuthInteractionGuard>
      <Collection key={useSignedInName()} />
    </AuthInteractionGuard>
  )
}

/** The collection identifies a sort option by its label. */
const sortLabels = userCollectionSortByValue.map((option) => ({ ...option, value: option.name }))

function Collection() {
  const {
    userName,
    search,
    sortState,
    selectedFolder,
    totalSelectedOptions,
    collectionViewSettings: { collectionNumColumns, collectionView },
    ...logic
  } = useUserCollectionLogic()
  const dispatch = useAppDispatch()
  const styles = useCollectionStyles()
  const { toast, showToast } = useToast(5000)
  const itemMenu = useCollectionItemMenu(useCopyActions(showToast))
  const profile = useAppSelector((state) => state.userProfileReducer.getUserProfileSuccess)
  const cartCount = useAppSelector((state) => state.getCartItem.getCartItemTotalItems)
  const value = useAppSelector((state) => state.userCollectionMedian.userCollectionMedianData)
  const folders = useAppSelector((state) => state.userCollectionFolderList.userCollectionFolderListData)

  const menuSheet = useRef<SheetHandle>(null)
  const filterSheet = useRef<SheetHandle>(null)
  const sortSheet = useRef<SheetHandle>(null)
  const folderSheet = useRef<SheetHandle>(null)
  const randomItem = useRef<RandomItemHandle>(null)

  useAppPaused(() => {
    for (const sheet of [randomItem, folderSheet, sortSheet, filterSheet, menuSheet]) sheet.current?.close()
  })

  const openMenu = () => {
    // The menu's "Share" depends on a setting that may have been changed on the web site.
    if (userName) void dispatch(getUserProfile(userName))
    menuSheet.current?.open()
  }

  return (
    <View style={styles.main}>
      <CollectionHeader
        search={search}
        searchCollectionItem={logic.searchCollectionItem}
        clearSearch={logic.clearSearch}
        getCartItemTotalItems={cartCount}
        getUserProfileSuccess={profile}
        totalSelectedOptions={totalSelectedOptions}
        sortState={sortState}
        selectedFolder={selectedFolder}
        onMenuPress={openMenu}
        onFilterPress={() => {
          logic.countFilterOptions()
          filterSheet.current?.open()
        }}
        onSortPress={() => sortSheet.current?.open()}
        onFolderPress={() => folderSheet.current?.open()}
      />
      <Pressable
        testID="collection-sync-button"
        tabIndex={-1}
        aria-hidden
        onPress={() => void logic.syncCollection()}
        style={styles.syncButton}
      />
      <CollectionList
        syncStatus={logic.syncStatus}
        loadingStates={logic.loadingStates}
        collectionLoadingPercentage={logic.collectionLoadingPercentage}
        isFiltering={logic.isFiltering}
        viewName={logic.viewName}
        sectionedData={logic.sectionedData}
        collectionNumColumns={collectionNumColumns}
        selectedSortByValue={logic.selectedSortByValue}
        headerData={logic.headerData}
        estimatedCollectionComponent={
          <SectionBoundary name="UserCollection|draw|value">
            <EstimatedCollectionValue
              userCollectionMedianData={value}
              totalSelectedOptions={logic.headerData.totalSelectedOptions}
              selectedFolder={logic.headerData.selectedFolder}
              layout={collectionNumColumns === 1 ? 'row' : 'column'}
            />
          </SectionBoundary>
        }
        mainListContentContainerStyle={collectionNumColumns === 3 ? styles.padding10 : styles.paddingBottom25}
        flatlistRef={logic.flatlistRef}
        onRefresh={() => void logic.onRefresh()}
        debouncedHandleCollectionItemPress={logic.debouncedHandleCollectionItemPress}
        handleOpenMenu={itemMenu.openMenu}
        onPressLongPressCollectionRelease={itemMenu.openMenu}
      />

      <CollectionMenuSheet
        ref={menuSheet}
        openRandomItem={() => {
          if (!randomItem.current?.open()) showInfoMessage('There is nothing to choose from yet.')
        }}
      />
      <FilterSheet
        ref={filterSheet}
        filterOptions={logic.filterOptions}
        appliedSelectedItems={logic.appliedSelectedItems}
        resultView={
          <ResultsView
            chosen={collectionView}
            onChoose={(view) => {
              void logEvent(AnalyticsGeneralEventKey.COLLECTION_VIEW, {
                collection_view: view.collectionView,
              })
              logic.setCollectionViewSettings(view)
            }}
          />
        }
        onApply={logic.applyFilter}
        onRemove={logic.removeFilter}
        onClear={logic.clearFilterOptionHandler}
      />
      <SortSheet
        ref={sortSheet}
        sortBy={sortLabels}
        sortOrder={userCollectionSortOrder}
        applied={{ by: sortState.selectedValue, order: sortState.selectedOrder }}
        onApply={({ by, order }) => logic.sortCollectionData(by, order)}
      />
      <CollectionFolderSheet
        ref={folderSheet}
        folders={folders?.folders}
        copies={logic.sectionedData.rawData}
        selectedFolder={selectedFolder}
        onOpen={logic.getUserCollectionFoldersList}
        onApply={logic.applyFolder}
      />
      {itemMenu.menu}
      <RandomCollectionItemModal ref={randomItem} />
      {toast}
    </View>
  )
}
