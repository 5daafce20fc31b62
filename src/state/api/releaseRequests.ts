import { getCollectionDetails } from './collectionRequests'
import type { CollectionCopies } from '../records'

// Requests of the release page and its sub-pages. Each reports failure in its own way.

type OwnRelease = { username: string; release_id: number }

/** The user's copies of a release. On failure it resolves to undefined, and the callback gets false. */
export async function getCollectionData(
  { username, release_id }: OwnRelease,
  callback?: (copies: CollectionCopies | false) => void,
): Promise<CollectionCopies | undefined> {
  const copies = await getCollectionDetails(release_id, username).catch(() => undefined)
  callback?.(copies || false)
  return copies || undefined
}
