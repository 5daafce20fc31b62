import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logAppError } from '@/core/logAppError'
import { logEvent } from '@/core/logEvent'
import { replyOrder } from '@/core/replyOrder'
import { storedIdentity } from '@/core/storedIdentity'
import { changeList } from '@/mirror/changeList'
import { database } from '@/mirror/localDatabase'
import { getWant, saveNotesApi } from '@/state/api/wantlistRequests'
import type { Sent } from '@/state/write'

/** Names an entry in the local wantlist, and its release on the service. */
type EntryId = { entryId: string; releaseId: number }

const notesOrder = replyOrder()

/** Reads the note as it is on the service, and keeps it here. Undefined where the service does not tell. */
export async function readNote({ entryId, releaseId }: EntryId): Promise<string | undefined> {
  const userName = storedIdentity()?.username
  if (!userName) return undefined
  const isNewest = notesOrder.ask(releaseId)
  const { notes } = await getWant(userName, releaseId)
  if (notes === undefined || !isNewest()) return undefined
  storeNote(entryId, notes)
  return notes
}

/** Saves an entry's note on the service and then here. Tells how that ended on the service. */
export async function saveNote({ entryId, releaseId }: EntryId, text: string): Promise<Sent<void>> {
  const userName = storedIdentity()?.username
  if (!userName) return { end: 'refused', error: undefined }
  const sent = await saveNotesApi({ notes: text, userName, id: releaseId })
  notesOrder.wrote(releaseId)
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
