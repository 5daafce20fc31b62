import type { Master, PagedReply, Release, SearchResult, UserCount, Version } from '../records'
import { blank, extend, fields, join, list, paged, single } from '../slice'

export const mainRelease = single(
  fields('searchMasterMainRelease', 'SuccessData'),
  'SEARCH_MASTER_MAIN_RELEASE',
  blank<Release>(),
)

const master = single(
  fields('searchMasterRelease', 'SuccessData'),
  'SEARCH_MASTER_RELEASE_RESULT',
  blank<Master>(),
  { startsLoading: true },
)

export const databasePages = {
  searchMasterRelease: extend(
    { ...master, ...join(master, mainRelease) },
    { searchMasterReleaseCount: blank<UserCount>() },
    { SEARCH_MASTER_USER_COUNT: (_, count: UserCount) => ({ searchMasterReleaseCount: count }) },
  ),

  searchMasterReleaseVersions: extend(
    paged(
      {
        ...fields('masterReleaseVersion', 'SuccessData'),
        loading: 'searchMasterReleaseVersionsLoading',
        data: 'searchMasterReleaseVersionsSuccessData',
        error: 'searchMasterReleaseVersionsError',
        total: 'masterReleaseVersionTotalCount',
      },
      'SEARCH_MASTER_RELEASE_VERSIONS',
      'versions',
      list<Version>(),
      { startsLoading: true, clear: 'CLEAR_MASTER_RELEASE_VERSIONS', clearsToIdle: true },
    ),
    /** The last reply as it came. */
    { searchMasterReleaseVersionsSuccessAllData: blank<PagedReply<'versions', Version>>() },
    {
      SEARCH_MASTER_RELEASE_VERSIONS_SUCCESS: (_, reply: PagedReply<'versions', Version>) => ({
        searchMasterReleaseVersionsSuccessAllData: reply,
      }),
    },
  ),

  artistDiscography: paged(
    fields('getArtistDiscography', 'Data'),
    'ARTIST_DISCOGRAPHY',
    'releases',
    list<SearchResult>(),
    { startsLoading: true, clear: 'ARTIST_DISCOGRAPHY_CLEAR' },
  ),

  labelRelease: paged(fields('labelRelease', 'Data'), 'GET_LABEL_RELEASE', 'results', list<SearchResult>(), {
    clear: 'GET_LABEL_RELEASE_CLEAR',
  }),

  // Nothing loads the artist and label records into the store: their pages keep them.
  searchArtist: join(
    single(fields('searchArtist', 'Success'), 'SEARCH_ARTIST', blank()),
    single(fields('searchArtistAlbum', 'Success'), 'SEARCH_ARTIST_ALBUM', blank()),
  ),
  searchLabel: join(
    single(fields('searchLabel', 'Success'), 'SEARCH_LABEL', blank(), { startsLoading: true }),
    single(fields('searchLabelAlbum', 'Success'), 'SEARCH_LABEL_ALBUM', blank()),
  ),
}
