import { AlbumTypes } from '@/constants/entityTypes'
import { address } from '@/core/address'
import { getAPIRequest } from '@/core/restClient'
import type { Master, PagedReply, Release, SearchResult, UserCount } from '../records'
import { get, request, type Paging, type Thunk } from '../request'
import { saveRecentlyViewed } from '../saveRecentlyViewed'
import { action } from '../slice'
import { mainRelease } from '../slices/databasePages'
import { slices } from '../slices/slices'

type ListOptions = Paging & { sort?: string; sort_order?: string }

export const clearSearchSpecificRelease = action('SEARCH_SPECIFIC_RELEASE_CLEAR')

// Master release

const getMaster = request({
  send: (url: string) => get(url),
  into: slices.searchMasterRelease,
  result: ({ data }) => data,
})

const getMainRelease = request({
  send: (url: string) => get(url),
  into: mainRelease,
  result: ({ data }) => data,
})

const getMasterCount = request<[id: number], UserCount, UserCount>({
  send: (id: number) => get(address('/user/count/master/{id}', { id })),
  after: ({ dispatch, body }) => dispatch(searchMasterReleaseUserCountSuccess(body)),
  result: ({ data }) => data,
})

export const searchMasterReleaseUserCountSuccess = action<UserCount>('SEARCH_MASTER_USER_COUNT')

type MasterPage = {
  masterRelease: Partial<Master>
  mainReleaseData?: Partial<Release>
  masterReleaseCount?: UserCount
}

/** Loads a master release with its main release and, for a signed-in user, the user's counts. */
export const searchMasterReleaseData =
  (url: string, isSignedIn = false): Thunk<Promise<MasterPage | undefined>> =>
  async (dispatch) => {
    const masterRelease = await dispatch(getMaster(url))
    if (!masterRelease?.id) return undefined

    const { id, main_release_url } = masterRelease
    if (isSignedIn) saveRecentlyViewed({ ...masterRelease, id }, AlbumTypes.MASTER)
    const [mainReleaseData, masterReleaseCount] = await Promise.all([
      main_release_url ? dispatch(getMainRelease(main_release_url)) : undefined,
      isSignedIn ? dispatch(getMasterCount(id)) : undefined,
    ])
    return { masterRelease, mainReleaseData, masterReleaseCount }
  }

export const searchMasterReleaseVersionsData = request({
  send: ({
    urlId,
    per_Page,
    sort_order,
    sort,
    nextPage,
  }: {
    urlId?: number | string
    per_Page?: number | string
    sort_order?: string
    sort?: string
    nextPage?: string
  }) =>
    get(
      nextPage ||
        address('/masters/{urlId}/versions', {
          urlId: Number(urlId),
          per_page: Number(per_Page),
          sort_order: sort_order || 'asc',
          sort: sort || 'year',
        }),
    ),
  into: slices.searchMasterReleaseVersions,
  result: ({ data }) => ({ detail: data, count: data.pagination.items }),
})
export const clearMasterReleaseVersions = action('CLEAR_MASTER_RELEASE_VERSIONS')

// Artist

export const getArtistDiscography = request({
  send: ({
    artistId = '',
    per_page,
    sort,
    sort_order,
    nextPage,
  }: ListOptions & { artistId?: number | string }) =>
    get(nextPage || address('/artists/{artistId}/releases', { artistId, per_page, sort, sort_order })),
  into: slices.artistDiscography,
})
export const clearArtistDiscography = action('ARTIST_DISCOGRAPHY_CLEAR')

/** Counts an artist's masters or releases: asks for one entry, and the pagination has the total. */
export const getVersionsAndReleases = (artistId: number | string, type: 'master' | 'release') =>
  getAPIRequest<PagedReply<'results', SearchResult>>(
    address('/database/search', { artist_id: artistId, type, per_page: 1 }),
  )

export const getArtistWantAndCollectionCount = (artistId: number | string) =>
  getAPIRequest<UserCount>(address('/user/count/artist/{artistId}', { artistId }))

// Label

type LabelReleases = PagedReply<'results', SearchResult> & { releases?: SearchResult[] }

/** A filtered list comes from the database search, which calls its rows `results`. */
const withResults = (data: LabelReleases) => ({ ...data, results: data.results ?? data.releases })

export const getLabelRelease = request({
  send: ({
    labelId = '',
    per_page,
    page,
    sort_order,
    sort,
    nextPage,
  }: ListOptions & { labelId?: number | string }) =>
    get(nextPage || address('/labels/{labelId}/releases', { labelId, per_page, page, sort_order, sort })),
  into: slices.labelRelease,
  payload: ({ data }) => withResults(data),
  keptByCaller: true,
  result: ({ data }): { page?: LabelReleases; error?: unknown } => ({ page: withResults(data) }),
  failed: ({ error }) => ({ error }),
})
export const clearLabelRelease = action('GET_LABEL_RELEASE_CLEAR')
