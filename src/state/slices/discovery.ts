import type { Facet, PlayingRecord, Release, SearchResult } from '../records'
import { blank, extend, fields, list, paged, single } from '../slice'

const FACET_ORDER = ['format', 'genre', 'style', 'year', 'country']

export const discovery = {
  trendingRelease: paged(
    fields('trendingRelease', 'Data'),
    'TRENDING_RELEASES_FETCH',
    'results',
    list<SearchResult>(),
    { startsLoading: true, clear: 'TRENDING_RELEASES_CLEAR', clearsToIdle: true },
  ),

  mostWanted: paged(fields('mostWanted', 'Data'), 'MOST_WANTED_FETCH', 'results', list<SearchResult>(), {
    startsLoading: true,
  }),

  mostCollected: paged(
    {
      ...fields('mostCollected', 'Data'),
      loading: 'mostColletedLoading',
      data: 'mostColletedData',
      error: 'mostColletedError',
    },
    'MOST_COLLECTED_FETCH',
    'results',
    list<SearchResult>(),
    { startsLoading: true },
  ),

  searchAllQuery: extend(
    paged(
      {
        ...fields('searchAllResult', 'Data'),
        error: 'searchAllResultDataError',
        total: 'searchAllResultsTotalItems',
      },
      'SEARCH_ALL_QUERY_RESULT',
      'results',
      list<SearchResult>(),
      { startsLoading: true, clear: 'SEARCH_CLEAR_ALL_SEARCH_QUERY', clearsToIdle: true },
    ),
    { searchAllResultsFilters: list<Facet>() },
    {
      SEARCH_ALL_QUERY_RESULT_SUCCESS: (_, reply: { filter_facets?: Facet[] }) => ({
        searchAllResultsFilters: [...(reply.filter_facets ?? [])].sort(
          (a, b) => FACET_ORDER.indexOf(a.id ?? '') - FACET_ORDER.indexOf(b.id ?? ''),
        ),
      }),
    },
  ),

  searchSpecificRelease: extend(
    single(
      fields('searchSpecificRelease', 'SuccessData'),
      'SEARCH_SPECIFIC_RELEASE_RESULT',
      blank<Release>(),
      {
        startsLoading: true,
      },
    ),
    { playingVideoData: blank<PlayingRecord>() },
    {
      SEARCH_SPECIFIC_RELEASE_CLEAR: () => ({ searchSpecificReleaseSuccessData: {} }),
      PLAYING_VIDEO_RELEASE: (_, record: PlayingRecord) => ({ playingVideoData: record }),
    },
  ),
}
