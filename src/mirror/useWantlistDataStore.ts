import { useEffect } from 'react'
import type { WantlistItem } from './schema'
import { useSharedSyncState } from './sharedSyncState'
import { useListView } from './views/useListView'
import { useQuery } from './useRealmContext'
import { useSyncStatus } from './useSyncStatus'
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
  const { isAppLoading, wantlistSyncing, wantlistSyncProgress } = useSharedSyncState()
  const stored = useQuery('WantlistItem')
  const totalCount = stored.length
  const { isWaiting, ...status } = useSyncStatus('wantlist', username, totalCount)
  const rawData = wantlistSyncing && wantlistSyncProgress < 100 ? NOTHING : stored
  const shown = useListView(rawData, syncOnly ? undefined : view, wantlistView)

  const isEmpty = totalCount === 0
  useEffect(() => {
    if (username && isEmpty && !isAppLoading) void syncWantlist(username, { isAutomatic: true })
  }, [username, isEmpty, isAppLoading])

  return {
    /** All stored entries; none while a download runs. */
    rawData,
    /** The entries that the view asks for, in its order. Stays as it is with `syncOnly`. */
    formattedData: shown.result,
    /** The view for which `formattedData` stands. */
    formattedView: shown.view,
    totalCount,
    ...status,
    waitingForCollection: isWaiting,
    /** Downloads the wantlist when the service's is another. */
    checkAndSync: async (done?: () => void, trigger?: string) => {
      await syncWantlist(username, { trigger })
      done?.()
    },
  }
}

export type WantlistDataStore = ReturnType<typeof useWantlistDataStore>
