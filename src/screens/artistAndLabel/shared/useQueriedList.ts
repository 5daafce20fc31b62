import { CombinedGraphQLErrors } from '@apollo/client'
import { useEffect, useRef, useState } from 'react'
import type { ListPage } from '@/components/loading/listPages'
import { usePagedList } from '@/components/loading/usePagedList'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { showFailure } from '@/state/request'

const NO_ITEMS: readonly never[] = []

/**
 * A paged list that the user searches, sorts and filters. A query counts once its first page has arrived: after a
 * failure the banner shows, and the earlier rows are back, with the query that they answer and their next page.
 * (`useKeptRows` brings back the rows alone, for lists that offer to try the new query again.)
 */
export function useQueriedList<Query, Item, Next, About = never>(
  subject: string,
  firstQuery: Query,
  loadPage: (query: Query, next?: Next) => Promise<ListPage<Item, Next, About>>,
) {
  const [asked, setAsked] = useState({ query: firstQuery, keepsRows: false })
  // A reload starts before the state above is drawn.
  const newest = useRef(firstQuery)

  const list = usePagedList(subject, async (next?: { query: Query; page: Next }) => {
    const query = next ? next.query : newest.current
    const reply = await loadPage(query, next?.page)
    return {
      ...reply,
      next: reply.next ? { query, page: reply.next } : undefined,
      about: { query, about: reply.about },
    }
  })

  const { error } = list
  useEffect(() => {
    if (CombinedGraphQLErrors.is(error)) showErrorMessage(error.message)
    else if (error) showFailure(error)
  }, [error])

  const isReloading = list.isLoading || list.isRefreshing
  const isBlank = isReloading && !asked.keepsRows
  return {
    list: isBlank ? { ...list, items: NO_ITEMS, total: undefined } : list,
    query: isReloading ? asked.query : (list.about?.query ?? firstQuery),
    about: list.about?.about,
    /** With `keepsRows` the old rows stay until the reply, in place of the loader. */
    reload: (query: Query, { keepsRows = false } = {}) => {
      newest.current = query
      setAsked({ query, keepsRows })
      return list.refresh()
    },
  }
}
