import { useEffect, useState } from 'react'
import { facetLabel, type Selection } from '@/components/filters/facetSelection'
import {
  itemsIWantSortByValue,
  optionName,
  userContributionSortOrder,
  type SortOption,
} from '@/components/filters/sortOptions'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { restPage } from '@/components/loading/listPages'
import { useKeptRows } from '@/components/loading/useKeptRows'
import { useListCriteria } from '@/components/loading/useListCriteria'
import { usePagedList } from '@/components/loading/usePagedList'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { clearItemsIWant, getItemsIWant, renewCart } from '@/state/actions/cart'
import { useAppDispatch } from '@/state/hooks'
import type { Facet } from '@/state/records'
import { createFilterURL, createURL } from './createURL'

type Sort = { by: string; order: string }

type Criteria = { path?: string; facets: readonly Facet[] }

const keyOf = (facet: Facet, value: { title: string }) => `${facet.title}-${facetLabel(value.title)}`

const selectedKeys = (facets: readonly Facet[]): Selection =>
  new Set(
    facets.flatMap((facet) =>
      facet.values.filter(({ selected }) => selected).map((value) => keyOf(facet, value)),
    ),
  )

const withSelected = (facets: readonly Facet[], keys: Selection) =>
  facets.map((facet) => ({
    ...facet,
    values: facet.values.map((value) => ({ ...value, selected: keys.has(keyOf(facet, value)) })),
  }))

const marked = (options: readonly SortOption[], value: string) =>
  options.map((option) => ({ ...option, isSelected: option.value === value }))

/** The copies for sale of the user's wanted releases, and what narrows and sorts them. */
export function useItemsIWant() {
  const dispatch = useAppDispatch()
  const { criteria, query, ask } = useListCriteria<Criteria>({ facets: [] })
  // What was marked in the sort sheet stays marked when it is closed without "Apply", and the next filter uses it.
  const [marks, setMarks] = useState<Sort>({ by: 'posted', order: 'desc' })
  const [sortedBy, setSortedBy] = useState(marks.by)

  const paged = usePagedList(query, async (nextPage?: string, rows = 0) => {
    if (!nextPage && !rows) dispatch(clearItemsIWant())
    const path = criteria.path?.replace(
      /per_page=(\d+)/,
      (_, least) => `per_page=${Math.max(Number(least), rows)}`,
    )
    const asked = { page: 1, per_page: Math.max(40, rows), nextPage: nextPage ?? path }
    const page = await dispatch(getItemsIWant(asked))
    const facets = page?.filter_facets
    return { ...restPage(page?.items, page?.pagination), about: facets && { criteria, facets } }
  })
  useWhenChanged(['wants', 'market'], paged.renew)
  // Until the reply comes, and after a failure, the filters are those that were chosen.
  const { facets } = paged.about?.criteria === criteria ? paged.about : criteria
  const list = useKeptRows(paged)
  // Each page brings new facets. A new set with the same selection would discard ticks that are not applied yet.
  const selected = selectedKeys(facets)
  const [selectedItemsData, setSelected] = useState(selected)
  if ([...selected].join() !== [...selectedItemsData].join()) setSelected(selected)
  useEffect(() => void dispatch(renewCart()), [dispatch])

  return {
    list,
    marks,
    sortName: optionName(itemsIWantSortByValue, sortedBy),
    facets: facets.map((facet) => ({ ...facet, allows_multiple_values: false })),
    selectedItemsData,
    mark: (row: Partial<Sort>) => setMarks({ ...marks, ...row }),

    applySort({ by, order }: Sort) {
      void logEvent(AnalyticsGeneralEventKey.COLLECTION_SORT, {
        sort_order: JSON.stringify(marked(userContributionSortOrder, order)),
        sort_by: JSON.stringify(marked(itemsIWantSortByValue, by)),
      })
      setSortedBy(by)
      ask({ path: createFilterURL('', facets, by, order), facets })
      void logEvent(AnalyticsGeneralEventKey.ITEMS_I_WANT_SORT, {
        sort_by: optionName(itemsIWantSortByValue, by),
        sort_order: optionName(userContributionSortOrder, order),
      })
    },

    applyFilters(keys: Selection) {
      const chosen = withSelected(facets, keys)
      ask({ path: createFilterURL('', chosen, marks.by, marks.order), facets: chosen })
      void logEvent(AnalyticsGeneralEventKey.ITEMS_I_WANT_FILTER)
    },

    clearFilters() {
      const cleared = withSelected(facets, new Set())
      const path = createURL('', cleared, marked(itemsIWantSortByValue, marks.by), marks.order)
      ask({ path, facets: cleared })
    },
  }
}
