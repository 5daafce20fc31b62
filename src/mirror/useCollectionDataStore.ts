import { SyncTrigger } from '@/core/luciqFlow'
import { collectionView, type CollectionViewOptions } from './views/collectionView'
import { syncCollection } from './collectionSync'
import { useCollectionTop } from './useCollectionTop'
import { useListView } from './views/useListView'
import { useQuery } from './useRealmContext'
import { useSyncStatus } from './useSyncStatus'
import { storeWidgetLists } from './widgetStore'

export type { CollectionViewOptions }

/** The trigger of the check that the Collection tab starts by itself. */
const MOUNT = 'Mount'

/** The user's stored collection, as the view shows it, and its download. */
export const useCollectionDataStore = <View extends CollectionViewOptions>(
  username: string | undefined,
  view?: View,
  { syncOnly = false }: { syncOnly?: boolean } = {},
) => {
  const rawData = useQuery('CollectionItem')
  const totalCount = rawData.length
  const { isWaiting, ...status } = useSyncStatus('collection', username, totalCount)
  const shown = useListView(rawData, syncOnly ? undefined : view, collectionView)

  const savedTop = useCollectionTop(username, view, shown.result)
  // Once the stored copies are read, they still have to be sorted.
  const top = totalCount > 0 || (status.loading && !status.isSyncing) ? savedTop : null

  return {
    /** All stored copies. */
    rawData,
    /**
     * The copies that the view asks for, in its order. Stays as it is with `syncOnly`. Until the stored copies are
     * read, these are the first ones alone.
     */
    formattedData: top ?? shown.result,
    /** The view that `formattedData` shows, which may lag a moment behind `view`; absent until the first is ready. */
    formattedView: top ? view : shown.view,
    totalCount,
    ...status,
    waitingForWantlist: isWaiting,
    /** Downloads the collection when it differs from the service's, or in any case with `force`. */
    checkAndSync: async (force = false, done?: () => void, trigger?: string) => {
      await syncCollection(username, {
        isForced: force,
        isAutomatic: trigger === MOUNT,
        isPulled: trigger === SyncTrigger.CollectionManualRefresh,
        trigger,
      })
      done?.()
    },
    storeCollectionItemsInMMKV: async () => storeWidgetLists(),
  }
}

export type CollectionDataStore = ReturnType<typeof useCollectionDataStore>
