import { address } from '@/core/address'
import { getAPIRequest } from '@/core/restClient'
import type { Identifier, Offer, OfferStatus } from '../records'
import { get, givesEnd, put, request } from '../request'
import { action, creators } from '../slice'
import { slices } from '../slices/slices'
import { hasValue } from '../write'

/** Offers that the user has made as a buyer. */
export const getOfferMade = request({
  send: ({
    status,
    nextPage,
    per_page = 10,
  }: {
    status: OfferStatus
    nextPage?: string
    per_page?: number
    localState?: (offers: Offer[]) => void
    /** For a page that does not show the offers itself. */
    inBackground?: boolean
  }) => get(nextPage || address('/offers/buyer', { status, per_page })),
  into: slices.offerMade,
  keptByCaller: true,
  result: ({ data }) => data,
  after: ({ body, args: [{ localState }] }) => localState?.(body.items),
  banner: ({ args: [{ nextPage, inBackground }] }) => !nextPage && !inBackground,
})
export const offerMadeResetState = action('OFFER_MADE_RESET')
export const [offerMadeFetchLoading, offerMadeFetchSuccess, offerMadeFetchError] = creators(slices.offerMade)

export type OfferAnswer = 'accept' | 'decline'

const answered = { accept: 'Accepted', decline: 'Declined' } as const

/** The address of an offer, and so the target of the answer to it. */
export const offerPath = (id: Identifier) => address('/offers/{id}', { id })

export const answerOffer = request({
  send: (id: Identifier, answer: OfferAnswer) => put(address('/offers/{id}/{answer}', { id, answer })),
  target: offerPath,
  expects: 'any success',
  inDoubt: {
    place: 'the offers that you have received',
    changes: ['offers', 'orders', 'inventory', 'market'],
    isDone: async ([id, answer]) => {
      const { data } = await getAPIRequest<Offer>(offerPath(id))
      return hasValue(data.status, answered[answer])
    },
  },
  banner: true,
  ...givesEnd,
})
