import { useState } from 'react'
import { z } from 'zod'
import { facetLabel, type Selection } from '@/components/filters/facetSelection'
import type { FacetSection, SelectionEntry } from '@/components/filters/FilterComponent'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { OrderByDirection } from '@/core/graphqlDocuments'
import { logEvent } from '@/core/logEvent'
import { getItem, setItem } from '@/core/storage'
import type { FacetFilter } from '@/mirror/views/listView'

const SORT_KEY = 'WANTLIST_SORT_OPTIONS'
const sortOptions = z.object({ sort_order: z.enum(OrderByDirection), sort_value: z.string() })
type Sort = z.infer<typeof sortOptions>

/** The sort is stored as JSON text, which the store encodes once more. */
function storedSort(): Sort {
  try {
    return sortOptions.parse(JSON.parse(String(getItem(SORT_KEY))))
  } catch {
    return { sort_order: 'DESC', sort_value: 'Date Added' }
  }
}

type Applied = { filters: readonly FacetFilter[]; keys: Selection }

/** A new set each time, since only that clears the ticks in the panel. */
const noFilters = (): Applied => ({ filters: [], keys: new Set() })

/** The panel reports what it shows, and it shows "--" as "Unknown". */
function filterOf({ title, value }: SelectionEntry, facets: readonly FacetSection[]): FacetFilter {
  const values = facets.find((facet) => facet.title === title)?.values
  const isBlank = value === facetLabel('--') && values?.some((each) => each.title === '--')
  return { title, value: isBlank ? '--' : value }
}

export type WantlistView = ReturnType<typeof useWantlistView>['view']

/** What the user asks of the list: search, filters and sort. The sort is stored. */
export function useWantlistView() {
  const [searchText, setSearchText] = useState('')
  const [applied, setApplied] = useState(noFilters)
  const [sort, setSort] = useState(storedSort)

  const clearFilters = () => {
    setApplied(noFilters())
    setSearchText('')
  }

  return {
    view: { searchText, filters: applied.filters, sortField: sort.sort_value, sortOrder: sort.sort_order },
    selectedItemsData: applied.keys,
    clearFilters,
    cancelSearch: () => setSearchText(''),

    search(content: string) {
      setSearchText(content)
      void logEvent(AnalyticsGeneralEventKey.WANTLIST_SEARCH, { content })
    },

    applySort(chosen: Sort) {
      setSort(chosen)
      void logEvent(AnalyticsGeneralEventKey.WANTLIST_SORT, chosen)
      void setItem(SORT_KEY, JSON.stringify(chosen))
    },

    applyFilters(entries: SelectionEntry[], keys: Selection, facets: readonly FacetSection[]) {
      void logEvent(AnalyticsGeneralEventKey.WANTLIST_FILTER, { content: entries })
      if (entries.length === 0) clearFilters()
      else setApplied({ filters: entries.map((entry) => filterOf(entry, facets)), keys })
    },

    /** Shows the releases of one artist alone. */
    showArtist(artist_name: string) {
      setSearchText('')
      setApplied({
        filters: [{ title: 'Artist', value: artist_name }],
        keys: new Set([`Artist-${artist_name}`]),
      })
      void logEvent(AnalyticsGeneralEventKey.WANTLIST_FILTER, {
        filter_type: 'artist_route_param',
        artist_name,
      })
    },
  }
}
