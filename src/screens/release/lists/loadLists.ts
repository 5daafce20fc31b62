import { graphqlPage } from '@/components/loading/listPages'
import type { UserListNode } from '@/components/release/UserListRow'
import type { RouteParams } from '@/components/routing/routeParams'
import * as further from '@/core/graphql/ReleaseDocumentsIndex'
import {
  ArtistListQueryDocument,
  LabelListQueryDocument,
  MasterReleaseListsQueryDocument,
  ReleaseListsQueryDocument,
} from '@/core/graphqlDocuments'
import { askService } from '@/mirror/askService'
import type { TypedDocumentNode } from '@apollo/client'

type Kind = RouteParams['RELEASE_LISTS']['type']
export type Direction = 'ASC' | 'DESC'

type Lists = Parameters<typeof graphqlPage<UserListNode>>[0]
type ListsDocument = TypedDocumentNode<
  { [Root in Kind]?: { lists: Lists } | null },
  { vellomiId?: number; first: number; after?: string; orderBy?: { direction: Direction; field: 'MODIFIED' } }
>

/** Keyed by the field of the reply that holds the lists. Only the documents of further pages take a cursor. */
export const kinds: Record<
  Kind,
  { first: ListsDocument; next: ListsDocument; size: number; hasOrder?: true }
> = {
  release: { first: ReleaseListsQueryDocument, next: further.ReleaseListsQuery, size: 20, hasOrder: true },
  masterRelease: {
    first: MasterReleaseListsQueryDocument,
    next: further.MasterReleaseListsQuery,
    size: 15,
    hasOrder: true,
  },
  artist: { first: ArtistListQueryDocument, next: further.ArtistListQuery, size: 20 },
  label: { first: LabelListQueryDocument, next: further.LabelListQuery, size: 20 },
}

const REORDERED_SIZE = 20
const NEXT_SIZE = 10

/** One page of the lists that hold a record. `chosen` is the direction once the user has changed it. */
export async function loadLists(
  type: Kind,
  vellomiId: number | undefined,
  chosen?: Direction,
  after?: string,
) {
  const kind = kinds[type]
  const { data } = await askService(after ? kind.next : kind.first, {
    vellomiId,
    first: after ? NEXT_SIZE : chosen ? REORDERED_SIZE : kind.size,
    after,
    orderBy: kind.hasOrder && { direction: chosen ?? 'ASC', field: 'MODIFIED' },
  })
  return graphqlPage(data?.[type]?.lists)
}
