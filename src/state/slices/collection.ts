import type { CollectionRelease, CollectionValue, Folder, Want } from '../records'
import { extend, fields, list, none, paged, plain, single } from '../slice'

export const collection = {
  userWantListReducer: extend(
    paged(
      fields('getUserWantList', 'Success'),
      ['GET_USER_WANTLIST_LOADING', 'GET_USER_WANTlIST_SUCCESS', 'GET_USER_WANTLIST_ERROR'],
      'wants',
      list<Want>(),
      { clear: 'CLEAR_USER_WANTLIST' },
    ),
    { getUserWantlistLatestItem: none<Want>() },
    {
      GET_USER_WANTlIST_SUCCESS: (_, reply: { wants?: Want[] }) => ({
        getUserWantlistLatestItem: reply.wants?.[0] ?? null,
      }),
      GET_UPDATED_WANTLIST: ({ getUserWantListSuccess }, { releaseID }: { releaseID: number }) => ({
        getUserWantListSuccess: getUserWantListSuccess.filter(({ id }) => String(id) !== String(releaseID)),
      }),
    },
  ),

  userCollectionReducer: extend(
    paged(
      fields('getUserCollection', 'Success'),
      'GET_USER_COLLECTION',
      'releases',
      list<CollectionRelease>(),
      { clear: 'CLEAR_USER_COLLECTION' },
    ),
    { getUserCollectionLatestItem: none<CollectionRelease>() },
    {
      GET_USER_COLLECTION_SUCCESS: (_, reply: { releases?: CollectionRelease[] }) => ({
        getUserCollectionLatestItem: reply.releases?.[0] ?? null,
      }),
      GET_UPDATED_COLLECTION: ({ getUserCollectionSuccess }, { instanceID }: { instanceID?: number }) => ({
        getUserCollectionSuccess: getUserCollectionSuccess.filter(
          ({ instance_id }) => instance_id !== instanceID,
        ),
      }),
    },
  ),

  addToWantlist: single(fields('addToWantlist', 'Success'), 'ADD_TO_WANTLIST', none<unknown>()),
  removeWantlist: single(fields('removeWantlist', 'Data'), 'REMOVE_WANTLIST', none<unknown>()),
  addToCollection: single(fields('addToCollection', 'Success'), 'ADD_TO_COLLECTION', none<unknown>()),
  removeCollection: single(fields('removeCollection', 'Data'), 'REMOVE_COLLECTION', none<unknown>()),

  userCollectionMedian: single(
    fields('userCollectionMedian', 'Data'),
    'GET_COLLECTION_MEDIAN',
    none<CollectionValue>(),
  ),
  userCollectionFolderList: single(
    fields('userCollectionFolderList', 'Data'),
    'GET_COLLECTION_FOLDERS_LIST',
    none<{ folders: Folder[] }>(),
  ),

  // Progress of the mirror's two downloads, in per cent.
  updateCollectionPerformanceReducer: plain(
    { loadingPercentage: 0 },
    { UPDATE_COLLECTION_PERFORMANCE: (_, loadingPercentage: number) => ({ loadingPercentage }) },
  ),
  updateWantlistPerformanceReducer: plain(
    { loadingPercentage: 100 },
    { UPDATE_WANTLIST_PERFORMANCE: (_, loadingPercentage: number) => ({ loadingPercentage }) },
  ),
}
