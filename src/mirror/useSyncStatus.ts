import { useEffect, useEffectEvent } from 'react'
import { useSharedSyncState, type ListName } from './sharedSyncState'
import { syncLog } from './syncLog'

/** What a screen tells about the checks and downloads of a list, of which `totalCount` entries are stored. */
export const useSyncStatus = (list: ListName, username: string | undefined, totalCount: number) => {
  const sync = useSharedSyncState()
  const isEmpty = totalCount === 0
  // The other list's check takes only a moment, so the user is told of its download alone.
  const isWaiting =
    sync[`${list}Waiting`] && sync[list === 'collection' ? 'wantlistSyncing' : 'collectionSyncing']
  const isSyncing = sync[`${list}Syncing`] || (isWaiting && isEmpty)
  const isUnknown =
    sync.isAppLoading || sync[`${list}CheckingSync`] || (!!username && !sync[`${list}Checked`])
  const loading = isSyncing || (isEmpty && isUnknown)

  const logInit = useEffectEvent(() => syncLog[list].init(username, totalCount, loading))
  useEffect(() => logInit(), [])

  return {
    /** A download runs, or nobody knows yet whether an empty list is empty. */
    loading,
    loadingPercentage: sync[`${list}SyncProgress`],
    /** What to tell the user about the last check or download; the stored entries are there all the same. */
    error: sync[`${list}Error`],
    isSyncing,
    /** The check waits for the download of the other list. */
    isWaiting,
  }
}
