import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logAppError } from '@/core/logAppError'
import { logEvent } from '@/core/logEvent'
import { storedIdentity } from '@/core/storedIdentity'
import { changeList } from '@/mirror/changeList'
import { database } from '@/mirror/localDatabase'
import { getWant, saveNotesApi } from '@/state/api/wantlistRequests'
import type { Sent } from '@/state/write'

/** Names an entry in the local wantlist, and its release on the service. */
type EntryId = { entryId: string; releaseId: number }

// A reply that was read while a note was being saved may hold the old one.
let savesRunning = 0
let savesEnded = 0

/** Reads the note as it is on the service, and keeps it here. Undefined where the service does not tell. */
export async function readNote({ entryId, releaseId }: EntryId): Promise<string | undefined> {
  const userName = storedIdentity()?.username
  if (!userName) return undefined
  const endedBefore = savesEnded
  const { notes } = await getWant(userName, releaseId)
  if (notes === undefined || savesRunning > 0 || savesEnded > endedBefore) return undefined
  storeNote(entryId, notes)
  return notes
}

/** Saves an entry's note on the service and then here. Tells how that ended on the service. */
export async function saveNote({ entryId, releaseId }: EntryId, text: string): Promise<Sent<void>> {
  const userName = storedIdentity()?.username
  if (!userName) return { end: 'refused', error: undefined }
  savesRunning += 1
  const sent = await saveNotesApi({ notes: text, userName, id: releaseId })
  savesRunning -= 1
  savesEnded += 1
  void logEvent(AnalyticsGeneralEventKey.EDIT_WANTLIST_ITEM_FIELD, { item_id: releaseId })
  if (sent.end === 'done') storeNote(entryId, text)
  return sent
}

function storeNote(entryId: string, text: string) {
  try {
    changeList('WantlistItem', () => {
      // An entry that was removed meanwhile must not come back.
      const entry = database.objectForPrimaryKey('WantlistItem', entryId)
      if (entry && entry.notes?.plain !== text)
        database.create('WantlistItem', { id: entryId, notes: { ...entry.notes, plain: text } })
    })
  } catch (error) {
    logAppError(error, { fingerprint: 'saveNote|write' })
  }
}
