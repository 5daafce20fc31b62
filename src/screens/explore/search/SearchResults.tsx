import { useEffect, useRef, type ComponentProps } from 'react'
import { View } from 'react-native'
import { CommonCountHeader } from '@/components/lists/CommonCountHeader'
import { PagedList } from '@/components/lists/PagedList'
import type { ListState } from '@/components/loading/listState'
import { announce } from '@/components/primitives/accessibilityProps'
import { actOrOfferSignIn } from '@/components/routing/actOrOfferSignIn'
import { openScreen } from '@/components/routing/navigate'
import { openCopiesForSale, openPage } from '@/components/routing/openPage'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { endLuciqFlow, LuciqFlow } from '@/core/luciqFlow'
import type { SearchResult } from '@/state/records'
import { saveSearchHistory } from '@/state/searchHistory'
import { counted } from '@/utils/counted'
import { SearchAlbumList } from './SearchAlbumList'

type SearchResultsProps = {
  list: ListState<SearchResult>
  isBarcodeScanned?: boolean
  /** Called before another screen opens. */
  onLeave: () => void
}

type ListRef = Extract<ComponentProps<typeof PagedList<SearchResult>>['ref'], { current: unknown }>

const masterAddress = ({ master_url, resource_url }: SearchResult) => master_url || resource_url

export function SearchResults({ list, isBarcodeScanned, onLeave }: SearchResultsProps) {
  const { items, total, isRefreshing } = list
  const view: ListRef = useRef(null)

  // A new sort or filter starts at the top.
  useEffect(() => {
    if (isRefreshing) view.current?.scrollToOffset({ offset: 0, animated: false })
  }, [isRefreshing])

  // Screen readers in a browser read the count by themselves, those of phones only when told to.
  useEffect(() => {
    if (total !== undefined && !isRefreshing) announce(counted(total, 'result'))
  }, [total, isRefreshing])

  const albumClickHandler = (result: SearchResult, index: number) => {
    const { id, type } = result
    saveSearchHistory(result.title, isBarcodeScanned)
    endLuciqFlow(LuciqFlow.SearchToItemDetails)
    void logEvent(AnalyticsGeneralEventKey.SEARCH_RESULT_CLICK, { item_id: id, index, content_type: type })
    onLeave()
    if (type === 'master') {
      const master_url = masterAddress(result)
      openScreen(ROUTES.MASTER_RELEASE, { master_url, masterAlbumData: result, release_id: id })
    } else if (type && Object.hasOwn(openPage, type)) openPage[type](result)
  }

  const openMasterVersions = (result: SearchResult) => {
    const { id, master_id } = result
    void logEvent(AnalyticsGeneralEventKey.SEARCH_RESULT_ALL_VERSIONS, { item_id: id, master_id })
    onLeave()
    openScreen(ROUTES.MASTER_RELEASE_VERSIONS, { master_url: masterAddress(result) })
  }

  const openListings = (result: SearchResult) =>
    actOrOfferSignIn(() => {
      onLeave()
      void logEvent(AnalyticsGeneralEventKey.SEARCH_RESULT_FOR_SALE, { item_id: result.id })
      openCopiesForSale(result)
    })

  return (
    <PagedList
      ref={view}
      testID="search-results-list"
      list={list}
      keyOf={(item) => (item.id ? `${item.type ?? 'unk'}-${item.id}` : `idx-${items.indexOf(item)}`)}
      onEndReachedThreshold={0.7}
      contentContainerStyle={{ paddingHorizontal: 16 }}
      header={
        total !== undefined && (
          <View aria-live="polite" style={{ justifyContent: 'center', minHeight: 32, marginBottom: 4 }}>
            {!isRefreshing && <CommonCountHeader header={counted(total, 'result')} />}
          </View>
        )
      }
      renderItem={(item, { index }) => (
        <SearchAlbumList
          albumData={item}
          index={index}
          albumClickHandler={(result) => albumClickHandler(result, index)}
          exploreAllVersionsHandler={() => openMasterVersions(item)}
          copiesForSaleHandler={() => openListings(item)}
        />
      )}
    />
  )
}
