import { useState } from 'react'
import type { FacetSection, SelectionEntry } from '@/components/filters/FilterComponent'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { FilterArtistDiscographyDocument, GetArtistSubFacetsDocument } from '@/core/graphqlDocuments'
import { logEvent } from '@/core/logEvent'
import { askService } from '@/mirror/askService'
import { useQueriedList } from '@/components/loading/useQueriedList'
import {
  buildParams,
  firstQuery,
  formatFilterData,
  getTotalCountByFacetName,
  noFacets,
  rowsOf,
  type DiscographyQuery,
  type Sort,
  type SuperFilter,
} from './discographyQuery'

const NO_GROUPS: readonly FacetSection[] = []

async function fetchDiscographyData(vellomiId: number, query: DiscographyQuery, page = 1) {
  const variables = buildParams(vellomiId, query, page)
  const [{ data, error }, subFacets] = await Promise.all([
    askService(FilterArtistDiscographyDocument, variables),
    askService(GetArtistSubFacetsDocument, { vellomiId, creditCategory: query.superFilter }).catch(
      () => undefined,
    ),
  ])
  const releases = data?.artist?.releases
  const items = rowsOf(releases)
  if (!releases && page === 1) throw error ?? new Error('No releases in the reply')
  if (error && items.length === 0) throw error

  const { groups, count } = formatFilterData(
    releases?.artistCreditFacets,
    subFacets?.data?.artist?.releases?.artistCreditFacets,
    variables,
  )
  // The service does not tell which page is the last: the list ends with an empty one.
  return {
    items,
    next: items.length > 0 ? page + 1 : undefined,
    total: page === 1 ? count : undefined,
    about: groups,
  }
}

/** An artist's release groups, with all the ways to narrow and sort them. */
export function useDiscography(artistId: number) {
  const [searchText, setSearchText] = useState('')
  const [countOfChoice, setCountOfChoice] = useState<number>()
  const {
    list,
    query,
    about: groups = NO_GROUPS,
    reload,
  } = useQueriedList(String(artistId), firstQuery, (asked, page?: number) =>
    fetchDiscographyData(artistId, asked, page),
  )

  const change = (to: Partial<DiscographyQuery>, keepsRows = false) => {
    setCountOfChoice(to.entries?.length ? getTotalCountByFacetName(groups, to.entries) : undefined)
    return reload({ ...query, search: searchText, ...to }, { keepsRows })
  }

  return {
    list,
    query,
    groups,
    /** Until the service has counted a new choice of facets, this is the sum of their own counts. */
    count: list.total ?? (list.hasFailed ? undefined : countOfChoice),
    searchText,
    setSearchText,
    searchVersionsHandler: (search: string) => {
      setSearchText(search)
      void change({ search })
    },
    updateSuperFilterHandler: (superFilter: SuperFilter) => void change({ superFilter, ...noFacets }),
    changesSortOrderHandler: async (sort: Sort) => {
      await change({ sort })
      void logEvent(AnalyticsGeneralEventKey.ARTIST_RELEASES_SORT, { sort_order: sort.order })
    },
    applyFilter: (entries: readonly SelectionEntry[], keys: ReadonlySet<string>) =>
      void (entries.length > 0 ? change({ entries, keys }) : change(noFacets, true)),
    clearFilterOptionHandler: () => void change(noFacets),
  }
}

export type Discography = ReturnType<typeof useDiscography>
