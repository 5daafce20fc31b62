import { useRef, useState } from 'react'
import type { Selection } from '@/components/filters/facetSelection'
import { parseFilterKey } from '@/components/filters/keyed/filterKeys'
import { useDelayedCall } from '@/components/hooks/useDelayedCall'
import { restPage } from '@/components/loading/listPages'
import { useFailureBanner } from '@/components/loading/useFailureBanner'
import { usePagedList } from '@/components/loading/usePagedList'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { settings } from '@/platform/settings'
import { createURL, getAllSearchQuery, type SearchFacet } from './searchRequest'

export const sortOptions = [
  { id: 1, name: 'Relevance' },
  { id: 2, name: 'Most collected', value: 'have' },
  { id: 3, name: 'Most wanted', value: 'want' },
  { id: 4, name: 'Trending', value: 'hot' },
  { id: 5, name: 'Latest additions', value: 'date_added&sort_order=desc' },
]

export const typeChips = [
  { label: 'Top Results', value: '' },
  { label: 'Releases', value: 'master' },
  { label: 'Versions', value: 'release' },
  { label: 'Artists', value: 'artist' },
  { label: 'Labels', value: 'label' },
]

const PAUSE = 700
const SHORTEST_TEXT = 3
const FACET_ORDER = ['format', 'genre', 'style', 'year', 'country']
const NO_FILTERS: Selection = new Set()

/** `sortLabel` is the name of a sort option, `type` the value of a chip. */
type Criteria = { text: string; sortLabel: string; type: string; selectionKeys: Selection }

/** Nothing is searched for, the user may still be typing, or the search of this number was sent. */
type Phase = 'idle' | 'waiting' | number

export type Search = ReturnType<typeof useSearch>

/** What is searched for, and what was found. Only the newest search counts. */
export function useSearch(firstText = '') {
  const [criteria, setCriteria] = useState<Criteria>({
    text: firstText,
    sortLabel: 'Relevance',
    type: '',
    selectionKeys: NO_FILTERS,
  })
  const [phase, setPhase] = useState<Phase>(firstText ? 'waiting' : 'idle')
  // A ref in place of `useListCriteria`: a refresh is sent at once, before a new state would be rendered.
  const sent = useRef({ count: 0, address: '' })
  const isSent = typeof phase === 'number'
  const list = usePagedList(isSent ? String(phase) : null, (next?: string) =>
    loadSearchResults(next ?? sent.current.address),
  )
  useFailureBanner(list.failed, { ofEveryLoad: true })

  /** With `keep` the rows stay until the reply replaces them. */
  const send = (change: Partial<Criteria>, keep = false) => {
    const asked = { ...criteria, ...change }
    setCriteria(asked)
    sent.current = { count: sent.current.count + 1, address: addressOf(asked) }
    if (keep && isSent) void list.refresh()
    else setPhase(sent.current.count)
  }

  const debouncedSearch = useDelayedCall((text: string) => {
    void logEvent(AnalyticsGeneralEventKey.SEARCH_RESULT_FOUND, { query: text })
    send({ text, selectionKeys: NO_FILTERS })
  }, PAUSE)

  const sendNow: typeof send = (change, keep) => {
    debouncedSearch.cancel()
    send(change, keep)
  }

  const setText = (text: string, evenIfShort = false) => {
    const isSearched = evenIfShort || text.length >= SHORTEST_TEXT
    setCriteria((now) => ({ ...now, text, selectionKeys: NO_FILTERS }))
    setPhase(isSearched ? 'waiting' : 'idle')
    if (isSearched) debouncedSearch.call(text)
    else debouncedSearch.cancel()
  }

  const isBlank = !criteria.text.trim()
  // The rows stay during a sort or filter (`useKeptRows` would bring them back only after a failure). When it fails,
  // their count and their next page are those of the search before.
  const isOutdated = list.failed === 'refresh'
  return {
    ...criteria,
    isIdle: phase === 'idle',
    list: {
      ...list,
      isLoading: list.isLoading || phase === 'waiting',
      total: isOutdated ? undefined : list.total,
      loadMore: isOutdated ? () => {} : list.loadMore,
    },
    // The list still has the facets of the previous search.
    facets: (list.total !== undefined && list.about) || [],
    changeText: (text: string) => setText(text),
    /** Searches after the usual pause, however short the text is. */
    searchFor: (text: string) => setText(text, true),
    submit() {
      if (!criteria.text) return
      if (!isSent) setPhase('waiting')
      debouncedSearch.call(criteria.text)
    },
    repeat: (text: string) => sendNow({ text, type: '', selectionKeys: NO_FILTERS }),
    chooseType(type: string) {
      if (!isBlank) sendNow({ type, selectionKeys: NO_FILTERS })
    },
    updateSortBy(sortLabel: string) {
      if (isBlank) return
      void logEvent(AnalyticsGeneralEventKey.SEARCH_RESULT_SORT, { sort_by: sortLabel })
      sendNow({ sortLabel }, true)
    },
    applyFilter: (selectionKeys: Selection) => sendNow({ selectionKeys }, true),
    handleClearAllFilters: () => sendNow({ selectionKeys: NO_FILTERS }, true),
  }
}

const addressOf = ({ text, sortLabel, type, selectionKeys }: Criteria) =>
  createURL(
    text,
    sortOptions.map((option) => ({ ...option, selected: option.name === sortLabel })),
    typeChips.map((chip) => ({ ...chip, selected: chip.value === type })),
    [...selectionKeys].flatMap((key) => {
      const filter = parseFilterKey(key)
      return filter ? [{ title: filter.title, value: filter.backendValue }] : []
    }),
  )

async function loadSearchResults(link: string) {
  const base = `${settings.apiHost}/v3`
  const nextPage = link.startsWith(`${base}/`) ? link.slice(base.length) : link
  const { results, pagination, filter_facets } = await getAllSearchQuery({ nextPage })
  return {
    ...restPage(
      results?.filter((result) => Object.keys(result ?? {}).length > 0),
      pagination,
    ),
    total: pagination?.items ?? 0,
    about: inOrder(filter_facets ?? []),
  }
}

const inOrder = (facets: readonly SearchFacet[]): SearchFacet[] =>
  facets
    // The filter panel takes a facet without values for one that is still loading.
    .filter(({ values }) => values?.length)
    .map((facet) => ({ ...facet, values: [...facet.values].sort((a, b) => b.count - a.count) }))
    .sort((a, b) => FACET_ORDER.indexOf(a.id ?? '') - FACET_ORDER.indexOf(b.id ?? ''))
