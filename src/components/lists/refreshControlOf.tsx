import { PullToRefresh } from './PullToRefresh'

export type Refresh = { refreshing?: boolean | null; onRefresh?: (() => void) | null }

/** The `refreshControl` of a list; none without `onRefresh`. Adding or removing it mounts the list anew. */
export const refreshControlOf = ({ refreshing, onRefresh }: Refresh) =>
  onRefresh ? <PullToRefresh refreshing={!!refreshing} onRefresh={onRefresh} /> : undefined
