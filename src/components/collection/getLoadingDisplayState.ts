import type { SharedSyncState } from '@/mirror/sharedSyncState'

export type WaitingForType = 'COLLECTION' | 'WANTLIST'

/** What the collection or the wantlist screen knows of its list's download. */
export type LoadingDisplayInput = {
  /** Progress in percent, as the data store reports it and as the screen keeps it. */
  backgroundLoadingPercentage?: number
  manualSyncProgress?: number
  isSyncing: boolean
  /** The user pulled the list down. */
  isRefreshing: boolean
  isPullingFromDB: boolean
  isHeadersLoading: boolean
  hasData: boolean
  dataLength?: number
  /** The other list, whose download comes first. */
  waitingForType?: WaitingForType | null
}

export type WaitingInfo = { type: WaitingForType; currentPage: number; totalPages: number }

export type LoadingDisplayState = {
  shouldShowInitialLoader: boolean
  shouldShowLoader: boolean
  displayPercentage: number
  loadingText: string
  waitingSubText?: string
  waitingInfo?: WaitingInfo
}

/** Pages received by the running downloads: what `useSharedSyncState` gives. */
type SyncPages = Pick<
  SharedSyncState,
  'collectionCurrentPage' | 'collectionTotalPages' | 'wantlistCurrentPage' | 'wantlistTotalPages'
>

const names = { COLLECTION: 'Collection', WANTLIST: 'Wantlist' }

const pagesOf = (type: WaitingForType, sync: SyncPages): WaitingInfo =>
  type === 'COLLECTION'
    ? { type, currentPage: sync.collectionCurrentPage, totalPages: sync.collectionTotalPages }
    : { type, currentPage: sync.wantlistCurrentPage, totalPages: sync.wantlistTotalPages }

/** The list is being filled for the first time. */
export const shouldShowInitialLoader = (input: LoadingDisplayInput) =>
  (input.isSyncing || input.isPullingFromDB) &&
  (!input.hasData || !input.dataLength) &&
  (input.manualSyncProgress ?? 0) < 100

export function shouldShowSyncLoader(input: LoadingDisplayInput) {
  const percentage = input.backgroundLoadingPercentage ?? 0
  return (
    !!input.waitingForType ||
    input.isRefreshing ||
    (percentage > 0 && percentage < 100) ||
    input.isPullingFromDB ||
    input.isHeadersLoading
  )
}

export function getDisplayPercentage(input: LoadingDisplayInput) {
  if (input.waitingForType) return 0
  const { backgroundLoadingPercentage: background, manualSyncProgress: manual } = input
  const percentage = (input.isRefreshing ? background || manual : manual || background) || 0
  return Math.min(Math.round(percentage), 100)
}

export function getLoadingText({ waitingForType, isRefreshing }: LoadingDisplayInput, sync: SyncPages) {
  if (!waitingForType) return isRefreshing ? 'Refreshing' : 'Loading'
  const { currentPage, totalPages } = pagesOf(waitingForType, sync)
  return `Currently syncing: ${names[waitingForType]} (${currentPage} of ${totalPages} pages)`
}

/** What a list screen shows about its download or, while it waits for the other list's download, about that one. */
export function getLoadingDisplayState(input: LoadingDisplayInput, sync: SyncPages): LoadingDisplayState {
  const { waitingForType } = input
  const displayPercentage = getDisplayPercentage(input)
  const isLoading = shouldShowInitialLoader(input) || shouldShowSyncLoader(input)
  return {
    shouldShowInitialLoader: shouldShowInitialLoader(input),
    shouldShowLoader: !!waitingForType || (isLoading && displayPercentage < 100),
    displayPercentage,
    loadingText: getLoadingText(input, sync),
    ...(waitingForType && {
      waitingSubText: `${names[waitingForType === 'WANTLIST' ? 'COLLECTION' : 'WANTLIST']} syncs next`,
      waitingInfo: pagesOf(waitingForType, sync),
    }),
  }
}
