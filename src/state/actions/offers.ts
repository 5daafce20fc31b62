import { address } from '@/core/address'
import type { Offer, OfferStatus } from '../records'
import { get, request } from '../request'
import { action, creators } from '../slice'
import { slices } from '../slices/slices'

/** Offers that the user has made as a buyer. */
export const getOfferMade = request({
  send: ({
    status,
    nextPage,
  }: {
    status: OfferStatus
    nextPage?: string
    localState?: (offers: Offer[]) => void
    /** For a page that does not show the offers itself. */
    inBackground?: boolean
  }) => get(nextPage || address('/offers/buyer', { status, per_page: 10 })),
  into: slices.offerMade,
  after: ({ body, args: [{ localState }] }) => localState?.(body.items),
  banner: ({ args: [{ nextPage, inBackground }] }) => !nextPage && !inBackground,
})
export const offerMadeResetState = action('OFFER_MADE_RESET')
export const [offerMadeFetchLoading, offerMadeFetchSuccess, offerMadeFetchError] = creators(slices.offerMade)
