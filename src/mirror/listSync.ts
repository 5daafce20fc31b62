import type { Currency } from '@/core/graphqlDocuments'
import { logAppError } from '@/core/logAppError'
import { SyncTrigger } from '@/core/luciqFlow'
import { currentSession } from '@/core/sessionEnd'
import { SessionEnded } from '@/core/SessionEnded'
import { sessionMap } from '@/core/sessionMap'
import { storage } from '@/core/storage'
import { storedIdentity } from '@/core/storedIdentity'
import { askAgain } from './askAgain'
import { recordChanges, type ListType } from './changeList'
import { profileCurrency } from './displayCurrency'
import { database, openList, saveDatabase } from './localDatabase'
import { isNearlyWhole, MAX_PAGES, readPages, type ListPage } from './readPages'
import { runInChunks } from './runInChunks'
import type { Input } from './storage/recordType'
import type { RecordIn } from './schema'
import { sessionBound, type InSession } from './sessionBound'
import { sharedSyncState, type ListName } from './sharedSyncState'
import { syncLog } from './syncLog'
import { syncReports, type Download } from './syncReports'
import { customTrace, stopTrace } from './syncTraces'
import type { NewList } from './storage/table'

export const PAGE_SIZE = 500
/** How long a page is retried on a bad connection, in milliseconds. One that fails would cost all the others. */
const PATIENCE = 60_000
/** How long the screen shows that everything has arrived, in milliseconds. */
const END_SHOWN_FOR = 150
/** A second pull within this time after a refresh means that the user still sees something wrong. */
const PULLED_AGAIN = 60_000
const DAY = 86_400_000
/** A list of up to this many entries is downloaded again every day, one of twice as many every second day. */
const ENTRIES_A_DAY = 5000
const lifetime = (entries: number) => DAY * Math.ceil(entries / ENTRIES_A_DAY)

/** Tells whether the service's list has changed since the last download. */
interface ListHead {
  readonly total: number
  /** The entry that was added last. */
  readonly newestId: number | null
}

/** One list of the service, in one order and one currency. Both requests fail when no list comes back. */
export interface ListSource<Node> {
  head(): Promise<ListHead>
  page(after: string): Promise<ListPage<Node>>
}

/** What differs between the collection and the wantlist. */
export interface ListDescription<N extends ListType, Node> {
  readonly name: ListName
  readonly type: N
  readonly notStored: 'NullCollectionItem' | 'NullWantlistItem'
  readonly traceName?: string
  /** The display currency; absent until the profile is known. */
  currency(): Currency | undefined
  source(username: string, currency: Currency): ListSource<Node>
  /** The record of an entry; null when there is nothing to store. */
  toRecord(node: Node): Input<RecordIn<N>> | null
  /** Whether the other list is busy, and how often to look again, in milliseconds. */
  hasToWait(): boolean
  readonly looksEvery: number
  /** Claims the right to download; false when it is taken. */
  start(): boolean
  end(): void
  onProgress(percentage: number): void
  readonly checkFailure: Failure
  readonly downloadFailure: Failure
}

interface Failure {
  readonly fingerprint: string
  /** Shown to the user. */
  readonly text: string
}

export interface SyncOptions {
  /** The user asks for a new download, which does not wait for that of the other list. */
  isForced?: boolean
  /** Nobody asked for it; once per user and app run is enough. */
  isAutomatic?: boolean
  /** The stored list is known to be wrong, and a new download is needed. */
  isOutdated?: boolean
  /** The user pulled the list down. The second time within a minute it counts as outdated. */
  isPulled?: boolean
  /** The service's number of entries, from a reply. The list is checked only if another number is stored. */
  total?: number
  trigger?: string
}

const delay = (milliseconds: number) => new Promise<void>((resolve) => setTimeout(resolve, milliseconds))

