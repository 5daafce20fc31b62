import type { InSession } from './sessionBound'

const MOST_PAGES = 1000

export interface ListPage<Node> {
  readonly nodes: readonly Node[]
  /** Number of entries in the whole list. */
  readonly total: number
  readonly hasNextPage: boolean
  readonly endCursor: string | null
}

/**
 * Hands over a list page by page; the next page is on its way while one is read. Fails when the service
 * breaks off, so that whoever comes to the end has the whole list.
 */
export const readPages = async <Node>(
  request: (after: string) => Promise<ListPage<Node>>,
  inSession: InSession,
  read: (page: ListPage<Node>) => Promise<void>,
) => {
  const cursors = new Set<string>()
  let received = 0
  let next: Promise<ListPage<Node>> | null = request('')
  while (next) {
    const page: ListPage<Node> = await inSession(next)
    const { hasNextPage, endCursor, total } = page
    received += page.nodes.length
    next = null
    if (hasNextPage && endCursor && !cursors.has(endCursor) && cursors.size < MOST_PAGES) {
      cursors.add(endCursor)
      next = request(endCursor)
      next.catch(() => {}) // Its failure counts when its turn comes.
    } else if (hasNextPage && received < total)
      throw new Error(`The service gave ${received} of ${total} entries.`)
    await read(page)
  }
}
