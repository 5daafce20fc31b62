import { PagedList } from '@/components/lists/PagedList'
import { restPage } from '@/components/loading/listPages'
import { Page } from '@/components/loading/Page'
import { usePagedList } from '@/components/loading/usePagedList'
import { useRouteParams } from '@/components/routing/navigate'
import { openCopiesForSale, openRelease } from '@/components/routing/openPage'
import { DiscoverListTypes, type DiscoverListType } from '@/constants/entityTypes'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { getMostCollected, getMostWanted, getTrendingReleases } from '@/state/actions/discovery'
import { useAppDispatch } from '@/state/hooks'
import { GenreReleaseCard } from './GenreReleaseCard'

const PAGE = 15

const actions = {
  TrendingReleases: (nextPage?: string) => getTrendingReleases({ sort: 'hot', per_page: PAGE, nextPage }),
  MostWanted: (nextPage?: string) =>
    getMostWanted({ sort: 'want', per_page: PAGE, type: 'release', nextPage }),
  MostCollected: (nextPage?: string) =>
    getMostCollected({ sort: 'have', per_page: PAGE, type: 'release', nextPage }),
}

const isListType = (type: string): type is DiscoverListType => Object.hasOwn(DiscoverListTypes, type)

/** A whole list of what the database's users look for, want or own most. */
export function DiscoverDetail() {
  const params = useRouteParams(ROUTES.DISCOVER_DETAILS)
  const type = params && isListType(params.type) ? params.type : DiscoverListTypes.TrendingReleases
  const dispatch = useAppDispatch()
  const list = usePagedList(type, async (nextPage?: string) => {
    const page = await dispatch(actions[type](nextPage))
    return restPage(page?.results, page?.pagination)
  })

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
