import { useListView } from './views/useListView'
import { useQuery } from './useRealmContext'
import { useSyncStatus } from './useSyncStatus'
import { syncWantlist } from './wantlistSync'
import { wantlistView, type WantlistViewOptions } from './views/wantlistView'

export type { WantlistViewOptions }

/** The user's stored wantlist, as the view shows it, and its download. */
export const useWantlistDataStore = (
  username: string | undefined,
  view?: WantlistViewOptions,
  { syncOnly = false }: { syncOnly?: boolean } = {},
) => {
  const rawData = useQuery('WantlistItem')
  const totalCount = rawData.length
  const { isWaiting, ...status } = useSyncStatus('wantlist', username, totalCount)
  const shown = useListView(rawData, syncOnly ? undefined : view, wantlistView)

  return {
    /** All stored entries. */
    rawData,
    /** The entries that the view asks for, in its order. Stays as it is with `syncOnly`. */
    formattedData: shown.result,
    /** The view that `formattedData` shows. */
    formattedView: shown.view,
    totalCount,
    ...status,
    waitingForCollection: isWaiting,
    /** Downloads the wantlist when it differs from the service's. */
    checkAndSync: async (done?: () => void, trigger?: string, isPulled = false) => {
      await syncWantlist(username, { trigger, isPulled })
      done?.()
    },
  }
}

export type WantlistDataStore = ReturnType<typeof useWantlistDataStore>
