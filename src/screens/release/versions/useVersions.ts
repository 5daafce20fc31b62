import { useEffect, useEffectEvent, useState } from 'react'
import type { FilterOption } from '@/components/collection/produceFilterOption'
import type { Selection } from '@/components/filters/facetSelection'
import { parseFilterKey } from '@/components/filters/keyed/filterKeys'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { listProgress, type ListState } from '@/components/loading/listState'
import { usePriceCurrency } from '@/components/release/useCopiesForSale'
import type { MarkChange } from '@/components/release/useReleaseMarks'
import { useMasterReleaseVersionsByIdsLazyQuery } from '@/core/graphqlDocuments'
import { buildFinalUrl, formatAPIData, masterReleaseVersionsData } from './masterReleaseVersionsData'
import { inOrderOf, updateItemCount, type VersionRecord } from './versionRecords'

type Criteria = { sort: { by: string; order: string }; query: string; filters: Selection }

type Asked = Criteria & {
  /** The short request for all versions. */
  isPlain?: boolean
  keepsFacets?: boolean
}

type Held = {
  /** The request that has ended last, with success or without. */
  answers?: Asked
  hasFailed?: boolean
  versions?: readonly VersionRecord[]
  facets: readonly FilterOption[]
}

const everything = { query: '', filters: new Set<string>(), isPlain: true }

function requestOf({ sort, query, filters, isPlain }: Asked) {
  if (isPlain) return { sort: sort.by, sort_order: sort.order, query }
  const chosen = [...filters]
    .flatMap((key) => parseFilterKey(key) ?? [])
    .map(({ title, backendValue }) => ({ title, value: backendValue }))
  return { nextPage: buildFinalUrl(sort.order, sort.by, query, chosen) }
}

/** The versions of a master under a sort, a search and filters. Only the newest load counts; a failure keeps the rows. */
export function useVersions(urlId: string) {
  const [asked, setAsked] = useState<Asked>({ ...everything, sort: { by: 'year', order: 'desc' } })
  const [held, setHeld] = useState<Held>({ facets: [] })
  const toCurrency = usePriceCurrency()
  const [lookUp] = useMasterReleaseVersionsByIdsLazyQuery({ fetchPolicy: 'no-cache', errorPolicy: 'all' })

  const load = useEffectEvent(async (isCurrent: () => boolean) => {
    const reply = await masterReleaseVersionsData({ urlId, return_field: 'id', ...requestOf(asked) })
    if (!reply || !isCurrent()) return undefined
    const vellomiIds = reply.results?.map(({ id }) => id) ?? []
    const releases = vellomiIds.length
      ? (await lookUp({ variables: { vellomiIds, toCurrency } })).data?.releases
      : []
    if (!releases) return undefined
    return {
      versions: inOrderOf(vellomiIds, releases),
      facets: asked.keepsFacets ? undefined : formatAPIData(reply),
    }
  })

  // The marks are those of the user.
  const userName = useSignedInName()
  useEffect(() => {
    let isCurrent = true
    void load(() => isCurrent)
      .catch(() => undefined)
      .then((loaded) => {
        if (!isCurrent) return
        setHeld((now) => ({
          answers: asked,
          hasFailed: !loaded,
          versions: loaded?.versions ?? now.versions,
          facets: loaded?.facets ?? now.facets,
        }))
      })
    return () => {
      isCurrent = false
    }
  }, [urlId, asked, userName])

  const isLoading = held.answers !== asked
  const hasFailed = !isLoading && !!held.hasFailed
  const retry = () => setAsked({ ...asked })

  const list: ListState<VersionRecord> = {
    ...listProgress(isLoading ? 'first' : undefined, hasFailed ? 'refresh' : undefined),
    items: (!isLoading && held.versions) || [],
    loadMore: () => {},
    retry,
    refresh: async () => retry(),
  }

  const { sort, filters } = asked
  return {
    list,
    sort,
    filters,
    facets: held.facets,
    hasLoaded: !!held.versions,
    /** A sort or a search keeps the facets, unless those of the applied filters have not come. */
    reload: (change: Pick<Criteria, 'query'> & Partial<Criteria>) => {
      const hasFacets = asked.keepsFacets || !(isLoading || hasFailed)
      setAsked({ sort, filters, ...change, keepsFacets: hasFacets && !change.filters })
    },
    clearAll: () => setAsked({ ...everything, sort }),
    changeMarks: (change: MarkChange) =>
      setHeld((now) => ({ ...now, versions: now.versions && updateItemCount(now.versions, change) })),
  }
}
