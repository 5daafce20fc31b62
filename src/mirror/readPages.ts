import type { InSession } from './sessionBound'

export const MAX_PAGES = 1000

export interface ListPage<Node> {
  readonly nodes: readonly Node[]
  /** Number of entries in the whole list. */
  readonly total: number
  readonly hasNextPage: boolean
  readonly endCursor: string | null
}

interface Connection<Node> {
  readonly totalCount: number
  readonly edges: readonly ({ readonly node: Node | null } | null)[]
  readonly pageInfo: Pick<ListPage<Node>, 'hasNextPage' | 'endCursor'>
}

/** An error in the reply may be about a mere picture. The page fails only when an entry or its release is missing too. */
export const pageOf = <Node extends { release?: unknown }>(
  list: Connection<Node> | null | undefined,
  error: unknown,
): ListPage<Node | null> => {
  if (!list) throw error ?? new Error('The reply holds no list.')
  const nodes = list.edges.map((edge) => edge?.node ?? null)
  if (error && nodes.some((node) => !node?.release)) throw error
  return { nodes, total: list.totalCount, ...list.pageInfo }
}

/** Whether a list that came to its end lacks a few entries at most, and never most of a short one. */
export const isNearlyWhole = (received: number, missing: number) =>
  missing < received && missing <= Math.max(10, received / 200)

/**
 * Requests a list page by page, the next one while `read` handles the last. Fails when the service breaks off. Returns
 * how many entries the service counts, and how that changed meanwhile.
 */
export const readPages = async <Node>(
  request: (after: string) => Promise<ListPage<Node>>,
  expectedTotal: number,
  inSession: InSession,
  read: (page: ListPage<Node>) => Promise<void>,
) => {
  const cursors = new Set<string>()
  let received = 0
  let count = expectedTotal
  let hasChanged = false
  let hasShrunk = false
  let next: Promise<ListPage<Node>> | null = request('')
  while (next) {
    const page: ListPage<Node> = await inSession(next)
    const { hasNextPage, endCursor, total } = page
    received += page.nodes.length
    if (!Number.isInteger(total)) throw new Error('The page holds no count.')
    hasChanged ||= total !== count
    hasShrunk ||= total < count
    count = total
    next = null
    if (hasNextPage && endCursor && !cursors.has(endCursor) && cursors.size + 1 < MAX_PAGES) {
      cursors.add(endCursor)
      next = request(endCursor)
      next.catch(() => {}) // Handled when its turn comes.
    } else if (hasNextPage && received < total)
      throw new Error(`The service gave ${received} of ${total} entries.`)
    await read(page)
  }
  return { total: count, hasChanged, hasShrunk }
}
