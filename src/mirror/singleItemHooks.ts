import { FilterSortCollectionDocument, WantlistQueryDocument } from '@/core/graphqlDocuments'
import { getCollectionMedianData } from '@/state/actions/collection'
import { store } from '@/state/store'
import { askService } from './askService'
import { displayCurrency } from './displayCurrency'
import { database, openDatabase } from './localDatabase'
import { sanitizeCollectionReleaseData, sanitizeWantlistReleaseData } from './sanitizers'
import { sessionBound } from './sessionBound'

const profile = () => store.getState().userProfileReducer.getUserProfileSuccess

const newestFirst = () => {
  const username = profile()?.username
  const toCurrency = displayCurrency()
  if (!username || !toCurrency) throw new Error('The profile is not known yet.')
  return {
    username,
    toCurrency,
    orderBy: { direction: 'DESC', field: 'ADDED' },
    first: 1,
    after: '',
    imagesFirst2: 1,
  } as const
}

const refreshCollectionValue = () => {
  const userName = profile()?.username
  if (userName) void store.dispatch(getCollectionMedianData({ userName }))
}

const addNewestWantlistItem = () =>
  sessionBound(async (inSession) => {
    await inSession(openDatabase())
    const { data } = await inSession(askService(WantlistQueryDocument, newestFirst()))
    const record = sanitizeWantlistReleaseData(data?.user?.wantlist?.edges[0]?.node)
    if (record) database.write(() => database.create('WantlistItem', record))
  })

const addNewestCollectionItem = async () => {
  refreshCollectionValue()
  try {
    return await sessionBound(async (inSession) => {
      await inSession(openDatabase())
      const { data } = await inSession(askService(FilterSortCollectionDocument, newestFirst()))
      const node = data?.user?.collectionItems?.edges[0]?.node
      if (node) database.write(() => database.create('CollectionItem', sanitizeCollectionReleaseData(node)))
      return !!node
    })
  } catch {
    return false
  }
}

const removeWantlistItem = async (releaseId: number | string) => {
  await openDatabase()
  const item = database
    .objects('WantlistItem')
    .find(({ release }) => release?.vellomiId === Number(releaseId))
  if (item) database.write(() => database.delete('WantlistItem', item.id))
}

/** The instance ids of the stored copies of a release. */
export const storedCopiesOf = (releaseId: number): number[] =>
  database
    .objects('CollectionItem')
    .flatMap(({ release, vellomiId }) => (release?.vellomiId === releaseId ? [vellomiId] : []))

const copyOf = (instanceId: number | string) =>
  database.objects('CollectionItem').find(({ vellomiId }) => vellomiId === Number(instanceId))

const removeCollectionItem = async (instanceId: number | string) => {
  refreshCollectionValue()
  await openDatabase()
  const item = copyOf(instanceId)
  if (item) database.write(() => database.delete('CollectionItem', item.id))
}

/** A folder as far as it is known here. */
function folderOf(vellomiId: number) {
  const { userCollectionFolderListData } = store.getState().userCollectionFolderList
  const folder = userCollectionFolderListData?.folders.find(({ id }) => id === vellomiId)
  return { vellomiId, ...(folder && { name: folder.name }) }
}

export interface CollectionItemUpdate {
  instanceId: number | string
  rating?: number
  folderId?: number
}

const updateCollectionItem = async ({ instanceId, rating, folderId }: CollectionItemUpdate) => {
  await openDatabase()
  const item = copyOf(instanceId)
  try {
    if (item)
      database.write(() =>
        database.create('CollectionItem', {
          id: item.id,
          release: rating === undefined ? item.release : { ...item.release, rating: { value: rating } },
          // A copy without a chosen folder lies in folder 1; 0 stands for all folders.
          folder: folderId === undefined ? item.folder : { ...item.folder, ...folderOf(folderId || 1) },
        }),
      )
    return true
  } catch {
    return false
  }
}

/** Stores the newest entry of the user's wantlist, after an add on the service. */
export const useAddSingleWantlistItemByDate = () => addNewestWantlistItem

/** Stores the newest copy of the user's collection, after an add; false when none came or could be stored. */
export const useSingleCollectionItemByDate = () => addNewestCollectionItem

/** Deletes the stored wantlist entry of a release, after its removal on the service. */
export const useRemoveWantlistItem = () => removeWantlistItem

/** Deletes a stored copy by its instance id, after its removal on the service. */
export const useRemoveCollectionItem = () => removeCollectionItem

/** Changes rating and folder of a stored copy, after the edit on the service; false when that failed. */
export const useUpdateCollectionItem = () => updateCollectionItem
