import { useEffect, useEffectEvent } from 'react'
import type { WantlistItem } from './schema'
import { useSharedSyncState } from './sharedSyncState'
import { syncLog } from './syncLog'
import { useListView } from './views/useListView'
import { useQuery } from './useRealmContext'
import { syncWantlist } from './wantlistSync'
import { wantlistView, type WantlistViewOptions } from './views/wantlistView'

export type { WantlistViewOptions }

const NOTHING: readonly WantlistItem[] = []

/** The user's stored wantlist, as the view shows it, and its download. */
export const useWantlistDataStore = (
  username: string | undefined,
  view?: WantlistViewOptions,
  { syncOnly = false }: { syncOnly?: boolean } = {},
) => {
  const sync = useSharedSyncState()
  const stored = useQuery('WantlistItem')
  const rawData = sync.wantlistSyncing && sync.wantlistSyncProgress < 100 ? NOTHING : stored
  const { list: formattedData, view: formattedView } = useListView(rawData, view, wantlistView, syncOnly)

  const isEmpty = stored.length === 0
  const isSyncing = sync.wantlistSyncing || (sync.wantlistWaiting && isEmpty)
  const isUnknown = sync.isAppLoading || sync.wantlistCheckingSync || (!!username && !sync.wantlistChecked)

  const { isAppLoading } = sync
  useEffect(() => {
    if (username && isEmpty && !isAppLoading) void syncWantlist(username, { isAutomatic: true })
  }, [username, isEmpty, isAppLoading])

  const loading = isSyncing || (isEmpty && isUnknown)
  // As in the collection, the callback must not hold on to the list.
  const totalCount = stored.length
  const logInit = useEffectEvent(() => syncLog.wantlist.init(username, totalCount, loading))
  useEffect(() => logInit(), [])

  return {
    /** All stored entries; none while a download runs. */
    rawData,
    /** The entries that the view asks for, in its order. Stays as it is with `syncOnly`. */
    formattedData,
    /** The view for which `formattedData` stands. */
    formattedView,
    totalCount,
    /** A download runs, or nobody knows yet whether an empty wantlist is empty. */
    loading,
    loadingPercentage: sync.wantlistSyncProgress,
    /** What to tell the user about the last check or download; the stored entries are there all the same. */
    error: sync.wantlistError,
    isSyncing,
    waitingForCollection: sync.wantlistWaiting,
    /** Downloads the wantlist when the service's is another. */
    checkAndSync: async (done?: () => void, trigger?: string) => {
      await syncWantlist(username, { trigger })
      done?.()
    },
  }
}

export type WantlistDataStore = ReturnType<typeof useWantlistDataStore>
