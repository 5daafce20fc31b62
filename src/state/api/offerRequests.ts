import { address } from '@/core/address'
import { requestURL } from '@/core/requestURL'
import { getAPIRequest, postAPIRequest } from '@/core/restClient'
import type { Identifier, Listing, Offer, PagedReply } from '../records'
import { sendWrite } from '../write'

/** `id` is that of the listing. */
type NewOffer = { id: number; offer_price: number; note_to_seller: string }

export type OfferQuery = {
  page?: number
  /** The page has at least this many rows. */
  rows?: number
  sort?: string
  sort_order?: 'asc' | 'desc'
  status?: string
  /** The link to a further page; it replaces all the rest. */
  next?: string
}

type Result<Found> = ({ success: true } & Found) | { success: false }

const FAILED = { success: false } as const

/** Makes an offer. A reply with another status than 201 means that it was not made. */
export const offerAPIHandler = (offer: NewOffer) =>
  sendWrite(() => postAPIRequest<Offer>(requestURL.SUBMIT_OFFERS, offer), {
    place: 'the offers that you have made',
    // The note goes out as a message.
    changes: ['messages'],
    isDone: async () => {
      const { data } = await getAPIRequest<Listing>(address('/marketplace/listings/{id}', { id: offer.id }))
      return data.offer_submitted
    },
  })

/** One page of the offers that the seller has received. */
export function getSellerOffers(query: OfferQuery): Promise<Result<PagedReply<'items', Offer>>> {
  const { page, rows = 0, sort, sort_order, status, next } = query
  const filter = status && status !== 'All' ? { status } : {}
  return getAPIRequest<PagedReply<'items', Offer>>(
    next ||
      address(requestURL.GET_SELLER_OFFERS, {
        per_page: Math.max(10, rows),
        page,
        sort,
        sort_order,
        ...filter,
      }),
  ).then(
    ({ data }) => ({ ...data, success: true }),
    () => FAILED,
  )
}

export const getSellerOffer = (id: Identifier): Promise<Result<{ data: Offer }>> =>
  getAPIRequest<Offer>(address('/offers/{id}', { id })).then(
    ({ status, data }) => (status === 200 ? { success: true, data } : FAILED),
    () => FAILED,
  )
