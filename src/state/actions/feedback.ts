import { address } from '@/core/address'
import { getAPIRequest } from '@/core/restClient'
import type { FeedbackCount, FeedbackDetails, FeedbackRating, Identifier } from '../records'
import { get, givesEnd, post, request, type Paging } from '../request'
import { action } from '../slice'
import { slices } from '../slices/slices'
import { hasValue } from '../write'
import { postFeedbackDetailsSuccess } from './orders'

/** A sale is a purchase to the buyer and an order to the seller. */
type Sale = { type: 'purchases' | 'marketplace/orders'; id: Identifier }

const feedbackPath = ({ type, id }: Sale) => address(`/${type}/{id}/feedback`, { id })

/** Feedback that a user has received as buyer or seller. */
export const getFeedback = request({
  send: (
    {
      nextPage,
      username = '',
      type = 'Buyer',
      page,
      per_page,
      filter,
    }: Paging & { username?: string; type?: 'Buyer' | 'Seller'; filter?: FeedbackRating | '' },
    _onCount?: (count: FeedbackCount) => void,
  ) =>
    get(
      nextPage ||
        address('/users/{username}/feedback/{kind}', {
          username,
          kind: type.toLowerCase(),
          page,
          per_page,
          rating: filter || undefined,
        }),
    ),
  into: slices.getFeedback,
  keptByCaller: true,
  result: ({ data }) => data,
  after: ({ body, args: [, onCount] }) => {
    if (body.count) onCount?.(body.count)
  },
})
export const clearFeedback = action('CLEAR_FEEDBACK')

export const getFeedbackDetails = request({
  send: (sale: Sale) => get(feedbackPath(sale)),
  into: slices.getFeedbackDetails,
  keptByCaller: true,
  result: ({ data }) => data,
})

export const addFeedback = request({
  send: (sale: Sale, body: { rating: FeedbackRating; comment: string }, _onDone?: () => void) =>
    post(feedbackPath(sale), body),
  expects: 'any success',
  after: ({ dispatch, args: [, , onDone] }) => {
    onDone?.()
    dispatch(postFeedbackDetailsSuccess())
  },
  inDoubt: {
    place: 'the feedback on this sale',
    changes: ['orders', 'purchases', 'ratings'],
    // Each side of a sale gives feedback once.
    isDone: async ([sale, { rating, comment }]) => {
      const { data } = await getAPIRequest<FeedbackDetails>(feedbackPath(sale))
      const { rating: held, comment: text } =
        (sale.type === 'purchases' ? data.for_seller : data.for_buyer) ?? {}
      // The service need not give both back, but without either there is no feedback yet.
      return held || text ? (hasValue(held, rating) ?? hasValue(text, comment)) : false
    },
  },
  banner: 'Failed to submit review.',
  ...givesEnd,
})
