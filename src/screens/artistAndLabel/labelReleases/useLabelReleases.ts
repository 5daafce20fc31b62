import { useState } from 'react'
import type { labelReleaseSortByValue } from '@/components/filters/sortOptions'
import { useDelayedCall } from '@/components/hooks/useDelayedCall'
import { restPage } from '@/components/loading/listPages'
import { address } from '@/core/address'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import type { OrderByDirection } from '@/core/graphqlDocuments'
import { logEvent } from '@/core/logEvent'
import { clearLabelRelease, getLabelRelease } from '@/state/actions/databasePages'
import { useAppDispatch } from '@/state/hooks'
import { useQueriedList } from '@/components/loading/useQueriedList'

type Sort = { by: (typeof labelReleaseSortByValue)[number]['value']; order: OrderByDirection }
/** With `words`, even empty ones, the database is searched; without, the label's own list is asked. */
type Query = { sort: Sort; words?: string; perPage?: number }

const SEARCH_PAUSE = 700
const firstQuery: Query = { sort: { by: 'YEAR', order: 'ASC' } }

function firstPage(labelId: number, { sort, words, perPage = 10 }: Query) {
  const paging = {
    per_page: perPage,
    page: 1,
    sort_order: sort.order.toLowerCase(),
    sort: sort.by.toLowerCase(),
  }
  return words === undefined
    ? { labelId, ...paging }
    : {
        nextPage: address('/database/search?type=master,release', { label_id: labelId, q: words, ...paging }),
      }
}

/** A label's releases, searched and sorted. Each screen keeps its own rows, since all of them share one slice. */
export function useLabelReleases(labelId: number) {
  const dispatch = useAppDispatch()
  const [words, setWords] = useState('')

  const { list, query, reload } = useQueriedList(
    String(labelId),
    firstQuery,
    async (asked, nextPage?: string) => {
      if (!nextPage) dispatch(clearLabelRelease())
      const { page, error } =
        (await dispatch(getLabelRelease(nextPage ? { nextPage } : firstPage(labelId, asked)))) ?? {}
      if (!page?.results) throw error ?? new Error('No releases in the reply')
      return restPage(page.results, page.pagination)
    },
  )

  const search = useDelayedCall((typed: string) => {
    void logEvent(AnalyticsGeneralEventKey.LABEL_RELEASES_SEARCH, { item_id: typed })
    void reload({ sort: query.sort, words: typed })
  }, SEARCH_PAUSE)

  return {
    list,
    words,
    sort: query.sort,
    type: (typed: string) => {
      setWords(typed)
      search.call(typed)
    },
    clearSearch: () => {
      search.cancel()
      setWords('')
      void reload({ sort: query.sort })
    },
    applySort: (sort: Sort) => {
      search.cancel()
      void logEvent(AnalyticsGeneralEventKey.LABEL_RELEASES_SORT, {
        sort_by: sort.by.toLowerCase(),
        sort_order: sort.order.toLowerCase(),
      })
      void reload(words ? { sort, words } : { sort, perPage: 15 })
    },
  }
}
