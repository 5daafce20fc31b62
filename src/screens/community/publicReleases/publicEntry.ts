import { CombinedGraphQLErrors } from '@apollo/client'
import { graphqlPage, type ListPage } from '@/components/loading/listPages'
import type { NodeOf, PublicCollectionData, WantlistQueryData } from '@/core/graphqlDocuments'
import { processFormats } from '@/utils/processFormats'

type Collection = NonNullable<NonNullable<PublicCollectionData['user']>['collectionItems']>
type Wantlist = NonNullable<NonNullable<WantlistQueryData['user']>['wantlist']>
type Node = NodeOf<Collection | Wantlist>

export type PublicEntry = ReturnType<typeof toEntry>

/** Only what is drawn and sorted by is kept, since a list may grow to many thousands. */
function toEntry({ id, addedAt }: Node, release: NonNullable<Node['release']>) {
  const artists = release.primaryArtists?.flatMap((artist) => artist?.displayName ?? []) ?? []
  const label = release.labels?.[0]
  return {
    key: id,
    addedAt: Date.parse(addedAt ?? ''),
    releaseId: release.vellomiId,
    title: release.title,
    firstArtist: release.primaryArtists?.[0]?.displayName ?? '',
    artist: artists.join(', '),
    released: release.released,
    country: release.country ?? '',
    label: label?.displayName ?? '',
    catno: label?.catalogNumber ?? '',
    formats: { ...processFormats(release.formats?.flatMap((format) => format ?? [])), ffText: '' },
    thumb: release.images?.edges[0]?.node?.thumbnail?.sourceUrl,
    copies: release.copiesForSale,
    lowestPrice: 'lowestPrice' in release ? release.lowestPrice?.converted : release.lowestForSalePrice,
  }
}

const NOTHING_TO_SEE = ['FORBIDDEN', 'NOT_FOUND']

const isOutage = (error: unknown) =>
  !!error &&
  !(
    CombinedGraphQLErrors.is(error) &&
    error.errors.every(({ extensions }) => NOTHING_TO_SEE.includes(String(extensions?.code)))
  )

/** A private list, or that of an unknown user, is empty. Any other missing list, or next page, is a failure. */
export function entryPage(
  list: Collection | Wantlist | null | undefined,
  error: unknown,
  after: string,
): ListPage<PublicEntry, string> {
  if (!list && !after && !isOutage(error)) return { items: [] }
  const page = graphqlPage<Node>(list)
  return { ...page, items: page.items.flatMap((node) => (node.release ? [toEntry(node, node.release)] : [])) }
}
