import { requestError } from './resolvers.ts'

export type PageArguments = {
  first?: number | null
  after?: string | null
  last?: number | null
  before?: string | null
}

const DEFAULT_SIZE = 50

/** One page of a list as a connection, with each of its items turned into a node. */
export function page<T extends { id: number }>(
  items: readonly T[],
  { first, after, last, before }: PageArguments,
  node: (item: T) => unknown = (item) => item,
) {
  if ((first ?? 0) < 0 || (last ?? 0) < 0)
    throw requestError('A page has no negative size.', 'BAD_USER_INPUT')
  const size = first ?? (last == null ? DEFAULT_SIZE : items.length)
  const afterPlace = after ? placeOf(items, after) : { index: -1, gone: false }
  let start = afterPlace.index + (afterPlace.gone ? 0 : 1)
  const end = Math.min(start + size, before ? placeOf(items, before).index : items.length)
  if (last != null) start = Math.max(start, end - last)

  const edges = items
    .slice(start, end)
    .map((item, i) => ({ cursor: `${item.id}.${start + i}`, node: node(item) }))
  return {
    totalCount: items.length,
    edges,
    pageInfo: {
      startCursor: edges.at(0)?.cursor,
      endCursor: edges.at(-1)?.cursor,
      hasPreviousPage: start > 0,
      hasNextPage: end < items.length,
    },
  }
}

/** A cursor contains the id and the index of an item, so that the next page is right even if that item was removed. */
function placeOf(items: readonly { id: number }[], cursor: string) {
  const [id = NaN, index = NaN] = cursor.split('.').map(Number)
  if (!Number.isInteger(id) || !Number.isInteger(index)) {
    throw requestError('That cursor is none of this list.', 'BAD_USER_INPUT')
  }
  if (items[index]?.id === id) return { index, gone: false }
  const moved = items.findIndex((item) => item.id === id)
  return moved === -1 ? { index, gone: true } : { index: moved, gone: false }
}
