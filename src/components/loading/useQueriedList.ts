import { CombinedGraphQLErrors } from '@apollo/client'
import { useEffect, useRef, useState } from 'react'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { showFailure } from '@/state/request'
import type { ListPage } from './listPages'
import { usePagedList } from './usePagedList'

const NO_ITEMS: readonly never[] = []

/**
 * A paged list that the user searches, sorts and filters. When the first page of a new query fails, a banner says so,
 * and the earlier rows, their query and their next page are back. (`useKeptRows` brings back the rows alone, while
 * the new query stays chosen.)
 */
export function useQueriedList<Query, Item, Next, About = never>(
  subject: string | null,
  firstQuery: Query,
  loadPage: (query: Query, next?: Next, rows?: number) => Promise<ListPage<Item, Next, About>>,
) {
  const [asked, setAsked] = useState({ query: firstQuery, keepsRows: false })
  // `reload` sends its request at once, while the state above still holds the earlier query.
  const newest = useRef(firstQuery)

  const list = usePagedList(subject, async (next?: { query: Query; page: Next }, rows?: number) => {
    const query = next ? next.query : newest.current
    const reply = await loadPage(query, next?.page, rows)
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
  /** The query that is being loaded, or else the one to which the rows belong. */
  const query = isReloading ? asked.query : (list.about?.query ?? asked.query)
  /** A failed query is sent again, since its words may still be in the search field. A next page belongs to the rows. */
  const due = list.hasFailed && list.failed !== 'next' ? asked.query : query
  const renew = () => {
    newest.current = due
    setAsked({ query: due, keepsRows: !isBlank })
    return list.renew()
  }
  const loadMore = () => {
    // After a renewal that was replaced by a failed query, the end of the list asks for the first page again.
    newest.current = query
    list.loadMore()
  }
  const retry = () => {
    newest.current = due
    list.retry()
  }
  return {
    list: { ...list, renew, loadMore, retry, ...(isBlank && { items: NO_ITEMS, total: undefined }) },
    query,
    about: list.about?.about,
    /** With `keepsRows` the old rows stay until the reply, in place of the loader. */
    reload: (query: Query, { keepsRows = false } = {}) => {
      newest.current = query
      setAsked({ query, keepsRows })
      return list.refresh()
    },
  }
}
