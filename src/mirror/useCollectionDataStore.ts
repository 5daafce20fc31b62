import { useEffect, useEffectEvent } from 'react'
import { collectionView, type CollectionViewOptions } from './views/collectionView'
import { syncCollection } from './collectionSync'
import { useSharedSyncState } from './sharedSyncState'
import { syncLog } from './syncLog'
import { useCollectionTop } from './useCollectionTop'
import { useListView } from './views/useListView'
import { useQuery } from './useRealmContext'
import { storeWidgetLists } from './widgetStore'

export type { CollectionViewOptions }

/** The trigger with which the Collection tab asks by itself. */
const MOUNT = 'Mount'

/** The user's stored collection, as the view shows it, and its download. */
export const useCollectionDataStore = <View extends CollectionViewOptions>(
  username: string | undefined,
  view?: View,
  { syncOnly = false }: { syncOnly?: boolean } = {},
) => {
  const sync = useSharedSyncState()
  const rawData = useQuery('CollectionItem')
  const { list, view: formattedView } = useListView(rawData, view, collectionView, syncOnly)

  const isEmpty = rawData.length === 0
  const isSyncing = sync.collectionSyncing || (sync.collectionWaiting && isEmpty)
  const isUnknown =
    sync.isAppLoading || sync.collectionCheckingSync || (!!username && !sync.collectionChecked)

  const savedTop = useCollectionTop(username, view, list)
  // Once the stored copies are read, they still have to be sorted.
  const top = !isEmpty || (isUnknown && !isSyncing) ? savedTop : null

  const loading = isSyncing || (isEmpty && isUnknown)
  // A callback that named the list itself would keep it in memory after it is replaced.
  const totalCount = rawData.length
  const logInit = useEffectEvent(() => syncLog.collection.init(username, totalCount, loading))
  useEffect(() => logInit(), [])

  return {
    /** All stored copies. */
    rawData,
    /**
     * The copies that the view asks for, in its order. Stays as it is with `syncOnly`. Until the stored copies are
     * read, these are the first ones alone.
     */
    formattedData: top ?? list,
    /** The view for which `formattedData` stands, a moment behind the wanted one; absent until the first is ready. */
    formattedView: top ? view : formattedView,
    totalCount,
    /** A download runs, or nobody knows yet whether an empty collection is empty. */
    loading,
    loadingPercentage: sync.collectionSyncProgress,
    /** What to tell the user about the last check or download; the stored copies are there all the same. */
    error: sync.collectionError,
    isSyncing,
    waitingForWantlist: sync.collectionWaiting,
    /** Downloads the collection when the service's is another, or in any case with `force`. */
    checkAndSync: async (force = false, done?: () => void, trigger?: string) => {
      await syncCollection(username, { isForced: force, isAutomatic: trigger === MOUNT, trigger })
      done?.()
    },
    storeCollectionItemsInMMKV: async () => storeWidgetLists(),
  }
}

export type CollectionDataStore = ReturnType<typeof useCollectionDataStore>
