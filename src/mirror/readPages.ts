import type { InSession } from './sessionBound'

export const MOST_PAGES = 1000

export interface ListPage<Node> {
  readonly nodes: readonly Node[]
  /** Number of entries in the whole list. */
  readonly total: number
  readonly hasNextPage: boolean
  readonly endCursor: string | null
}

/**
 * Hands over a list page by page; the next page is on its way while one is read. Fails when the service
 * breaks off, so that whoever comes to the end has the whole list. Tells whether its length changed meanwhile.
 */
export const readPages = async <Node>(
  request: (after: string) => Promise<ListPage<Node>>,
  expectedTotal: number,
  inSession: InSession,
  read: (page: ListPage<Node>) => Promise<void>,
) => {
  const cursors = new Set<string>()
  let received = 0
  let hasChanged = false
  let next: Promise<ListPage<Node>> | null = request('')
  while (next) {
    const page: ListPage<Node> = await inSession(next)
    const { hasNextPage, endCursor, total } = page
    received += page.nodes.length
    if (!Number.isInteger(total)) throw new Error('The page holds no count.')
    hasChanged ||= total !== expectedTotal
    next = null
    if (hasNextPage && endCursor && !cursors.has(endCursor) && cursors.size + 1 < MOST_PAGES) {
      cursors.add(endCursor)
      next = request(endCursor)
      next.catch(() => {}) // Its failure counts when its turn comes.
    } else if (received < total && (hasNextPage || !hasChanged))
      throw new Error(`The service gave ${received} of ${total} entries.`)
    await read(page)
  }
  return { hasChanged }
}