/** Makes the function that compares a list of the local database with the service's, and downloads it if they differ. */
export const createListSync = <N extends ListType, Node>(list: ListDescription<N, Node>) => {
  const field = <Name extends string>(name: Name) => `${list.name}${name}` as const
  const reports = syncReports(list.name)
  const log = syncLog[list.name]
  const automaticallyChecked = new Set<string>()
  /** When the last refresh ended well, by user. */
  const refreshedAt = sessionMap<string, number>()
  let running: Promise<void> | null = null

  const OUTDATED = field('Outdated')
  /** How often the stored list was found to be wrong since its last download. Above 0, the next check downloads it. */
  const marks = () => storage.getNumber(OUTDATED) ?? 0
  const markOutdated = () => storage.set(OUTDATED, marks() + 1)
  /** The number of marks when the newest check began. A mark set since may be about entries that had already arrived. */
  let knownMarks = 0

  const setProgress = (percentage: number) => {
    sharedSyncState[field('SyncProgress')] = percentage
    list.onProgress(percentage)
  }

  const DOWNLOADED_AT = field('DownloadedAt')
  const TRIED_AT = field('TriedAt')
  /** A date in the future comes from a clock that was wrong. */
  const timeSince = (key: string) => Math.abs(Date.now() - (storage.getNumber(key) ?? 0))
  /**
   * Whether the list is too old, since its prices and copies for sale are those of the last download. A download that
   * breaks off is tried again a day later, or visits that are too short for it would start it each time.
   */
  const hasToRefresh = (entries: number, isPulled: boolean) => {
    if (!storage.getNumber(DOWNLOADED_AT)) storage.set(DOWNLOADED_AT, Date.now())
    return timeSince(DOWNLOADED_AT) > lifetime(entries) && (isPulled || timeSince(TRIED_AT) > DAY)
  }

  /** The stored entries, and those that could not be stored. */
  const localCount = () =>
    database.objects(list.type).length + (database.objects(list.notStored)[0]?.value ?? 0)

  const isSyncNeeded = ({ total, newestId }: ListHead, currency: Currency, isPulled: boolean) => {
    const records = database.objects(list.type)
    const last = database.objects(list.notStored)[0]
    const localLen = localCount()
    const countMismatch = total !== localLen
    const newest = records.find(({ vellomiId }) => vellomiId === newestId)
    const isNewestHere = !!newest && records.every(({ addedAt }) => addedAt <= newest.addedAt)
    // The newest at the last download may be one that could not be stored.
    const headMismatch = !isNewestHere && newestId !== last?.firstId
    const isOutdated = knownMarks > 0 || currency !== last?.currency || hasToRefresh(records.length, isPulled)
    const isNeeded = records.length ? isOutdated || countMismatch || headMismatch : total > 0
    log.decided(isNeeded, { apiCount: total, dbLen: records.length, localLen, countMismatch, headMismatch })
    return isNeeded
  }

  /** Asks again when the user has changed the list meanwhile, since that would look like a change made elsewhere. */
  const readHead = async (source: ListSource<Node>, inSession: InSession): Promise<ListHead> => {
    const records = database.objects(list.type)
    const head = await askAgain(() => source.head(), inSession)
    return records === database.objects(list.type) ? head : readHead(source, inSession)
  }

  /** Adds a page to the new list. An entry that the database refuses is left out, and the others are stored. */
  function* read(nodes: readonly Node[], newList: NewList<RecordIn<N>>, download: Download) {
    for (const node of nodes) {
      try {
        const record = list.toRecord(node)
        if (record) newList.add(record)
        else download.leftOut += 1
      } catch (error) {
        download.leftOut += 1
        download.refusals.push(String(error))
      }
      yield
    }
  }

  const receive = async (
    source: ListSource<Node>,
    download: Download,
    newList: NewList<RecordIn<N>>,
    inSession: InSession,
  ) => {
    download.received = 0
    download.pages = 0
    download.leftOut = 0
    download.refusals.length = 0
    sharedSyncState[field('CurrentPage')] = 0
    setProgress(0)
    let requests = 0
    const request = async (after: string) => {
      const number = ++requests
      if (number === MAX_PAGES) reports.pageLimitReached()
      const startedAt = Date.now()
      const page = await askAgain(() => source.page(after), inSession, PATIENCE)
      reports.pageReceived(download, number, page.nodes.length, Date.now() - startedAt)
      return page
    }
    const { total, ...changes } = await readPages(
      request,
      download.total,
      inSession,
      async ({ nodes, total }) => {
        const startedAt = Date.now()
        await inSession(runInChunks(read(nodes, newList, download)))

        download.pages += 1
        download.received += nodes.length
        download.total = total || download.total
        const percentage = download.total ? (download.received / download.total) * 100 : 0
        reports.pageRead(download, percentage, Date.now() - startedAt)
        sharedSyncState[field('CurrentPage')] = download.pages
        setProgress(Math.min(percentage, 99))
      },
    )
    // Some may have come twice.
    const received = newList.records.length + download.leftOut
    return { received, missing: Math.max(0, total - received), ...changes }
  }

  /**
   * The service may order equal entries differently on each page, so that one comes twice and another not at all. So
   * the list is read again for as long as that brings missing entries. The service counts what is still missing then,
   * but never returns it.
   */
  const receiveWhole = async (source: ListSource<Node>, download: Download, inSession: InSession) => {
    const newList = database.newList(list.type)
    for (let lacking = Infinity; ;) {
      const { received, missing, ...changes } = await receive(source, download, newList, inSession)
      const isWhole = !missing || isNearlyWhole(received, missing)
      // Otherwise the service broke off.
      const isAtEnd = isWhole || download.received >= download.total
      if (!missing || missing >= lacking || changes.hasChanged || !isAtEnd) {
        if (!isWhole) throw new Error(`The service gave ${received} of ${download.total} entries.`)
        return { newList, missing, ...changes }
      }
      lacking = missing
    }
  }

  /** The stored list stays until the new one is whole, and is then replaced in one write. */
  const replaceStoredList = async (
    source: ListSource<Node>,
    download: Download,
    { newestId }: ListHead,
    currency: Currency,
    inSession: InSession,
  ) => {
    reports.started(download)
    const stopRecording = recordChanges(list.type)
    const trace = await customTrace(list.traceName)
    try {
      const { newList, missing, hasChanged, hasShrunk } = await receiveWhole(source, download, inSession)
      const receivedAt = Date.now()
      if (download.session !== currentSession()) throw new SessionEnded()
      // When the list changed during the download, what is missing may be an entry that moved between two pages. It
      // must not count as one that the service never returns, so that the next check finds the difference.
      const notStored = download.leftOut + (hasChanged ? 0 : missing)
      // A removal elsewhere moves another entry up to a page received before. It is missing then, though the number agrees.
      if (hasShrunk) markOutdated()
      const repeatChanges = stopRecording()
      database.write(() => {
        database.replaceAll(list.type, newList)
        repeatChanges()
        database.create(list.notStored, { value: notStored, firstId: newestId, currency })
      })
      await inSession(saveDatabase())
      if (marks() === knownMarks) storage.remove(OUTDATED)
      storage.set(DOWNLOADED_AT, receivedAt)
      reports.stored(download, newList.records.length, receivedAt)
      setProgress(100)
      await inSession(delay(END_SHOWN_FOR))
    } finally {
      stopRecording()
      void stopTrace(trace)
      reports.ended(download)
    }
  }

  const check = async (
    username: string,
    { isForced = false, isPulled = false, trigger = SyncTrigger.Unknown }: SyncOptions,
    inSession: InSession,
    onDownload: () => void,
  ): Promise<void> => {
    const session = currentSession()
    const hasWaited = !isForced && list.hasToWait()
    if (hasWaited) log.deferred()
    while (!isForced && list.hasToWait()) {
      sharedSyncState[field('Waiting')] = true
      await inSession(delay(list.looksEvery))
    }
    sharedSyncState[field('Waiting')] = false

    await inSession(openList(list.type))
    sharedSyncState[field('CheckingSync')] = true
    const currency = list.currency()
    if (!currency) {
      // `AppStartSync` asks again as soon as the profile is there.
      if (!profileCurrency()) return log.noCurrency(username)
      throw new Error('The display currency is unknown.')
    }
    const source = list.source(username, currency)
    knownMarks = marks()
    const head = await readHead(source, inSession)
    const { total } = head
    if (!Number.isInteger(total)) throw new Error('The reply holds no count.')
    sharedSyncState[field('TotalPages')] = Math.ceil(total / PAGE_SIZE)
    if (!isSyncNeeded(head, currency, isPulled)) return

    const download: Download = {
      session,
      username,
      trigger: hasWaited ? SyncTrigger.DeferredPoll : trigger,
      isForced,
      startedAt: Date.now(),
      localCount: database.objects(list.type).length,
      total,
      received: 0,
      pages: 0,
      leftOut: 0,
      refusals: [],
    }
    if (!list.start()) {
      reports.disrupted(download)
      // The other list started first. A check that was not forced runs again after it.
      return isForced ? undefined : check(username, { isPulled, trigger }, inSession, onDownload)
    }
    onDownload()
    // Who pulls an old list down wants it now, also at the next check.
    storage.set(TRIED_AT, isPulled ? 0 : Date.now())
    await replaceStoredList(source, download, head, currency, inSession)
  }

  const run = async (username: string, options: SyncOptions) => {
    let failure = list.checkFailure
    sharedSyncState[field('SyncProgress')] = 0
    try {
      await sessionBound((inSession) =>
        check(username, options, inSession, () => {
          failure = list.downloadFailure
        }),
      )
      sharedSyncState[field('Error')] = null
      sharedSyncState[field('Checked')] = true
    } catch (error) {
      if (error instanceof SessionEnded) return
      logAppError(error, { fingerprint: failure.fingerprint })
      setProgress(0)
      sharedSyncState[field('Error')] = failure.text
      sharedSyncState[field('Checked')] = true
    } finally {
      sharedSyncState[field('Waiting')] = false
      list.end()
      sharedSyncState[field('CheckingSync')] = false
    }
  }

  const sync = async (username: string | undefined, options: SyncOptions) => {
    if (options.total === localCount() && !options.isOutdated) return
    log.entry(username, options.trigger ?? SyncTrigger.Unknown, !!options.isForced)
    if (!username) return log.noUser()
    // A late reply to a former user can start a check of their list, which the next user must not get.
    const signedIn = storedIdentity()?.username
    if (signedIn && signedIn !== username) return
    if (options.isAutomatic) {
      if (automaticallyChecked.has(username)) return
      automaticallyChecked.add(username)
    }
    if (options.isForced || options.isOutdated) markOutdated()
    // A check that began after the last mark answers this call, too.
    const isAnswered = () => marks() <= knownMarks
    if (running && isAnswered()) log.alreadyRunning(username)
    while (running) {
      await running
      if (isAnswered()) return
    }
    running = run(username, options).finally(() => {
      running = null
    })
    await running
  }

  /** Settles when the check, and any download it started, are over. Failures are reported and shown. */
  return async (username: string | undefined, options: SyncOptions = {}) => {
    if (!username || !options.isPulled) return sync(username, options)
    const isPulledAgain = Date.now() - (refreshedAt.get(username) ?? 0) < PULLED_AGAIN
    await sync(username, { ...options, isOutdated: isPulledAgain })
    if (!sharedSyncState[field('Error')]) refreshedAt.set(username, Date.now())
  }
}
