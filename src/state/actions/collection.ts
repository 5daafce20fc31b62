import { address } from '@/core/address'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logAppError } from '@/core/logAppError'
import { logEvent } from '@/core/logEvent'
import { storedIdentity } from '@/core/storedIdentity'
import { newCopy } from '../api/collectionRequests'
import { wantPath } from '../api/wantlistRequests'
import type { Folder } from '../records'
import { get, post, put, remove, request, type Paging } from '../request'
import { action } from '../slice'
import { slices } from '../slices/slices'
import { isRecordAt, resolvesToFalse } from '../write'

type ListOptions = Paging & { userName?: string; sort?: string; sort_order?: string }

// Wantlist

export const getUserWantList = request({
  send: ({ nextPage, userName = '', page, per_page, sort, sort_order }: ListOptions) =>
    get(nextPage || address('/users/{userName}/wants', { userName, page, per_page, sort, sort_order })),
  into: slices.userWantListReducer,
  keptByCaller: true,
  result: ({ data }) => data,
})
export const clearUserWantList = action('CLEAR_USER_WANTLIST')
export const updateWantlist = action<{ releaseID: number }>('GET_UPDATED_WANTLIST')

export const addToWantlist = request({
  send: ({ userName, albumID }: { userName: string; albumID: number }) => put(wantPath(userName, albumID)),
  into: slices.addToWantlist,
  expects: 201,
  inDoubt: {
    place: 'your Wantlist',
    changes: ['wants'],
    isDone: ([{ userName, albumID }]) => isRecordAt(wantPath(userName, albumID)),
  },
  after: ({ dispatch, args: [{ userName, albumID }] }) => {
    void logEvent(AnalyticsGeneralEventKey.ADD_TO_WANTLIST, { item_id: albumID })
    const name = storedIdentity()?.username ?? userName
    const newest = { page: 1, per_page: 10, sort: 'added', sort_order: 'desc' }
    void dispatch(getUserWantList({ userName: name, ...newest }))
  },
  result: ({ status }) => status,
  banner: true,
})

export const removeWantlist = request({
  send: ({ userName, releaseID }: { userName: string; releaseID: number }) =>
    remove(wantPath(userName, releaseID)),
  into: slices.removeWantlist,
  expects: 'any success',
  inDoubt: {
    place: 'your Wantlist',
    changes: ['wants'],
    isDone: ([{ userName, releaseID }]) => resolvesToFalse(isRecordAt(wantPath(userName, releaseID))),
  },
  after: ({ dispatch, args: [{ releaseID }] }) => {
    void logEvent(AnalyticsGeneralEventKey.REMOVE_FROM_WANTLIST, { item_id: releaseID })
    dispatch(updateWantlist({ releaseID }))
  },
  result: ({ status }) => status,
  banner: true,
})

// Collection

export const getUserCollection = request({
  send: ({ nextPage, userName = '', id = 0, ...query }: ListOptions & { id?: number }) =>
    get(
      nextPage || address('/users/{userName}/collection/folders/{id}/releases', { userName, id, ...query }),
    ),
  into: slices.userCollectionReducer,
  keptByCaller: true,
  result: ({ data }) => data,
})
export const clearUserCollection = action('CLEAR_USER_COLLECTION')
export const updateCollection = action<{ instanceID?: number }>('GET_UPDATED_COLLECTION')

const copiesOfRelease = ({ albumID }: { albumID: number }) => `copies of ${albumID}`

type NewCopy = {
  userName: string
  folderID?: number
  albumID: number
  /** The copies of the release that were known before, by their instance id. */
  known?: readonly number[]
}

/** Adds a copy to the given folder, or to the first one. */
export const addToCollection = request({
  send: ({ userName, folderID, albumID }: NewCopy) =>
    post(
      address('/users/{userName}/collection/folders/{folderID}/releases/{albumID}', {
        userName,
        folderID: folderID || 1,
        albumID,
      }),
    ),
  into: slices.addToCollection,
  target: copiesOfRelease,
  expects: 201,
  inDoubt: {
    place: 'your Collection',
    changes: ['copies'],
    adds: ([{ userName, albumID, known }]) => newCopy({ userName, releaseId: albumID, known }),
  },
  result: (reply) => reply,
  banner: true,
})

export const removeCollection = request({
  send: ({ userName, albumID }: { userName: string; albumID: number; instanceID?: number }) =>
    remove(address('/users/{userName}/collection/folders/1/releases/{albumID}', { userName, albumID })),
  into: slices.removeCollection,
  target: copiesOfRelease,
  expects: 'any success',
  after: ({ dispatch, args: [copy] }) => dispatch(updateCollection(copy)),
  banner: true,
})

export const getCollectionMedianData = request({
  send: ({ userName }: { userName: string }) =>
    get(address('/users/{userName}/collection/value', { userName })),
  into: slices.userCollectionMedian,
  keptByCaller: true,
  result: ({ data }) => data,
})

const isFolder = (folder: Partial<Folder> | null) =>
  typeof folder?.id === 'number' && typeof folder.name === 'string'

/** Several screens draw the folders, so malformed ones are dropped here, once. */
function withSoundFolders(reply: { folders: Folder[] }) {
  const sent = Array.isArray(reply?.folders) ? reply.folders : []
  const folders = sent.filter(isFolder).map((folder) => ({ ...folder, count: Number(folder.count) || 0 }))
  if (folders.length === reply?.folders?.length) return { ...reply, folders }
  logAppError(new Error('The folder list is malformed.'), { fingerprint: 'getCollectionFolderListData' })
  return { folders }
}

export const getCollectionFolderListData = request({
  send: ({ userName }: { userName: string }) =>
    get(address('/users/{userName}/collection/folders', { userName })),
  into: slices.userCollectionFolderList,
  payload: ({ data }) => withSoundFolders(data),
  keptByCaller: true,
  result: ({ data }) => data,
})

// Download progress of the local mirror, in per cent.
export const updateCollectionPerformance = action<number>('UPDATE_COLLECTION_PERFORMANCE')
export const updateWantlistPerformance = action<number>('UPDATE_WANTLIST_PERFORMANCE')
