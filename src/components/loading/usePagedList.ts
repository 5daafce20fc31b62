import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { MAX_ROWS } from '@/state/request'
import type { ListPage } from './listPages'
import { listProgress, type ListLoad } from './listState'

type Held<Item, Next, About> = ListPage<Item, Next, About> & {
  query: string | null
  loading?: ListLoad
  failed?: ListLoad
  error?: unknown
}

/**
 * A page is empty when all of its entries were broken and left out, and the next one may hold rows. But after so many in
 * a row the list ends: a service that went on announcing pages would be asked for ever.
 */
const MAX_EMPTY = 5

const begin = (query: string | null) => ({
  query,
  items: [],
  loading: query === null ? undefined : ('first' as const),
})

/** The rows of a page and of the one after it. What the later one doesn't tell is known from the earlier. */
const followedBy = <Item, Next, About>(
  { items, total, about }: ListPage<Item, Next, About>,
  page: ListPage<Item, Next, About>,
): ListPage<Item, Next, About> => ({
  items: [...items, ...page.items],
  next: page.next,
  total: page.total ?? total,
  about: page.about ?? about,
})

/**
 * Loads a list page by page. Replies to outdated requests are dropped, one next page is under way at a time, and a
 * failure keeps the rows.
 *
 * @param query names what is listed (its sort, filter, search text ...). Another one empties the list and starts
 *   again at the first page; with null nothing is asked.
 * @param loadPage gets the `next` of the page before, or nothing for the first page. It rejects when it fails. `rows` is
 *   how many rows a renewed list needs: the more of them the first page brings, the fewer pages follow it.
 * @param firstPage a first page that the screen was opened with, which is then not asked for
 */
export function usePagedList<Item, Next = string, About = never>(
  query: string | null,
  loadPage: (next?: Next, rows?: number) => Promise<ListPage<Item, Next, About>>,
  firstPage?: ListPage<Item, Next, About>,
) {
  type State = Held<Item, Next, About>
  const [held, setHeld] = useState<State>(firstPage ? { ...firstPage, query } : begin(query))
  if (held.query !== query) setHeld({ ...begin(query), about: held.about })

  // The newest request; the replies of all others are dropped. Null while none is running.
  const underWay = useRef<{ isOutdated: boolean }>(null)
  // A list may report its end before the newest page is drawn, so the next one is not taken from the state. Null after
  // the last page, and undefined from a renewal until a reply: the rows have moved, so all are asked for again.
  const upcoming = useRef<Next | null | undefined>(firstPage && (firstPage.next ?? null))

  /** Gives false after a failure. */
  const ask = async (which: ListLoad, rows = 0) => {
    const request = { isOutdated: false }
    underWay.current = request
    const next = which === 'next' ? (upcoming.current ?? undefined) : undefined
    const isNext = next !== undefined
    if (!isNext && rows) upcoming.current = undefined
    const loadRows = async (rows: number) => {
      let page = await loadPage(next, rows ? Math.min(rows, MAX_ROWS) : undefined)
      let empty = page.items.length ? 0 : 1
      while (page.next && page.items.length < (rows || 1) && underWay.current === request) {
        if (empty === MAX_EMPTY) return { ...page, next: undefined }
        const after = await loadPage(page.next)
        empty = after.items.length ? 0 : empty + 1
        page = followedBy(page, after)
      }
      return page
    }
    const { page, error } = await loadRows(isNext ? 0 : rows).then(
      (page) => ({ page, error: undefined }),
      (error: unknown) => ({ page: undefined, error }),
    )
    if (underWay.current !== request) return
    underWay.current = null
    if (!page) {
      setHeld((now) => ({ ...now, loading: undefined, failed: which, error }))
      return false
    }
    // The rows on the screen were changed meanwhile, and the reply may be from before that.
    if (request.isOutdated && which !== 'first' && !isNext) return ask(which, rows)

    upcoming.current = page.next ?? null
    setHeld((now) => ({
      ...followedBy(isNext ? now : { items: [], about: now.about }, page),
      query: now.query,
      ...(isNext && { failed: now.failed, error: now.error }),
    }))
    return true
  }

  const start = useEffectEvent(() => {
    if (query !== null && !held.loading) return
    upcoming.current = undefined
    if (query !== null) void ask('first')
  })
  useEffect(() => {
    start()
    return () => {
      underWay.current = null
    }
  }, [query])

  const load = async (which: ListLoad, rows?: number) => {
    if (query === null) return
    setHeld((now) => {
      // Rows that could not be refreshed are still out of date with another page below them.
      const isStillOld = which === 'next' && now.failed === 'refresh'
      return { ...now, loading: which, ...(!isStillOld && { failed: undefined, error: undefined }) }
    })
    return ask(which, rows)
  }

  const loadNext = () => {
    if (upcoming.current === null || underWay.current || held.loading) return
    void load('next', held.items.length + 1)
  }
  const refresh = (rows?: number) =>
    load(held.loading === 'first' || held.failed === 'first' ? 'first' : 'refresh', rows)
  // A list that is waiting for its next page asks for one row more, so that it continues. A complete list asks for a whole
  // page more, so that it is still complete if it has grown.
  const isAtEnd = held.loading === 'next' || held.failed !== undefined
  const more = held.next ? Number(isAtEnd) : MAX_ROWS
  const renew = () => refresh(held.items.length && held.items.length + more)

  return {
    ...listProgress(held.loading, held.failed),
    items: held.items,
    total: held.total,
    about: held.about,
    hasMore: Boolean(held.next),
    error: held.error,
    loadMore: () => {
      if (held.failed !== 'first' && held.failed !== 'next') loadNext()
    },
    retry: () => {
      if (held.failed === 'next') loadNext()
      else void (upcoming.current === undefined ? renew() : refresh())
    },
    refresh: () => refresh(),
    /** Loads as many rows again as are shown, so that the user keeps their place. For `useWhenChanged`. */
    renew,
    /**
     * Changes the rows after a write. If fewer are left, the total goes down by one: a removed record may have been on two
     * pages. Everything else follows with the renewal.
     */
    change: (to: (items: readonly Item[]) => readonly Item[]) => {
      if (underWay.current) underWay.current.isOutdated = true
      setHeld((now) => {
        const items = to(now.items)
        return { ...now, items, total: now.total && now.total - Number(items.length < now.items.length) }
      })
    },
  }
}
