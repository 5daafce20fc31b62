import { z } from 'zod'
import { checked } from '../http/checked.ts'
import { created, HttpError, ok } from '../http/route.ts'
import type { Request } from '../http/route.ts'
import { findUser } from '../world/community.ts'
import { tellOfOrder } from '../world/notices.ts'
import { addEvent, giveFeedback, isRatable, orderStatusTexts, ordersOf, orderTotal } from '../world/orders.ts'
import type { Address, FeedbackGiven, Order, User } from '../world/types.ts'
import { signedIn } from './access.ts'
import { sorted } from './paging.ts'
import { userSummary } from './records.ts'

// A sale is one order, which the buyer sees as a purchase and the seller as an order. This file holds what both have in
// common.

export type Role = 'buyer' | 'seller'
const otherRole = { buyer: 'seller', seller: 'buyer' } as const

/** The order that the path names, which must be one of the user's own on that side. */
export function ownOrder(request: Request, role: Role): Order {
  const user = signedIn(request)
  const order = request.world.orders.get(request.params['id'] ?? '')
  if (!order || order[role] !== user.username) throw new HttpError(404, 'Order not found.')
  return order
}

/** The user's sales on one side, narrowed and sorted as the query asks. */
export function listSales(request: Request, role: Role): Order[] {
  const { world, query } = request
  const archived = query.get('archived')
  const isWanted = statusFilter(query.get('status') ?? '')
  const orders = ordersOf(world, role, signedIn(request).username).filter(
    (order) =>
      isWanted(order) &&
      (archived === null ||
        (archived === 'true') === (role === 'buyer' ? order.archivedByBuyer : order.archivedBySeller)),
  )
  return sorted<Order>(
    request,
    orders,
    {
      created: ({ created }) => Date.parse(created),
      last_activity: ({ lastActivity }) => Date.parse(lastActivity),
      [otherRole[role]]: (order) => order[otherRole[role]],
      total: (order) => orderTotal(order).amount,
    },
    'last_activity',
    'desc',
  )
}

/** "Cancelled" stands for every way in which an order can be cancelled. */
function statusFilter(name: string): (order: Order) => boolean {
  const wanted = name.toLowerCase()
  if (!wanted || wanted === 'all') return () => true
  const texts = Object.values(orderStatusTexts).filter((text) =>
    wanted === 'cancelled' ? text.startsWith('Cancelled') : text.toLowerCase() === wanted,
  )
  if (texts.length === 0) throw new HttpError(400, `There is no order status "${name}".`)
  return ({ statusId }) => texts.includes(orderStatusTexts[statusId])
}

/** For an order, or an offer that may become one: its parcel must have somewhere to go. */
export function requireAddress({ address }: User) {
  if (!address.name) throw new HttpError(422, 'Please add your shipping address first.')
}

export const addressText = ({ name, address1, address2, city, state, postalCode, country, phone }: Address) =>
  [name, address1, address2, [city, state, postalCode].filter(Boolean).join(', '), country, phone]
    .filter(Boolean)
    .join('\n')

/** The page of the order on the web site. */
export const orderPageUrl = ({ origin }: Request, { id, pageKeys }: Order, role: Role) =>
  `${origin}/sell/order/${id}/${pageKeys[role]}`

/** What happened with the order, the newest first. */
export const timeline = (request: Request, { events }: Order) =>
  events.toReversed().map(({ type, at, username, text, statusId }) => {
    const user = findUser(request.world, username)
    const person = { username, avatar_url: user ? userSummary(request, user).avatar_url : '' }
    return {
      type,
      timestamp: at,
      message: text,
      ...(type === 'message' ? { from: person } : { actor: person }),
      ...(statusId !== null && { status_id: statusId }),
    }
  })

const messageBody = z.object({ message: z.string().trim().min(1, 'Write a message first').max(5000) })

export function writeOnOrder(request: Request, role: Role) {
  const order = ownOrder(request, role)
  const { message } = checked(messageBody, request.body)
  addEvent(order, 'message', order[role], message)
  tellOfOrder(request.world, order, otherRole[role], { text: message })
  const [entry] = timeline(request, order)
  return created(entry)
}

const ratings = { positive: 1, neutral: 0, negative: -1 } as const
const ratingWords = { '1': 'positive', '0': 'neutral', '-1': 'negative' } as const

const feedbackRecord = (feedback: FeedbackGiven | null) =>
  feedback ? { rating: ratingWords[feedback.rating], comment: feedback.comment, ts: feedback.at } : {}

export function showFeedback(request: Request, role: Role) {
  const { feedbackForBuyer, feedbackForSeller } = ownOrder(request, role)
  return ok({ for_buyer: feedbackRecord(feedbackForBuyer), for_seller: feedbackRecord(feedbackForSeller) })
}

const feedbackBody = z.object({
  rating: z.enum(['positive', 'neutral', 'negative']),
  comment: z.string().trim().min(1, 'Write a comment first').max(250),
})

/** The buyer rates the seller, and the other way round. */
export function rateTrade(request: Request, role: Role) {
  const order = ownOrder(request, role)
  const { rating, comment } = checked(feedbackBody, request.body)
  const rated = otherRole[role]
  if (!isRatable(order, rated)) throw new HttpError(422, 'You cannot leave feedback on this order now.')
  giveFeedback(order, rated, { rating: ratings[rating], comment })
  return created({ rating, comment })
}
