import type { Loaded } from './Page'

type Query = { loading: boolean; error?: unknown; refetch: () => Promise<unknown> }

/** A GraphQL query as `Page` takes it: `loadedQuery(query, query.data?.release)`. */
export const loadedQuery = <Data>(query: Query, data: Data | null | undefined): Loaded<Data> => ({
  data,
  isLoading: query.loading,
  hasFailed: query.error !== undefined,
  // If it fails again, the query's `error` says so.
  retry: () => query.refetch().catch(() => {}),
})
