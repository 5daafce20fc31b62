import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { ListPage } from './listPages'
import { listProgress, type ListLoad } from './listState'

type Held<Item, Next, About> = ListPage<Item, Next, About> & {
  query: string | null
  loading?: ListLoad
  failed?: ListLoad
  error?: unknown
}

const begin = (query: string | null) => ({
  query,
  items: [],
  loading: query === null ? undefined : ('first' as const),
})

/**
 * Loads a list page by page. Replies to what is no longer asked are dropped, one next page is under way at a time,
 * and a failure keeps the rows.
 *
 * @param query names what is listed (its sort, filter, search text ...). Another one empties the list and starts
 *   again at the first page; with null nothing is asked.
 * @param loadPage gets the `next` of the page before, or nothing for the first page. It rejects when it fails.
 * @param firstPage a first page that the screen was opened with, which is then not asked for
 */
export function usePagedList<Item, Next = string, About = never>(
  query: string | null,
  loadPage: (next?: Next) => Promise<ListPage<Item, Next, About>>,
  firstPage?: ListPage<Item, Next, About>,
) {
  type State = Held<Item, Next, About>
  const [held, setHeld] = useState<State>(firstPage ? { ...firstPage, query } : begin(query))
  if (held.query !== query) setHeld({ ...begin(query), about: held.about })

  // The newest request; the replies of all others are dropped. Null while none is running.
  const underWay = useRef<symbol>(null)
  // A list may report its end before the newest page is drawn, so the next one is not taken from the state.
  const upcoming = useRef(firstPage?.next)

  const ask = async (which: ListLoad) => {
    const request = Symbol()
    underWay.current = request
    const isNext = which === 'next'
    const { page, error } = await loadPage(isNext ? (upcoming.current ?? undefined) : undefined).then(
      (page) => ({ page, error: undefined }),
      (error: unknown) => ({ page: undefined, error }),
    )
    if (underWay.current !== request) return
    underWay.current = null
    if (!page) return setHeld((now) => ({ ...now, loading: undefined, failed: which, error }))

    upcoming.current = page.next
    setHeld((now) => ({
      query: now.query,
      items: isNext ? [...now.items, ...page.items] : page.items,
      total: page.total ?? (isNext ? now.total : undefined),
      about: page.about ?? now.about,
    }))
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

  const load = async (which: ListLoad) => {
    if (query === null) return
    setHeld((now) => ({ ...now, loading: which, failed: undefined, error: undefined }))
    await ask(which)
  }

  const loadNext = () => {
    const hasNext = upcoming.current !== undefined && upcoming.current !== null
    if (hasNext && !underWay.current && !held.loading) void load('next')
  }
  const refresh = () => load(held.loading === 'first' || held.failed === 'first' ? 'first' : 'refresh')

  return {
    ...listProgress(held.loading, held.failed),
    items: held.items,
    total: held.total,
    about: held.about,
    error: held.error,
    loadMore: () => {
      if (held.failed !== 'next') loadNext()
    },
    retry: () => (held.failed === 'next' ? loadNext() : void refresh()),
    refresh,
    /** Changes the rows after a write. The total follows their number. */
    change: (to: (items: readonly Item[]) => readonly Item[]) =>
      setHeld((now) => {
        const items = to(now.items)
        const total = now.total === undefined ? undefined : now.total + items.length - now.items.length
        return { ...now, items, total }
      }),
  }
}
