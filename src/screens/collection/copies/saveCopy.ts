import { showErrorMessage } from '@/components/notices/flashMessages'
import { showOwnRating } from '@/components/release/useOwnRating'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { currentSession } from '@/core/sessionEnd'
import { storedCopiesOf } from '@/mirror/singleItemHooks'
import { getCollectionData } from '@/state/api/releaseRequests'
import { tellChanged } from '@/state/changes'
import { addToCollection } from '@/state/actions/collection'
import type { CopyChanges, CopyValues, CollectionCopies, CollectionRelease, CopyNote } from '@/state/records'
import type { AppDispatch } from '@/state/store'
import { endOfAll, type End } from '@/state/write'
import {
  deleteUserRating,
  getCollectionDetails,
  updateCollectionFields,
  updateCollectionFolder,
  updateCollectionRating,
  type CopyAddress,
} from '@/state/api/collectionRequests'

type CopyId = Omit<CopyAddress, 'folderId'>

/** Folder 0 is "All". A copy that is put there, or in no folder, goes into the first one. */
export const folderOf = ({ folder_id }: Pick<CopyValues, 'folder_id'>) => folder_id || 1

/** Writes what was changed of a copy, and nothing else: the rest may have been changed elsewhere meanwhile. */
export async function saveCopy(copy: CopyId, { rating, folder_id, notes }: CopyChanges): Promise<End> {
  const ends = await Promise.all<End>([
    rating === undefined ? 'done' : saveRating(copy, rating),
    folder_id === undefined
      ? saveNotesWhereItIs(copy, notes)
      : saveFolderAndNotes(copy, { folder_id, notes }),
  ])
  return endOfAll(ends)
}

/** Looks up the folder that holds the copy now, since the path of a note contains it. */
async function saveNotesWhereItIs(copy: CopyId, notes: readonly CopyNote[]): Promise<End> {
  if (notes.length === 0) return 'done'
  const session = currentSession()
  const copies = await getCollectionDetails(copy.releaseId, copy.userName).catch(() => undefined)
  if (session !== currentSession()) return 'unclear'
  const held = copies?.releases.find(({ instance_id }) => instance_id === copy.instanceId)
  if (held) return saveNotes({ ...copy, folderId: folderOf(held) }, notes)
  // Reloads the lists, as a refused write does: the page of the copies may still show one that is gone.
  tellChanged(['copies'])
  return 'refused'
}

/** Moves the copy first, so that its notes find it there. */
async function saveFolderAndNotes(copy: CopyId, { folder_id, notes }: Omit<CopyValues, 'rating'>) {
  const folderId = folderOf({ folder_id })
  const end = await updateCollectionFolder({ ...copy, folderId })
  return end === 'done' ? saveNotes({ ...copy, folderId }, notes) : end
}

async function saveRating({ userName, releaseId }: Omit<CopyId, 'instanceId'>, rating: number): Promise<End> {
  const end = await (rating > 0
    ? updateCollectionRating({ userName, releaseId, rating })
    : deleteUserRating(releaseId, userName))
  if (end === 'done') showOwnRating(userName, releaseId, rating)
  return end
}

const saveNotes = async (copy: CopyAddress, notes: readonly CopyNote[]) =>
  endOfAll(
    await Promise.all(
      notes.map(({ field_id, value }) => updateCollectionFields({ ...copy, fieldId: field_id, value })),
    ),
  )

/** The copy that was added last, of several of one release. */
const newestOf = (copies: readonly CollectionRelease[]): CollectionRelease | undefined =>
  [...copies].sort(
    (one, other) =>
      Date.parse(other.date_added ?? '') - Date.parse(one.date_added ?? '') ||
      other.instance_id - one.instance_id,
  )[0]

type NewCopy = {
  userName: string
  releaseId: number
  dispatch: AppDispatch
  /** Brings the newest copy into the local collection. */
  storeNewestCopy: () => Promise<unknown>
  /** Called after the add with the user's copies of the release, or with false when they could not be loaded. */
  onAdded?: (copies: CollectionCopies | false) => void
}

/**
 * Its `save` adds a copy with its rating and notes, and resolves true once all is saved. It tells the user of a failure,
 * and the next call goes on from there: what is added already is not added again.
 */
export function newCopySaver({ userName, releaseId, dispatch, storeNewestCopy, onAdded }: NewCopy) {
  let session: number
  const hasSignedOut = () => session !== currentSession()
  let isAdded = false
  let instanceId: number | undefined
  let isFirstWrite = true
  let hasRated = false

  async function add(folderID: number) {
    const known = storedCopiesOf(releaseId)
    const reply = await dispatch(addToCollection({ userName, folderID, albumID: releaseId, known }))
    isAdded = reply?.status === 201
    if (isAdded) void logEvent(AnalyticsGeneralEventKey.RELEASE_CLICK_COLLECTION_ADD, { item_id: releaseId })
    // The action itself reports a failed request.
    else if (reply) showErrorMessage()
    return isAdded
  }

  /** Only the list of copies tells the id of the new one. */
  async function findCopy() {
    const ask = () => getCollectionData({ username: userName, release_id: releaseId })
    let copies = await ask()
    if (!copies?.releases.length) copies = await ask()
    onAdded?.(copies ?? false)
    instanceId = newestOf(copies?.releases ?? [])?.instance_id
    await storeNewestCopy()
  }

  /** A rating belongs to the release, so untouched stars leave an earlier one alone. */
  async function rate(rating: number): Promise<End> {
    if (rating === 0 && !hasRated) return 'done'
    const end = await saveRating({ userName, releaseId }, rating)
    if (end === 'done') hasRated = rating > 0
    return end
  }

  async function write(values: CopyValues): Promise<End> {
    const copy = instanceId !== undefined && { userName, releaseId, instanceId }
    if (copy && !isFirstWrite)
      return endOfAll(await Promise.all([rate(values.rating), saveFolderAndNotes(copy, values)]))
    isFirstWrite = false

    const rated = await rate(values.rating)
    if (hasSignedOut()) return 'unclear'
    const notes = values.notes.filter(({ value }) => value)
    if (copy) return endOfAll([rated, await saveNotes({ ...copy, folderId: folderOf(values) }, notes)])
    return notes.length > 0 ? 'refused' : rated
  }

  async function save(values: CopyValues): Promise<boolean> {
    session = currentSession()
    if (!isAdded && !(await add(folderOf(values)))) return false
    if (instanceId === undefined) await findCopy()
    if (hasSignedOut()) return false
    const end = await write(values)
    if (end === 'refused')
      showErrorMessage('The copy was added, but some of its details were not saved. Please save again.')
    return end === 'done'
  }
  /** `addedCopy` gives the instance id of the copy, as soon as it is known. */
  return { save, addedCopy: () => instanceId }
}
