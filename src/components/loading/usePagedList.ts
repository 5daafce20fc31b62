import { useEffect, useEffectEvent, useRef, useState } from 'react'

export type Page<Item, Next> = {
  items: readonly Item[]
  /** How to ask for the page after this one; nothing after the last. */
  next?: Next | null
  total?: number
}

type Held<Item, Next> = Page<Item, Next> & {
  query: string
  loading?: 'first' | 'next'
  failed?: 'first' | 'next'
  error?: unknown
}

/**
 * Loads a list page by page. `query` names what is listed (its sort, filter, search text ...): another one starts
 * again at the first page, which replaces the rows when it arrives. Replies to what is no longer asked are dropped,
 * one next page is under way at a time, and a failure keeps the rows until `retry` asks the same again.
 *
 * @param loadPage gets the `next` of the page before, or nothing for the first page
 */
export function usePagedList<Item, Next>(
  query: string,
  loadPage: (next?: Next) => Promise<Page<Item, Next>>,
) {
  const [held, setHeld] = useState<Held<Item, Next>>({ query, items: [], loading: 'first' })
  if (held.query !== query) setHeld({ ...held, query, loading: 'first', failed: undefined, error: undefined })

  // The request whose reply counts; none while nothing is under way.
  const underWay = useRef<object>(null)

  const ask = async (which: 'first' | 'next', next?: Next) => {
    const request = {}
    underWay.current = request
    const change = await loadPage(next).then(
      (page) => (now: Held<Item, Next>) => ({
        ...page,
        query: now.query,
        items: which === 'first' ? page.items : [...now.items, ...page.items],
      }),
      (error: unknown) => (now: Held<Item, Next>) => ({ ...now, loading: undefined, failed: which, error }),
    )
    if (underWay.current !== request) return
    underWay.current = null
    setHeld(change)
  }

  const askFirst = useEffectEvent(() => ask('first'))
  useEffect(() => {
    void askFirst()
    return () => {
      underWay.current = null
    }
  }, [query])

  const load = (which: 'first' | 'next', next?: Next) => {
    setHeld((now) => ({ ...now, loading: which, failed: undefined, error: undefined }))
    return ask(which, next)
  }

  const loadNext = () => {
    if (underWay.current || held.next === undefined || held.next === null) return
    void load('next', held.next)
  }

  return {
    items: held.items,
    total: held.total,
    isLoading: held.loading === 'first',
    isLoadingNext: held.loading === 'next',
    error: held.error,
    hasFailed: held.failed !== undefined,
    /** For the end of the list. After a failure it waits for `retry`. */
    loadMore: () => {
      if (!held.failed) loadNext()
    },
    retry: () => (held.failed === 'next' ? loadNext() : void load('first')),
    /** Loads the first page again, for pull to refresh. */
    refresh: () => load('first'),
  }
}
