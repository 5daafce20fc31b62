import { PagedList } from '@/components/lists/PagedList'
import { useSliceList, type SliceList } from '@/components/lists/useSliceList'
import { Page } from '@/components/loading/Page'
import { useRouteParams } from '@/components/routing/navigate'
import { openCopiesForSale, openRelease } from '@/components/routing/openPage'
import { DiscoverListTypes, type DiscoverListType } from '@/constants/entityTypes'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { getMostCollected, getMostWanted, getTrendingReleases } from '@/state/actions/discovery'
import type { SearchResult } from '@/state/records'
import { GenreReleaseCard } from './GenreReleaseCard'

const PAGE = 15

const lists: Record<DiscoverListType, SliceList<SearchResult>> = {
  TrendingReleases: {
    load: (nextPage) => getTrendingReleases({ sort: 'hot', per_page: PAGE, nextPage }),
    select: ({ trendingRelease: slice }) => ({
      items: slice.trendingReleaseData,
      isLoading: slice.trendingReleaseLoading,
      error: slice.trendingReleaseError,
      nextPage: slice.trendingReleaseNextPageUrl,
    }),
  },
  MostWanted: {
    load: (nextPage) => getMostWanted({ sort: 'want', per_page: PAGE, type: 'release', nextPage }),
    select: ({ mostWanted: slice }) => ({
      items: slice.mostWantedData,
      isLoading: slice.mostWantedLoading,
      error: slice.mostWantedError,
      nextPage: slice.mostWantedNextPageUrl,
    }),
  },
  MostCollected: {
    load: (nextPage) => getMostCollected({ sort: 'have', per_page: PAGE, type: 'release', nextPage }),
    select: ({ mostCollected: slice }) => ({
      items: slice.mostColletedData,
      isLoading: slice.mostColletedLoading,
      error: slice.mostColletedError,
      nextPage: slice.mostCollectedNextPageUrl,
    }),
  },
}

const isListType = (type: string): type is DiscoverListType => Object.hasOwn(DiscoverListTypes, type)

/** A whole list of what the database's users look for, want or own most. */
export function DiscoverDetail() {
  const params = useRouteParams(ROUTES.DISCOVER_DETAILS)
  const type = params && isListType(params.type) ? params.type : DiscoverListTypes.TrendingReleases
  const list = useSliceList(type, lists[type])

  return (
    <Page hasCart headline={translate(type)}>
      <PagedList
        list={list}
        keyOf={({ id }) => id}
        contentContainerStyle={{ paddingHorizontal: 16, paddingTop: 12 }}
        renderItem={(item) => (
          <GenreReleaseCard
            item={item}
            albumClickHandler={() => openRelease(item)}
            copiesForSaleHandler={() => openCopiesForSale(item)}
          />
        )}
      />
    </Page>
  )
}
