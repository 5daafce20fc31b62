import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logAppError } from '@/core/logAppError'
import { logEvent } from '@/core/logEvent'
import { storedIdentity } from '@/core/storedIdentity'
import { changeList } from '@/mirror/changeList'
import { database } from '@/mirror/localDatabase'
import { saveNotesApi } from '@/state/api/wantlistRequests'
import type { End } from '@/state/write'

/** Saves an entry's note on the service and then here. Tells how that ended on the service. */
export async function saveNote(entryId: string, releaseId: number, text: string): Promise<End> {
  const userName = storedIdentity()?.username
  if (!userName) return 'refused'
  const { end } = await saveNotesApi({ notes: text, userName, id: releaseId })
  void logEvent(AnalyticsGeneralEventKey.EDIT_WANTLIST_ITEM_FIELD, { item_id: releaseId })
  if (end !== 'done') return end

  try {
    changeList('WantlistItem', () => {
      // An entry that was removed meanwhile must not come back.
      const entry = database.objectForPrimaryKey('WantlistItem', entryId)
      if (entry) database.create('WantlistItem', { id: entryId, notes: { ...entry.notes, plain: text } })
    })
  } catch (error) {
    logAppError(error, { fingerprint: 'saveNote|write' })
  }
  return end
}
