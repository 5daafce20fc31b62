import { FolderCopyIdsDocument } from '@/core/graphqlDocuments'
import { storage } from '@/core/storage'
import { getCollectionFolderListData } from '@/state/actions/collection'
import type { Folder } from '@/state/records'
import { store } from '@/state/store'
import { nodesOf } from '@/utils/nodesOf'
import { askService } from './askService'
import { syncCollection } from './collectionSync'
import { PAGE_SIZE } from './listSync'
import { database, openList } from './localDatabase'
import { storedFolders } from './storedFolders'

/** The key for the differences that the last download has not resolved, so that they don't repeat it for ever. */
const KNOWN_DIFFERENCES = 'collection:folderDifferences'

/** The ids of the newest copies in a folder; none when the service can't be asked. */
async function copiesIn(username: string, folderId: number): Promise<string[]> {
  if (!folderId) return []
  const { data } = await askService(FolderCopyIdsDocument, { username, folderId, first: PAGE_SIZE })
  return nodesOf(data?.user?.collectionItems).map(({ id }) => id)
}

/** Folders that have fewer copies on the service than here, and copies of the shown folder that are in another one here. */
function differencesFrom(folders: readonly Folder[], shownFolder: number, shownCopies: readonly string[]) {
  const counts = new Map(folders.map(({ id, count }) => [id, count]))
  const overfull = storedFolders(database.objects('CollectionItem'))
    .map(({ id, count }) => ({ id, surplus: count - (counts.get(id) ?? 0) }))
    .filter(({ id, surplus }) => id !== 0 && surplus > 0)
  const misplaced = shownCopies.filter((id) => {
    const folder = database.objectForPrimaryKey('CollectionItem', id)?.folder
    return folder && folder.vellomiId !== shownFolder
  })
  return overfull.length || misplaced.length ? JSON.stringify({ overfull, misplaced }) : null
}

/**
 * Loads the folders of the collection. Copies that were moved on another device, which a check of the whole list can't
 * detect, show in the sizes of the folders and among the copies of the shown one. The collection is then downloaded
 * again.
 */
export async function loadFolders(userName: string, shownFolder = 0) {
  const asked = store.dispatch(getCollectionFolderListData({ userName }))
  const askedCopies = copiesIn(userName, shownFolder).catch(() => [])
  await openList('CollectionItem')
  const copies = database.objects('CollectionItem')
  const [reply, shownCopies] = await Promise.all([asked, askedCopies])
  const folders = store.getState().userCollectionFolderList.userCollectionFolderListData?.folders
  // A reply from before a change made here proves nothing.
  if (!reply || !folders?.length || copies !== database.objects('CollectionItem')) return

  const differences = () => differencesFrom(folders, shownFolder, shownCopies)
  const found = differences()
  if (found === (storage.getString(KNOWN_DIFFERENCES) ?? null)) return
  if (found) await syncCollection(userName, { isOutdated: true })
  const remaining = found && differences()
  if (remaining) storage.set(KNOWN_DIFFERENCES, remaining)
  else storage.remove(KNOWN_DIFFERENCES)
}
