import { storage } from '@/core/storage'
import { bugReporter } from '@/platform/bugReporter'
import { profileCurrency } from './displayCurrency'
import { sharedSyncState as flags, type ListName } from './sharedSyncState'

type Username = string | undefined

/** How the stored list and the service's differ. */
export interface Comparison {
  readonly apiCount: number
  readonly dbLen: number
  /** The stored entries and those that could not be stored. */
  readonly localLen: number
  readonly countMismatch: boolean
  readonly headMismatch: boolean
}

interface SyncLog {
  init(username: Username, dbCount: number, loading: boolean): void
  entry(username: Username, trigger: string, isForced: boolean): void
  alreadyRunning(username: Username): void
  deferred(): void
  noUser(): void
  noCurrency(username: Username): void
  decided(isNeeded: boolean, comparison: Comparison): void
}

const initLine = (username: Username, dbCount: number, loading: boolean) =>
  `init username=${username} dbCount=${dbCount} hasData=${dbCount > 0} collectionSyncing=${flags.collectionSyncing} wantlistSyncing=${flags.wantlistSyncing} isAppLoading=${flags.isAppLoading} -> loading=${loading}`

const emptyLine = (list: ListName, apiCount: number) =>
  apiCount
    ? `isSyncNeeded=true (dbEmpty, apiCount=${apiCount})`
    : `isSyncNeeded=false (both empty) apiCount=0 dbLen=0 — ${list} screen will stay on its initial loading state unless something clears it`

const noSyncLine = ({ dbLen, apiCount }: Comparison) =>
  `checkAndSync: no sync needed — dbLen=${dbLen} apiCount=${apiCount} — clearing loading state`

const collection = (line: string) => bugReporter.log.info(`[CollectionStore] ${line}`)
const wantlist = (line: string) => bugReporter.log.info(`[WantlistStore] ${line}`)

const wantlistGivesUp = (username?: string) =>
  wantlist(
    `checkAndSync BAIL: wantlistSyncing=${flags.wantlistSyncing} username=${username} curr_abbr=${profileCurrency()} — clearing loading`,
  )

/** The lines by which a bug report tells why a list was downloaded or not. People search for their wording. */
export const syncLog: Record<ListName, SyncLog> = {
  collection: {
    init: (...facts) => collection(initLine(...facts)),
    entry: (username, trigger, isForced) =>
      collection(
        `checkAndSync entry username=${username} curr=${profileCurrency()} forceSync=${isForced} trigger=${trigger} flags: checkingSync=${flags.collectionCheckingSync} collectionSyncing=${flags.collectionSyncing} wantlistSyncing=${flags.wantlistSyncing}`,
      ),
    alreadyRunning: () =>
      collection(
        `checkAndSync BAIL: ${flags.collectionSyncing ? 'collectionSyncing' : 'collectionCheckingSync'}=true`,
      ),
    deferred: () => collection('checkAndSync DEFER: wantlistSyncing=true, waitingForWantlist set'),
    noUser: () => collection('checkAndSync BAIL: no username — clearing loading'),
    noCurrency: (username) =>
      collection(`checkAndSync BAIL: no curr_abbr — username=${username} — clearing loading`),
    decided(isNeeded, comparison) {
      const { apiCount, dbLen, localLen, countMismatch, headMismatch } = comparison
      collection(
        dbLen
          ? `isSyncNeeded=${isNeeded} apiCount=${apiCount} localLen=${localLen} dbLen=${dbLen} countMismatch=${countMismatch} headMismatch=${headMismatch}`
          : emptyLine('collection', apiCount),
      )
      if (!isNeeded) collection(noSyncLine(comparison))
    },
  },

  wantlist: {
    init(...facts) {
      wantlist(initLine(...facts))
      if (flags.collectionSyncing) wantlist('Initial State: Collection is syncing, showing loading state')
    },
    entry: (username, trigger) =>
      wantlist(
        `checkAndSync entry username=${username} curr=${profileCurrency()} userCurrencyMMKV=${storage.getString('userCurrency')} trigger=${trigger} flags: checkingSync=${flags.wantlistCheckingSync} wantlistSyncing=${flags.wantlistSyncing} collectionSyncing=${flags.collectionSyncing}`,
      ),
    alreadyRunning(username) {
      if (flags.wantlistSyncing) wantlistGivesUp(username)
      else wantlist('checkAndSync BAIL: wantlistCheckingSync=true — clearing loading')
    },
    deferred: () =>
      wantlist(
        `checkAndSync DEFER: collectionSyncing=${flags.collectionSyncing} collectionCheckingSync=${flags.collectionCheckingSync} — waitingForCollection set`,
      ),
    noUser: wantlistGivesUp,
    noCurrency(username) {
      if (storage.getString('userCurrency')) wantlistGivesUp(username)
      else
        bugReporter.log.warn(
          '[WantlistStore] checkAndSync BAIL: no userCurrency (MMKV) — clearing loading state and releasing SyncManager queue',
        )
    },
    decided(isNeeded, comparison) {
      if (!comparison.dbLen) wantlist(emptyLine('wantlist', comparison.apiCount))
      if (!isNeeded) wantlist(`${noSyncLine(comparison)} and notifying SyncManager`)
    },
  },
}
