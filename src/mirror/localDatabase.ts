import { bugReporter } from '@/platform/bugReporter'
import { errorText } from '@/core/errorText'
import { logAppError } from '@/core/logAppError'
import { onSessionEnd } from '@/core/sessionEnd'
import { storage } from '@/core/storage'
import { storedIdentity } from '@/core/storedIdentity'
import { newMoment, updateOwnMarks } from '@/state/ownMarks'
import { runInChunks, type PausableWork } from './runInChunks'
import type { CollectionItem, WantlistItem } from './schema'
import { Database } from './storage/database'
import { openBlockStore } from './storage/openBlockStore'
import { SavedDatabase } from './storage/savedDatabase'

/** The one local database of the app. It holds what the signed-in user downloaded. */
export const database = new Database()

const reportFailure = (error: unknown) => logAppError(error, { fingerprint: 'Local database' })

let opening: Promise<SavedDatabase | null> | undefined

const open = async () => {
  try {
    const store = await openBlockStore()
    const saved = new SavedDatabase(database, store, () => storedIdentity()?.username ?? null, reportFailure)
    await saved.open()
    return saved
  } catch (error) {
    // Without storage on the device, the lists are downloaded at every start.
    reportFailure(error)
    return null
  }
}

/** Settles when the stored lists are there. */
export const openDatabase = async () => {
  await (opening ??= open())
}

/** Settles when the stored collection or wantlist is there, while a longer list may still be on its way. */
export const openList = async (type: 'CollectionItem' | 'WantlistItem') => {
  if (!database.objects(type).length) await openDatabase()
}

/** Settles when everything that was written is on the device. */
export const saveDatabase = async () => {
  const saved = await opening
  await saved?.save()
}

/** Under this key the first copies of the collection are kept for the next start. */
export const COLLECTION_TOP = 'collection:top'

/** Empties the database, on the device too. Never fails. */
export async function clearRealmDatabase() {
  try {
    storage.remove(COLLECTION_TOP)
    database.write(() => database.deleteAll())
    await saveDatabase()
    bugReporter.log.info('Auth Provider: Realm database cleared')
  } catch (error) {
    bugReporter.log.error(`Auth Provider: Failed to clear Realm - ${errorText(error)}`)
    reportFailure(error)
  }
}

onSessionEnd(clearRealmDatabase)

// A removed copy must not be back at the next start. The Collection tab saves its first copies again when it shows them.
database.addListener('CollectionItem', (_, { deleted, inserted }) => {
  if (deleted.length && !inserted.length) storage.remove(COLLECTION_TOP)
})

const keepCount = (type: 'CollectionItem' | 'WantlistItem', count: 'collectionCount' | 'wantlistCount') =>
  database.addListener(type, (records, { deleted, inserted }) => {
    if (deleted.length || inserted.length)
      database.write(() => database.create('UserCounts', { _id: 1, [count]: records.length }))
  })
keepCount('CollectionItem', 'collectionCount')
keepCount('WantlistItem', 'wantlistCount')

type Entry = CollectionItem | WantlistItem

/** A count may pause after this many entries. */
const STEP = 500

/** How long a count waits, in milliseconds, so that it does not slow down the sorting of the list. */
const COUNT_DELAY = 500

/** Updates the marks of what the user has or wants in the lists of other pages. */
const keepMarks = (type: 'CollectionItem' | 'WantlistItem', mark: 'in_collection' | 'in_wantlist') => {
  /** How many entries fit. When the list changes meanwhile, the new one is counted. */
  function* count(fits: (entry: Entry) => boolean): PausableWork<number> {
    const entries = database.objects(type)
    let found = 0
    for (let start = 0; start < entries.length; start += STEP) {
      yield
      found += entries.slice(start, start + STEP).filter(fits).length
    }
    return entries === database.objects(type) ? found : yield* count(fits)
  }

  function* countMarks(changed: readonly Entry[], at: number): PausableWork<void> {
    for (const { release } of changed) {
      const id = release?.vellomiId
      const master = release?.masterRelease?.vellomiId
      if (id) updateOwnMarks(id, { [mark]: yield* count((other) => other.release?.vellomiId === id) }, at)
      if (master) {
        const versions = yield* count((other) => other.release?.masterRelease?.vellomiId === master)
        updateOwnMarks(`master ${master}`, { [mark]: versions }, at)
      }
    }
  }

  database.addListener(type, (records, { deleted, inserted }) => {
    // A list that was read or downloaded as a whole reports no single changes.
    if (inserted === records) return
    const counts = countMarks([...deleted, ...inserted], newMoment())
    setTimeout(() => void runInChunks(counts), COUNT_DELAY)
  })
}
keepMarks('CollectionItem', 'in_collection')
keepMarks('WantlistItem', 'in_wantlist')
