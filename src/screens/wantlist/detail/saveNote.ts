import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logAppError } from '@/core/logAppError'
import { logEvent } from '@/core/logEvent'
import { storedIdentity } from '@/core/storedIdentity'
import { database } from '@/mirror/localDatabase'
import { saveNotesApi } from '../wantlistRequests'

/** Saves an entry's note on the service and then here; false when the service did not take it. */
export async function saveNote(entryId: string, releaseId: number, text: string) {
  const userName = storedIdentity()?.username
  const reply = userName ? await saveNotesApi({ notes: text, userName, id: releaseId }) : undefined
  void logEvent(AnalyticsGeneralEventKey.EDIT_WANTLIST_ITEM_FIELD, { item_id: releaseId })
  if (!reply?.id) return false

  try {
    // An entry that was removed meanwhile must not come back.
    const entry = database.objectForPrimaryKey('WantlistItem', entryId)
    if (entry)
      database.write(() =>
        database.create('WantlistItem', { id: entryId, notes: { ...entry.notes, plain: text } }),
      )
  } catch (error) {
    logAppError(error, { fingerprint: 'saveNote|write' })
  }
  return true
}
