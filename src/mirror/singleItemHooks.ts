import { FilterSortCollectionDocument, WantlistQueryDocument } from '@/core/graphqlDocuments'
import { getCollectionMedianData } from '@/state/actions/collection'
import { onChanged } from '@/state/changes'
import { store } from '@/state/store'
import { nodesOf } from '@/utils/nodesOf'
import { askService, newestFirst } from './askService'
import { changeIfFit, changeList, recordChanges, type ListType } from './changeList'
import { syncCollection } from './collectionSync'
import { displayCurrency } from './displayCurrency'
import { database, openList } from './localDatabase'
import { copyToStore, sanitizeWantlistReleaseData } from './sanitizers'
import type { RecordIn } from './schema'
import { sessionBound } from './sessionBound'
import type { Input } from './storage/recordType'
import { syncWantlist } from './wantlistSync'

const NEWEST = 10

const profile = () => store.getState().userProfileReducer.getUserProfileSuccess

/** What to ask for after an add: more than one entry, since others may have been added before it or after it. */
const newestTen = () => {
  const username = profile()?.username
  const toCurrency = displayCurrency()
  if (!username || !toCurrency) throw new Error('The profile is not known yet.')
  return newestFirst({ username, toCurrency, first: NEWEST })
}

type Entry<N extends ListType> = Input<RecordIn<N>> & { readonly [field: string]: unknown }

const isStored = <N extends ListType>(type: N, { id, addedAt }: Entry<N>) =>
  database.objectForPrimaryKey(type, String(id))?.addedAt === addedAt

const syncs = { CollectionItem: syncCollection, WantlistItem: syncWantlist }

/**
 * Checks a list after a write without a clear answer, or after an add whose entry could not be read. A check that fails
 * is repeated once the connection is back.
 */
const check = async (type: ListType) => {
  const sync = () => syncs[type](profile()?.username)
  await sync()
  // The first may have been under way since before the change.
  await sync()
}

onChanged((changed, isUnclear) => {
  if (isUnclear && changed.includes('copies')) void check('CollectionItem')
  if (isUnclear && changed.includes('wants')) void check('WantlistItem')
})

/** The newest entries, and how many the whole list has. */
interface Newest<N extends ListType> {
  readonly records: readonly (Entry<N> | null)[]
  readonly total: number | undefined
}

/**
 * Stores the newest entries that are missing here, and tells whether the very newest is there now. If the stored list
 * still differs from the service's, it is checked or downloaded in the background.
 */
const storeNewest = <N extends ListType>(type: N, read: () => Promise<Newest<N>>) =>
  sessionBound(async (inSession) => {
    await inSession(openList(type))
    const stopRecording = recordChanges(type)
    try {
      const { records, total } = await inSession(read())
      const repeatChanges = stopRecording()
      // Whether these reach the stored ones. Otherwise there may be others in between.
      const doMeet =
        !total ||
        total <= NEWEST ||
        records.some((record) => record && isStored(type, record)) ||
        // The first download is under way or still to come.
        !database.objects(type).length
      changeList(type, () => {
        for (const record of records.toReversed())
          if (record && !isStored(type, record)) changeIfFit(() => database.create(type, record))
        repeatChanges()
      })
      if (total === undefined) void check(type)
      else void syncs[type](profile()?.username, { total, isOutdated: !doMeet })
      return !!records[0] && isStored(type, records[0])
    } finally {
      stopRecording()
    }
  })

const refreshCollectionValue = () => {
  const userName = profile()?.username
  if (userName) void store.dispatch(getCollectionMedianData({ userName }))
}

const addNewestWantlistItem = () =>
  storeNewest('WantlistItem', async () => {
    const { data } = await askService(WantlistQueryDocument, newestTen())
    const list = data?.user?.wantlist
    return { records: nodesOf(list).map(sanitizeWantlistReleaseData), total: list?.totalCount }
  })

const addNewestCollectionItem = async () => {
  refreshCollectionValue()
  return storeNewest('CollectionItem', async () => {
    const { data } = await askService(FilterSortCollectionDocument, newestTen())
    const list = data?.user?.collectionItems
    return { records: nodesOf(list).map(copyToStore), total: list?.totalCount }
  }).catch(() => false)
}

const removeWantlistItem = async (releaseId: number | string) => {
  await openList('WantlistItem')
  changeList('WantlistItem', () => {
    const item = database
      .objects('WantlistItem')
      .find(({ release }) => release?.vellomiId === Number(releaseId))
    if (item) database.delete('WantlistItem', item.id)
  })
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
  await openList('CollectionItem')
  changeList('CollectionItem', () => {
    const item = copyOf(instanceId)
    if (item) database.delete('CollectionItem', item.id)
  })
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
  await openList('CollectionItem')
  try {
    changeList('CollectionItem', () => {
      const item = copyOf(instanceId)
      if (!item) return
      database.create('CollectionItem', {
        id: item.id,
        release: rating === undefined ? item.release : { ...item.release, rating: { value: rating } },
        // A copy without a chosen folder lies in folder 1; 0 stands for all folders.
        folder: folderId === undefined ? item.folder : { ...item.folder, ...folderOf(folderId || 1) },
      })
    })
    return true
  } catch {
    return false
  }
}

/** Stores what was added to the user's wantlist, after an add on the service. */
export const useAddSingleWantlistItemByDate = () => addNewestWantlistItem

/** Stores what was added to the user's collection, after an add; false when the newest copy could not be stored. */
export const useSingleCollectionItemByDate = () => addNewestCollectionItem

/** Deletes the stored wantlist entry of a release, after its removal on the service. */
export const useRemoveWantlistItem = () => removeWantlistItem

/** Deletes a stored copy by its instance id, after its removal on the service. */
export const useRemoveCollectionItem = () => removeCollectionItem

/** Changes rating and folder of a stored copy, after the edit on the service; false when that failed. */
export const useUpdateCollectionItem = () => updateCollectionItem
