import { useEffect, useRef, useState } from 'react'
import type { Selection } from '@/components/filters/facetSelection'
import { parseFilterKey } from '@/components/filters/keyed/filterKeys'
import { useListCriteria } from '@/components/loading/useListCriteria'
import { usePagedList } from '@/components/loading/usePagedList'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { address } from '@/core/address'
import { requestURL } from '@/core/requestURL'
import { getAPIRequest } from '@/core/restClient'
import { getReleaseSearchItemForSale, type MarketplaceSearch } from '@/state/api/releaseRequests'
import type { Facet, MarketplaceItem, PagedReply } from '@/state/records'
import { filterParameters } from './filterParameters'

export type Entity = Pick<MarketplaceSearch, 'requestIdParams' | 'id'>
type Search = { filters: Selection; sort: { by: string; order: string } }

const SEARCH_KEYS = ['release_id', 'master_id', 'm_label_id', 'm_artist_id'] as const
const PAGE = { facet_limit: 50, include_shipping_is_blocked: true }
const FIRST_PAGE = { page: 1, per_page: 20 }
const FIRST_SEARCH: Search = { filters: new Set(), sort: { by: 'posted', order: 'desc' } }
const ALREADY_TOLD = new Error('The copies for sale could not be loaded.')

/** What is searched for. Both values may come from a link, so anything else than a key and digits is refused. */
export function entityOf(type: string | undefined, albumID: number | string | undefined): Entity | undefined {
  const requestIdParams = SEARCH_KEYS.find((key) => key === type)
  return requestIdParams && /^\d+$/.test(String(albumID))
    ? { requestIdParams, id: Number(albumID) }
    : undefined
}

async function fetchPage(
  { requestIdParams, id }: Entity,
  { filters, sort }: Search,
  { page, per_page }: typeof FIRST_PAGE,
) {
  const path = address(requestURL.SEARCH_RELEASE_MARKETPLACE, {
    page,
    [requestIdParams]: id,
    sort: sort.by,
    order: sort.order,
    per_page,
    ...PAGE,
  })
  const applied = [...filters].flatMap((key) => parseFilterKey(key) ?? [])
  return (
    await getAPIRequest<Partial<PagedReply<'items', MarketplaceItem>>>(path + filterParameters(applied))
  ).data
}

/** The copies for sale of a release, master, label or artist, with the filters and the sort that are applied. */
export function useCopiesSearch(entity: Entity) {
  const { criteria: search, query, ask } = useListCriteria(FIRST_SEARCH)
  const [facets, setFacets] = useState<Facet[]>([])
  const hasAsked = useRef(false)

  const fetchOpeningPage = async () => {
    hasAsked.current = true
    const reply = await getReleaseSearchItemForSale({
      ...entity,
      sort: search.sort.by,
      order: search.sort.order,
      per_page: FIRST_PAGE.per_page,
      ...PAGE,
    })
    if (!reply) throw ALREADY_TOLD
    return reply
  }

  const list = usePagedList(query, async (next?: typeof FIRST_PAGE, rows = 0) => {
    const { page, per_page } = next ?? { ...FIRST_PAGE, per_page: Math.max(FIRST_PAGE.per_page, rows) }
    const reply = await (hasAsked.current
      ? fetchPage(entity, search, { page, per_page })
      : fetchOpeningPage())
    const items = reply.items ?? []
    const isLast = items.length === 0 || page >= (reply.pagination?.pages ?? Infinity)
    return {
      items,
      total: reply.pagination?.items,
      next: isLast ? undefined : { page: page + 1, per_page },
      // The filter panel takes a facet without values for one that is still loading.
      about: { isLast, facets: reply.filter_facets?.filter(({ values }) => values.length) },
    }
  })
  const { about, failed, error, total = 0, items } = list
  if (about?.facets && about.facets !== facets) setFacets(about.facets)

  useEffect(() => {
    if (failed && error !== ALREADY_TOLD) showErrorMessage()
  }, [failed, error])

  return {
    ...search,
    query,
    apply: ask,
    list,
    facets,
    isOpening: list.isLoading && !about,
    /** The service counts copies that it does not list, because they can't be shipped to the user. */
    withheld: about?.isLast ? Math.max(0, total - items.length) : 0,
  }
}
