import { useSyncExternalStore } from 'react'
import { onSessionEnd } from '@/core/sessionEnd'
import { subscribeTo } from '@/platform/subscribeTo'

export type ListName = 'collection' | 'wantlist'

const initial = {
  /** A download of the list is under way; one at a time. */
  collectionSyncing: false,
  wantlistSyncing: false,
  /** The stored list is being compared with the service's, or downloaded after that. */
  collectionCheckingSync: false,
  wantlistCheckingSync: false,
  /** A check waits for the other list's download to end. */
  collectionWaiting: false,
  wantlistWaiting: false,
  /** A check of this session has ended, so that an empty list is known to be empty. */
  collectionChecked: false,
  wantlistChecked: false,
  /** What the last check or download failed with. */
  collectionError: null as string | null,
  wantlistError: null as string | null,
  /** Percentage of the running download, 100 once it is stored. */
  collectionSyncProgress: 0,
  wantlistSyncProgress: 0,
  /** Pages received so far, of the pages of the whole list. */
  collectionCurrentPage: 0,
  wantlistCurrentPage: 0,
  collectionTotalPages: 0,
  wantlistTotalPages: 0,
  /** It is not known yet who is signed in, or in which currency: no download has been queued. */
  isAppLoading: true,
  currentSyncType: null as 'COLLECTION' | 'WANTLIST' | null,
}

export type SharedSyncState = typeof initial

const listeners = new Set<() => void>()
let snapshot: Readonly<SharedSyncState> = initial

/**
 * What the two downloads, `AppStartSync` and the screens know of each other's work. Its fields are simply
 * assigned; components follow them with `useSharedSyncState`.
 */
export const sharedSyncState = new Proxy(
  { ...initial },
  {
    set(state, field, value) {
      if (Reflect.get(state, field) === value) return true
      Reflect.set(state, field, value)
      snapshot = { ...state }
      listeners.forEach((listener) => listener())
      return true
    },
  },
)

onSessionEnd(() => {
  Object.assign(sharedSyncState, { ...initial, isAppLoading: sharedSyncState.isAppLoading })
})

const subscribe = subscribeTo(listeners)

export const useSharedSyncState = () => useSyncExternalStore(subscribe, () => snapshot)

/** The right to download, which one list holds at a time. */
const rightToDownload = (list: ListName) => {
  const canStart = () => !sharedSyncState.collectionSyncing && !sharedSyncState.wantlistSyncing
  const start = () => {
    const isFree = canStart()
    if (isFree) sharedSyncState[`${list}Syncing`] = true
    return isFree
  }
  const end = () => {
    sharedSyncState[`${list}Syncing`] = false
  }
  return [canStart, start, end] as const
}

export const [canStartCollectionSync, startCollectionSync, endCollectionSync] = rightToDownload('collection')
export const [canStartWantlistSync, startWantlistSync, endWantlistSync] = rightToDownload('wantlist')
