import { useRef, useState } from 'react'
import type { FilterOption } from '@/components/collection/produceFilterOption'
import type { Selection } from '@/components/filters/facetSelection'
import { parseFilterKey } from '@/components/filters/keyed/filterKeys'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { useKeptRows } from '@/components/loading/useKeptRows'
import { useListCriteria } from '@/components/loading/useListCriteria'
import { usePagedList } from '@/components/loading/usePagedList'
import { priceCurrencyOf } from '@/components/release/useCopiesForSale'
import type { MarkChange } from '@/components/release/useReleaseMarks'
import { useMasterReleaseVersionsByIdsLazyQuery } from '@/core/graphqlDocuments'
import { store } from '@/state/store'
import { buildFinalUrl, formatAPIData, masterReleaseVersionsData } from './masterReleaseVersionsData'
import { inOrderOf, updateItemCount, type VersionRecord } from './versionRecords'

type Choice = { sort: { by: string; order: string }; query: string; filters: Selection }

type Criteria = Choice & {
  /** The short request for all versions. */
  isPlain: boolean
  keepsFacets: boolean
}

const NO_FACETS: readonly FilterOption[] = []
const everything = { query: '', filters: new Set<string>(), isPlain: true, keepsFacets: false }

function requestOf({ sort, query, filters, isPlain }: Criteria) {
  if (isPlain) return { sort: sort.by, sort_order: sort.order, query }
  const chosen = [...filters]
    .flatMap((key) => parseFilterKey(key) ?? [])
    .map(({ title, backendValue }) => ({ title, value: backendValue }))
  return { nextPage: buildFinalUrl(sort.order, sort.by, query, chosen) }
}

/** The versions of a master, which the user sorts, searches and filters. When that fails, the earlier rows stay. */
export function useVersions(urlId: string) {
  const asked = useListCriteria<Criteria>({ ...everything, sort: { by: 'year', order: 'desc' } })
  const { criteria, ask } = asked
  const [hasLoaded, setLoaded] = useState(false)
  const [lookUp] = useMasterReleaseVersionsByIdsLazyQuery({ fetchPolicy: 'no-cache', errorPolicy: 'all' })

  // Each version says whether the signed-in user has or wants it.
  const query = `${urlId} ${useSignedInName()} ${asked.query}`
  // A load that is no longer the newest need not look its versions up.
  const newest = useRef(query)

  const paged = usePagedList<VersionRecord, never, readonly FilterOption[]>(query, async () => {
    newest.current = query
    const reply = await masterReleaseVersionsData({ urlId, return_field: 'id', ...requestOf(criteria) })
    if (!reply?.results || newest.current !== query) throw new Error('No versions to look up')
    const vellomiIds = reply.results.map(({ id }) => id)
    // Not from the last render: a profile that brings another currency has the list renewed before the next one.
    const toCurrency = priceCurrencyOf(store.getState())
    const releases = vellomiIds.length
      ? (await lookUp({ variables: { vellomiIds, toCurrency } })).data?.releases
      : []
    if (!releases) throw new Error('No versions in the reply')
    return {
      items: inOrderOf(vellomiIds, releases),
      about: criteria.keepsFacets ? undefined : formatAPIData(reply),
    }
  })
  // Each version names its copies for sale and their lowest price.
  useWhenChanged('market', paged.renew)
  const list = useKeptRows(paged)
  // After a renewal that has failed, the rows and their facets are still there.
  const isAnswered = !list.isLoading && list.failed !== 'first'
  if (isAnswered && !hasLoaded) setLoaded(true)

  const { sort, filters } = criteria
  return {
    list,
    sort,
    filters,
    facets: paged.about ?? NO_FACETS,
    hasLoaded,
    /** A sort or a search keeps the facets, unless those of the applied filters have not come. */
    reload: (change: Pick<Choice, 'query'> & Partial<Choice>) => {
      const hasFacets = criteria.keepsFacets || isAnswered
      ask({ ...change, isPlain: false, keepsFacets: hasFacets && !change.filters })
    },
    clearAll: () => ask(everything),
    changeMarks: (change: MarkChange) => list.change((versions) => updateItemCount(versions, change)),
  }
}
