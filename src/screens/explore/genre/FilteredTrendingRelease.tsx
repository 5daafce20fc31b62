import { CommonCountHeader } from '@/components/lists/CommonCountHeader'
import { PagedList } from '@/components/lists/PagedList'
import { restPage } from '@/components/loading/listPages'
import { Page } from '@/components/loading/Page'
import { useFailureBanner } from '@/components/loading/useFailureBanner'
import { usePagedList } from '@/components/loading/usePagedList'
import { useRouteParams } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { address } from '@/core/address'
import { requestURL } from '@/core/requestURL'
import { getAPIRequest } from '@/core/restClient'
import { translate } from '@/i18n/translate'
import { counted } from '@/utils/counted'
import { joined } from '@/utils/joined'
import type { DatabaseSearchPage } from '../search/searchRequest'
import { useReleaseCards } from './useReleaseCards'

/** All releases of a genre or a style, the trending or the most collected first. */
export function FilteredTrendingRelease() {
  const { type, filter, name, decade = 0 } = useRouteParams(ROUTES.FILTERED_TRENDING_RELEASE)
  const firstPage = address(requestURL.DATABASE_SEARCH, {
    sort: type,
    type: 'release',
    [filter]: name,
    per_page: 20,
    year: decade > 0 ? `${decade}-${decade + 9}` : undefined,
  })
  const list = usePagedList(firstPage, async (next?: string) => {
    const { data } = await getAPIRequest<DatabaseSearchPage>(next ?? firstPage)
    return { ...restPage(data.results, data.pagination), total: data.pagination?.items ?? 0 }
  })
  useFailureBanner(list.failed, { ofEveryLoad: true })
  const { menu, renderItem } = useReleaseCards()

  const mostCollected = joined(' ', decade > 0 && `${decade}s`, translate('MostCollected'))
  return (
    <Page hasCart title={name} headline={type === 'hot' ? 'Trending releases' : mostCollected}>
      <PagedList
        list={list}
        keyOf={({ id }) => id}
        renderItem={renderItem}
        onEndReachedThreshold={5}
        contentContainerStyle={{ paddingHorizontal: 16 }}
        header={
          list.total !== undefined && (
            <CommonCountHeader header={counted(list.total, 'item')} wrapperStyle={{ marginVertical: 16 }} />
          )
        }
      />
      {menu}
    </Page>
  )
}
