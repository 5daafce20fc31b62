import { sessionMap } from '@/core/sessionMap'
import { getCollectionFolderListData } from '@/state/actions/collection'
import { store } from '@/state/store'
import { syncCollection } from './collectionSync'
import { database, openList } from './localDatabase'
import { storedFolders } from './storedFolders'

/** The numbers for which the collection was downloaded already. The same ones must not repeat that for ever. */
const downloadedFor = sessionMap<string, true>()

/**
 * Loads the folders of the collection. When one of them has fewer copies than are stored of it, a copy was moved on
 * another device, which no check of the whole list can tell, and the collection is downloaded anew.
 */
export async function loadFolders(userName: string) {
  const asked = store.dispatch(getCollectionFolderListData({ userName }))
  await openList('CollectionItem')
  const copies = database.objects('CollectionItem')
  const reply = await asked
  const folders = store.getState().userCollectionFolderList.userCollectionFolderListData?.folders
  // Numbers from before a change made here tell nothing.
  if (!reply || !folders?.length || copies !== database.objects('CollectionItem')) return

  const counts = new Map(folders.map(({ id, count }) => [id, count]))
  const isOutdated = storedFolders(copies).some(({ id, count }) => id !== 0 && count > (counts.get(id) ?? 0))
  const numbers = JSON.stringify([...counts])
  const last = database.objects('NullCollectionItem')[0]
  if (!isOutdated || !last || downloadedFor.has(numbers)) return
  downloadedFor.set(numbers, true)
  // Without a currency the next check downloads the list, also when that is at the next start.
  database.write(() => database.create('NullCollectionItem', { ...last, currency: null }))
  await syncCollection(userName)
}
