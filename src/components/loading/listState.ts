/** A first page that replaces another list, a first page that renews the rows shown, or the page after them. */
export type ListLoad = 'first' | 'refresh' | 'next'

/** What `usePagedList` gives, and `PagedList` draws. */
export type ListState<Item> = ReturnType<typeof listProgress> & {
  /** Never the rows of an earlier query, except through `useKeptRows`. */
  items: readonly Item[]
  total?: number
  error?: unknown
  /** For the end of the list. After a failed next page it waits for `retry`. */
  loadMore: () => void
  /** Repeats the load that failed. */
  retry: () => void
  /** Loads the first page again. The rows stay until it arrives, and when it fails. */
  refresh: () => Promise<unknown>
}

export const listProgress = (loading?: ListLoad, failed?: ListLoad) => ({
  isLoading: loading === 'first',
  isRefreshing: loading === 'refresh',
  isLoadingNext: loading === 'next',
  failed,
  hasFailed: failed !== undefined,
})
