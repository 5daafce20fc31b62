import { AnalyticsGeneralEventKey as events } from '@/core/AnalyticsGeneralEventKey'
import { logAppError } from '@/core/logAppError'
import { logEvent } from '@/core/logEvent'
import { addLuciqAttribute, endLuciqFlow, LuciqFlow, startLuciqFlow } from '@/core/luciqFlow'
import type { ListName } from './sharedSyncState'

/** The facts about a running download. */
export interface Download {
  /** The session in which it began, and to whose user the result belongs. */
  readonly session: number
  readonly username: string
  readonly trigger: string
  readonly isForced: boolean
  readonly startedAt: number
  readonly localCount: number
  /** How many entries the service says there are. */
  total: number
  /** Entries and pages received so far. */
  received: number
  pages: number
  /** How many of them are not to be stored, or can't be. */
  leftOut: number
  /** Why entries could not be stored. */
  readonly refusals: string[]
}

const keys = {
  collection: {
    flow: LuciqFlow.CollectionSync,
    disrupted: events.COLLECTION_SYNC_DISRUPTED,
    started: events.COLLECTION_SYNC_START,
    compared: events.COLLECTION_SYNC_BATCH,
    progress: events.COLLECTION_SYNC_PROCESS,
    pageReceived: events.COLLECTION_REQUEST_COMPLETED,
    allReceived: null,
    pageRead: 'collection_header_creation_complete',
    refusals: events.COLLECTION_SYNC_ERRORS,
    storageStarted: events.COLLECTION_REALM_STORAGE_START,
    storageStopped: events.COLLECTION_REALM_STORAGE_STOP,
    downloaded: events.COLLECTION_DATA_SYNC_COMPLETE,
    completed: events.COLLECTION_SYNC_COMPLETE,
    ended: events.COLLECTION_TIME_TO_SYNC,
  },
  wantlist: {
    flow: LuciqFlow.WantlistSync,
    disrupted: events.WANTLIST_SYNC_DISRUPTED,
    started: events.WANTLIST_SYNC_START,
    compared: null,
    progress: events.WANTLIST_SYNC_PROCESS,
    pageReceived: null,
    allReceived: events.WANTLIST_REQUEST_COMPLETED,
    pageRead: null,
    refusals: null,
    storageStarted: events.WANTLIST_REALM_STORAGE_START,
    storageStopped: events.WANTLIST_REALM_STORAGE_STOP,
    downloaded: events.WANTLIST_DATA_SYNC_COMPLETE,
    completed: events.WANTLIST_SYNC_COMPLETE,
    ended: events.WANTLIST_TIME_TO_SYNC,
  },
} as const

const sizes = [
  { below: 100, text: '0-100' },
  { below: 500, text: '100-500' },
  { below: 1000, text: '500-1000' },
  { below: 5000, text: '1000-5000' },
]
const sizeRange = (count: number) => sizes.find(({ below }) => count < below)?.text ?? '5000+'

const send = (name: string | null, parameters: Parameters<typeof logEvent>[1]) => {
  if (name) void logEvent(name, parameters)
}

/** Reports the downloads of a list to the monitoring services. */
export const syncReports = (list: ListName) => {
  const key = keys[list]

  return {
    disrupted({ username, trigger }: Pick<Download, 'username' | 'trigger'>) {
      send(key.disrupted, { username, triggerSource: trigger, reason: 'Sync already in progress' })
    },

    started({ username, trigger, localCount, total, startedAt }: Download) {
      startLuciqFlow(key.flow)
      addLuciqAttribute(key.flow, 'SyncTrigger', trigger)
      send(key.compared, { username, localCount, apiCount: total })
      send(key.started, { username, totalCount: total, timestamp: startedAt })
    },

    pageReceived({ username }: Download, page: number, itemCount: number, duration: number) {
      send(key.pageReceived, { username, duration, itemCount, page })
    },

    pageLimitReached() {
      if (list === 'wantlist')
        logAppError(new Error('Wantlist sync safety limit reached'), {
          fingerprint: 'Wantlist Sync Safety Limit',
        })
    },

    pageRead({ received, total, pages }: Download, percentage: number, duration: number) {
      send(key.pageRead, { duration, page: pages })
      send(key.progress, {
        syncedItems: received,
        totalItems: total,
        percentage: percentage.toFixed(1),
        pageNumber: pages,
      })
    },

    stored(download: Download, createdCount: number, storageStartedAt: number) {
      const { username, pages, received, refusals, startedAt } = download
      const writeTime = Date.now() - storageStartedAt
      const downloadTime = storageStartedAt - startedAt
      addLuciqAttribute(key.flow, 'Size', sizeRange(received))
      send(key.allReceived, { username, duration: downloadTime, itemCount: createdCount })
      send(key.storageStarted, { username, itemCount: received, timestamp: storageStartedAt })
      send(key.storageStopped, { username, duration: writeTime, createdCount })
      send(key.downloaded, { username, duration: downloadTime, totalItems: received })
      send(key.completed, {
        username,
        totalItems: received,
        totalPages: pages,
        totalTimeMs: downloadTime,
        totalTimeSec: (downloadTime / 1000).toFixed(2),
        avgTimePerPageMs: (downloadTime / pages).toFixed(0),
        realmWriteTimeMs: writeTime,
      })
      if (refusals.length)
        send(key.refusals, { count: refusals.length, errors: JSON.stringify(refusals.slice(0, 5)) })
    },

    ended({ startedAt, isForced }: Download) {
      endLuciqFlow(key.flow)
      if (isForced || list === 'wantlist')
        send(key.ended, { duration: ((Date.now() - startedAt) / 1000).toFixed(1) })
    },
  }
}
