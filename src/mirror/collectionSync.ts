import { z } from 'zod'
import {
  CollectionCountAndVellomiIdDocument,
  FilterSortCollectionDocument,
  OrderByDirection,
  type Currency,
} from '@/core/graphqlDocuments'
import { getItem } from '@/core/storage'
import { updateCollectionPerformance } from '@/state/actions/collection'
import { store } from '@/state/store'
import { askService } from './askService'
import { collectionSortFieldMap } from './views/collectionSortFieldMap'
import { displayCurrency } from './displayCurrency'
import { createListSync, PAGE_SIZE, type ListSource } from './listSync'
import { pageOf } from './readPages'
import { copyToStore, type CollectionNode } from './sanitizers'
import { endCollectionSync, sharedSyncState, startCollectionSync } from './sharedSyncState'
import { customTraceName } from './syncTraces'

const storedSort = z
  .object({ sort_order: z.enum(OrderByDirection).catch('DESC'), sort_value: z.string().catch('') })
  .catch({ sort_order: 'DESC', sort_value: '' })

/** The collection, which is downloaded in the order that the user chose for it. */
const source = (username: string, toCurrency: Currency): ListSource<CollectionNode | null> => {
  const { sort_order, sort_value } = storedSort.parse(getItem('COLLECTION_SORT_OPTIONS'))

  return {
    async head() {
      const { data, error } = await askService(CollectionCountAndVellomiIdDocument, {
        username,
        orderBy: { direction: 'DESC', field: 'ADDED' },
      })
      const list = data?.user?.collectionItems
      if (!list) throw error ?? new Error('The reply holds no collection.')
      return { total: list.totalCount, newestId: list.edges[0]?.node?.vellomiId ?? null }
    },
    async page(after) {
      const { data, error } = await askService(FilterSortCollectionDocument, {
        username,
        orderBy: { direction: sort_order, field: collectionSortFieldMap[sort_value] ?? 'ADDED' },
        toCurrency,
        after,
        first: PAGE_SIZE,
        imagesFirst2: 1,
      })
      return pageOf(data?.user?.collectionItems, error)
    },
  }
}

/** Compares the stored collection with the service's, and downloads it when they differ. */
export const syncCollection = createListSync({
  name: 'collection',
  type: 'CollectionItem',
  notStored: 'NullCollectionItem',
  traceName: customTraceName.Collection,
  currency: displayCurrency,
  source,
  toRecord: copyToStore,
  hasToWait: () => sharedSyncState.wantlistSyncing,
  looksEvery: 500,
  start: startCollectionSync,
  end: endCollectionSync,
  onProgress: (percentage) => store.dispatch(updateCollectionPerformance(percentage)),
  checkFailure: {
    fingerprint: 'Collection Store checkAndSync Failed',
    text: 'Failed to check sync status',
  },
  downloadFailure: {
    fingerprint: 'Collection Store fetchMore Failed',
    text: 'Failed to fetch collection data',
  },
})
