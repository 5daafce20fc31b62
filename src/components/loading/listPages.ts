import type { Pagination } from '@/state/records'
import { nodesOf } from '@/utils/nodesOf'

export type ListPage<Item, Next, About = never> = {
  items: readonly Item[]
  /** How to ask for the page after this one: a link, a number or a cursor. Nothing after the last. */
  next?: Next | null
  total?: number
  /** What else the reply tells, such as its facets. It is kept until another page brings it anew. */
  about?: About
}

/**
 * A page of a REST list. Its `next` is the link to the page after it. An action gives nothing when it has failed, so a
 * missing list throws here and is not taken for an empty one.
 */
export function restPage<Item>(
  items: readonly Item[] | null | undefined,
  pagination: Partial<Pagination> | null | undefined,
): ListPage<Item, string> {
  if (!items) throw new Error('No list in the reply')
  return { items, next: pagination?.urls?.next || undefined, total: pagination?.items }
}

type Connection<Item> = Parameters<typeof nodesOf<Item>>[0] & {
  pageInfo?: { hasNextPage?: boolean | null; endCursor?: string | null } | null
  totalCount?: number | null
}

/** A page of a GraphQL list. Its `next` is the cursor to pass as `after`. A lazy query, too, resolves when it fails. */
export function graphqlPage<Item>(connection: Connection<Item> | null | undefined): ListPage<Item, string> {
  if (!connection) throw new Error('No list in the reply')
  const { pageInfo, totalCount } = connection
  return {
    items: nodesOf(connection),
    next: (pageInfo?.hasNextPage && pageInfo.endCursor) || undefined,
    total: totalCount ?? undefined,
  }
}
