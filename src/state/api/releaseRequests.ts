import type { AlbumType } from '@/constants/entityTypes'
import { address } from '@/core/address'
import { graphqlClient } from '@/core/graphqlClient'
import { MasterReleaseReviewQueryDocument, ReleaseReviewQueryDocument } from '@/core/graphqlDocuments'
import { failureStatus, getAPIRequest, postAPIRequest } from '@/core/restClient'
import { currentSession } from '@/core/sessionEnd'
import { storedIdentity } from '@/core/storedIdentity'
import { mayCarryToken } from '@/core/tokenAddress'
import { nodesOf } from '@/utils/nodesOf'
import { getCollectionDetails } from './collectionRequests'
import { updateOwnMarks } from '../ownMarks'
import type {
  CollectionCopies,
  MarketplaceItem,
  PagedReply,
  PriceHistory,
  Review,
  ReviewReply,
  Want,
} from '../records'
import { showFailure } from '../request'
import { saveRecentlyViewed, type ViewedRecord } from '../saveRecentlyViewed'
import { sendWrite } from '../write'

// Requests of the release page and its sub-pages. Each reports failure in its own way.

/** The record at an address that came from another record or from a link. Other hosts are refused. */
export async function getServiceRecord<Data>(recordAddress: string): Promise<Data> {
  const url = recordAddress.trim()
  if (!url.startsWith('/') && !mayCarryToken(url)) throw new Error('This is no address of the service.')
  return (await getAPIRequest<Data>(url)).data
}

/**
 * The record of a page that the user opens, which is saved as recently viewed unless they have signed out meanwhile.
 * @param isVisit asked once the record is there; false where the page only reads it again
 */
export async function getVisitedRecord<Data extends Partial<ViewedRecord>>(
  url: string,
  type: AlbumType,
  isVisit = () => true,
) {
  const session = currentSession()
  const record = await getServiceRecord<Data | undefined>(url)
  if (record?.id && isVisit() && session === currentSession())
    saveRecentlyViewed({ ...record, id: record.id }, type)
  return record
}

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

/** Tells the callback the user's wantlist entry for a release, or false: there is none, or the request has failed. */
export function getWantlistData(
  { username, release_id }: OwnRelease,
  callback: (entry: Want | false, hasFailed?: boolean) => void,
) {
  const tell = (entry: Want | false) => {
    updateOwnMarks(release_id, { in_wantlist: entry && entry.resource_url ? 1 : 0 })
    callback(entry)
  }
  getAPIRequest<Want>(address('/users/{username}/wants/{release_id}', { username, release_id })).then(
    ({ status, data }) => tell(status === 200 && data),
    (error: unknown) => (failureStatus(error) === 404 ? tell(false) : callback(false, true)),
  )
}

/** A page of a release's past sales; nothing after a failure. */
export async function getOrderHistoryData<History = PriceHistory>(
  url: string,
  onFailure?: (error: unknown) => void,
): Promise<History | undefined> {
  const reply = await getAPIRequest<History>(url).catch((error: unknown) => void onFailure?.(error))
  return reply?.status === 200 ? reply.data : undefined
}

/** What a release has sold for; nothing after a failure. */
export const getPriceData = (releaseId: number) =>
  getOrderHistoryData(address('/marketplace/history/{releaseId}', { releaseId }))

/** What reviews are about. */
export type Reviewed = { type: 'release' | 'master'; id: number }

/** The service's answer to a new review or reply. */
type PostedReview = {
  id: number
  review_plaintext?: string
  date_added?: string
  user?: { id: number; username: string; avatar_url?: string }
}

type Texts = readonly (ReviewReply | null)[]

/** The newest reviews of a release, or of all versions of a master. */
async function newestReviews(of: Reviewed): Promise<readonly Review[]> {
  const variables = { vellomiId: of.id, first: 50 }
  const policy = { fetchPolicy: 'no-cache' } as const
  if (of.type === 'release') {
    const { data } = await graphqlClient.query({ query: ReleaseReviewQueryDocument, variables, ...policy })
    return nodesOf(data?.release?.reviews)
  }
  const query = MasterReleaseReviewQueryDocument
  const { data } = await graphqlClient.query({
    query,
    variables: { ...variables, imagesFirst2: 1 },
    ...policy,
  })
  return nodesOf(data?.masterRelease?.reviews)
}

const timeOf = ({ created }: ReviewReply) => Date.parse(created ?? '') || 0

/** Posts a review or a reply. `readTexts` gives the texts among which it must then be, if they can be found. */
async function postText(path: string, comment: string, readTexts: () => Promise<Texts | undefined>) {
  let held: ReviewReply | undefined
  const sent = await sendWrite(
    async () => {
      const { data } = await postAPIRequest<PostedReview | undefined>(path, { comment })
      if (!data?.id) throw new Error('The reply holds no review.')
      return asReview(data)
    },
    {
      place: 'the reviews',
      changes: ['reviews'],
      adds: () => ({
        to: path,
        text: comment,
        read: async () => {
          const username = storedIdentity()?.username
          const own = (await readTexts())?.flatMap((text) =>
            text && text.reviewer?.username === username ? [text] : [],
          )
          held = own?.sort((one, other) => timeOf(other) - timeOf(one))[0]
          return own?.map(({ content, created }) => ({ text: content?.plain, date: created }))
        },
      }),
    },
  )
  return sent.end === 'done' ? { end: sent.end, review: sent.reply ?? { vellomiId: 0, ...held } } : sent
}

const asReview = ({ id, review_plaintext, date_added, user }: PostedReview): Review => ({
  vellomiId: id,
  content: { plain: review_plaintext },
  reviewer: user && { avatarUrl: user.avatar_url, username: user.username, vellomiId: user.id },
  created: date_added,
  replies: [],
})

export const postReleaseReview = ({ releaseID, comment }: { releaseID: number; comment: string }) =>
  postText(address('/releases/{releaseID}/reviews', { releaseID }), comment, () =>
    newestReviews({ type: 'release', id: releaseID }),
  )

type Reply = {
  reviewId: number
  comment: string
  /** What the review is about. */
  of?: Reviewed
}

export const postReleaseReviewReply = ({ reviewId, comment, of }: Reply) =>
  postText(address('/reviews/{reviewId}/replies', { reviewId }), comment, async () => {
    const review = of && (await newestReviews(of)).find((one) => one?.vellomiId === reviewId)
    return review ? (review.replies ?? []) : undefined
  })

export type MarketplaceSearch = {
  /** What kind of id it is. */
  requestIdParams: 'release_id' | 'master_id' | 'm_label_id' | 'm_artist_id'
  id: number
  sort: string
  order: string
  per_page: number
  facet_limit: number
  include_shipping_is_blocked?: boolean
}

/** The first page of the copies for sale. After a failure it shows the service's message and resolves to undefined. */
export async function getReleaseSearchItemForSale(search: MarketplaceSearch) {
  const { requestIdParams, id, sort, order, per_page, facet_limit, include_shipping_is_blocked } = search
  const query = { [requestIdParams]: id, sort, order, per_page, facet_limit, include_shipping_is_blocked }
  const session = currentSession()
  try {
    const reply = await getAPIRequest<PagedReply<'items', MarketplaceItem>>(
      address('/marketplace/search', query),
    )
    return reply.status === 200 ? reply.data : undefined
  } catch (error) {
    if (session === currentSession()) showFailure(error)
    return undefined
  }
}
