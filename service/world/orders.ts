import { nextId, now } from './collections.ts'
import { findUser } from './community.ts'
import { changeListing } from './market.ts'
import { formatMoney, rounded, sum } from './prices.ts'
import { destinationOf, methodsTo, shippingPrice, shopOf, taxesOn } from './shops.ts'
import type {
  FeedbackGiven,
  Instant,
  Listing,
  Money,
  Offer,
  Order,
  OrderEvent,
  OrderStatusId,
  Payment,
  User,
  World,
} from './types.ts'

export const orderStatusTexts: Record<OrderStatusId, string> = {
  1: 'New Order',
  2: 'Buyer Contacted',
  3: 'Invoice Sent',
  4: 'Payment Pending',
  5: 'Payment Received',
  6: 'Shipped',
  7: 'Cancelled (Non-Paying Buyer)',
  8: 'Cancelled (Item Unavailable)',
  9: 'Cancelled (Per Buyer’s Request)',
  10: 'Order Changed',
  11: 'Merged',
  12: 'Refund Sent',
  13: 'Refund Received',
  14: 'Cancelled (Refund Received)',
  15: 'In Progress',
}

const cancelUnpaid: OrderStatusId[] = [7, 8, 9]
const cancelled = new Set<OrderStatusId>([...cancelUnpaid, 14])
const paid = new Set<OrderStatusId>([5, 6, 15])

const followers: Partial<Record<OrderStatusId, OrderStatusId[]>> = {
  1: [2, 3, 4, 5, ...cancelUnpaid],
  2: [3, 4, 5, ...cancelUnpaid],
  3: [4, 5, ...cancelUnpaid],
  4: [5, ...cancelUnpaid],
  5: [15, 6],
  10: [3, 4, 5, ...cancelUnpaid],
  15: [6],
}

export const isCancelled = ({ statusId }: Order) => cancelled.has(statusId)
export const isPaid = ({ statusId }: Order) => paid.has(statusId)
export const isUnpaid = ({ statusId }: Order) => [1, 2, 3, 4, 10].includes(statusId)
export const isPayable = (order: Order) => order.shipping !== null && isUnpaid(order)

/** What the seller may set now, the present status first. A paid order is cancelled by a refund only. */
export const nextStatuses = ({ statusId, shipping }: Order): OrderStatusId[] => [
  statusId,
  // The app offers to pay at "Invoice Sent" and "Payment Pending", which takes the shipping price.
  ...(followers[statusId] ?? []).filter((next) => shipping || ![3, 4].includes(next)),
]

export function addEvent(
  order: Order,
  type: OrderEvent['type'],
  username: string,
  text: string,
  at: Instant = now(),
) {
  order.events.push({ type, at, username, text, statusId: type === 'status' ? order.statusId : null })
  if (order.lastActivity < at) order.lastActivity = at
  if (username === order.seller) order.notRespondingReported = false
}

export function setOrderStatus(
  world: World,
  order: Order,
  statusId: OrderStatusId,
  username: string,
  at?: Instant,
) {
  order.statusId = statusId
  addEvent(order, 'status', username, `${username} changed the status to ${orderStatusTexts[statusId]}.`, at)
  if (!isCancelled(order)) return
  // What was unavailable is not for sale again until its seller lists it.
  const status = statusId === 8 ? 'DRAFT' : 'FOR_SALE'
  for (const { listingId } of order.items) {
    const listing = world.listings.get(listingId)
    if (listing?.status === 'SOLD') changeListing(world, listing, { status })
  }
}

/** The invoice goes out by itself once the shipping price is known. */
export function sendInvoice(world: World, order: Order) {
  if (order.shipping && order.statusId < 3) setOrderStatus(world, order, 3, order.seller)
}

export function setShipping(world: World, order: Order, amount: number) {
  const currency = orderCurrency(order)
  order.shipping = { amount: rounded(amount, currency), currency }
  order.tax = taxesOn(sum([...prices(order), order.shipping], currency), order.address.country)
  const text = `The shipping price of this order is ${formatMoney(order.shipping)}.`
  addEvent(order, 'message', order.seller, text)
  // What the buyer may have approved was another amount.
  for (const payment of world.payments.values()) if (payment.orderId === order.id) payment.approved = false
  sendInvoice(world, order)
}

export type NewOrder = {
  buyer: User
  seller: User
  listings: Listing[]
  /** What buyer and seller agreed on, in place of the listing's price. */
  agreedPrice?: Money
  shippingMethodId?: number
  instructions?: string
  created?: Instant
}

/** Buys listings of one seller: they leave the market and all carts. */
export function placeOrder(world: World, fields: NewOrder): Order {
  const { buyer, seller, agreedPrice, shippingMethodId, instructions = '', created = now() } = fields
  const goods = fields.listings.map((listing) => ({ ...listing, price: agreedPrice ?? listing.price }))
  const shop = shopOf(seller)
  const destination = destinationOf(buyer)
  const methods = methodsTo(shop, destination)
  const method = methods.find(({ id }) => id === shippingMethodId) ?? methods[0]
  const shipping = method ? shippingPrice(shop, method, goods) : null
  const order: Order = {
    id: `${seller.id}-${nextId(world)}`,
    buyer: buyer.username,
    seller: seller.username,
    statusId: 1,
    items: goods.map(({ id, releaseId, price }) => ({ listingId: id, releaseId, price })),
    shipping,
    shippingMethod: method?.name ?? '',
    tax: [],
    address: { ...buyer.address, country: destination },
    instructions,
    carrier: '',
    created,
    lastActivity: created,
    events: [],
    feedbackForBuyer: null,
    feedbackForSeller: null,
    archivedByBuyer: false,
    archivedBySeller: false,
    notRespondingReported: false,
    pageKeys: { buyer: crypto.randomUUID(), seller: crypto.randomUUID() },
  }
  order.tax = taxesOn(orderTotal(order), destination)
  addEvent(order, 'status', buyer.username, `${buyer.username} placed the order.`, created)
  for (const listing of fields.listings) {
    buyer.cart.delete(listing.id)
    changeListing(world, listing, { status: 'SOLD' })
  }
  world.orders.set(order.id, order)
  return order
}

const prices = (order: Order) => order.items.map(({ price }) => price)

export const orderCurrency = (order: Order) => order.items[0]?.price.currency ?? 'USD'

export const itemsTotal = (order: Order): Money => sum(prices(order), orderCurrency(order))

export function orderTotal(order: Order): Money {
  const further = [...order.tax.map(({ price }) => price), ...(order.shipping ? [order.shipping] : [])]
  return sum([...prices(order), ...further], orderCurrency(order))
}

const FEE = 0.09

/** What the service keeps of a sale. */
export function sellerFee(order: Order): Money {
  const { amount, currency } = sum(
    [...prices(order), ...(order.shipping ? [order.shipping] : [])],
    orderCurrency(order),
  )
  return { amount: isCancelled(order) ? 0 : rounded(amount * FEE, currency), currency }
}

export const ordersOf = (world: World, role: 'buyer' | 'seller', username: string) =>
  [...world.orders.values()].filter((order) => order[role] === username)

// Payment

export function startPayment(
  world: World,
  order: Order,
  links: Pick<Payment, 'returnLink' | 'cancelLink'>,
): Payment {
  const payment: Payment = { ...links, id: crypto.randomUUID(), orderId: order.id, approved: false }
  world.payments.set(payment.id, payment)
  return payment
}

export function recordPayment(order: Order, at?: Instant) {
  order.statusId = 5
  addEvent(
    order,
    'payment',
    order.buyer,
    `${order.buyer} paid ${formatMoney(orderTotal(order))} with PayPal.`,
    at,
  )
}

export const approvePayment = (payment: Payment) => void (payment.approved = true)

export const hasApprovedPayment = (world: World, order: Order) =>
  [...world.payments.values()].some(({ orderId, approved }) => approved && orderId === order.id)

export function refund(world: World, order: Order) {
  const text = `${order.seller} sent ${formatMoney(orderTotal(order))} back to the buyer.`
  addEvent(order, 'payment', order.seller, text)
  setOrderStatus(world, order, 12, order.seller)
}

// Feedback and reports

const feedbackOf = { buyer: 'feedbackForBuyer', seller: 'feedbackForSeller' } as const

/** Whether the other side may rate this one now. */
export const isRatable = (order: Order, role: 'buyer' | 'seller') =>
  order[feedbackOf[role]] === null && (isPaid(order) || order.statusId === 12)

export function giveFeedback(order: Order, role: 'buyer' | 'seller', feedback: Omit<FeedbackGiven, 'at'>) {
  order[feedbackOf[role]] = { ...feedback, at: now() }
}

const DAYS_TO_ANSWER = 4

/** A buyer may report a seller who has not moved in an open order for some days. */
export function isSellerSilent(order: Order) {
  if (order.notRespondingReported || isCancelled(order) || [6, 11, 12, 13].includes(order.statusId))
    return false
  const last = order.events.findLast(({ username }) => username === order.seller)?.at ?? order.created
  return Date.now() - Date.parse(last) > DAYS_TO_ANSWER * 86_400_000
}

export function reportSilence(order: Order) {
  const text = `${order.buyer} reported that the seller does not respond.`
  addEvent(order, 'seller not responding', order.buyer, text)
  order.notRespondingReported = true
}

/** The buyer has promised to take the record at this price, so it becomes an order. */
export function acceptOffer(world: World, offer: Offer, at?: Instant): Order | null {
  const listing = world.listings.get(offer.listingId)
  const buyer = findUser(world, offer.buyer)
  const seller = findUser(world, offer.seller)
  if (!listing || listing.status !== 'FOR_SALE' || !buyer || !seller) return null
  offer.status = 'Accepted'
  return placeOrder(world, { buyer, seller, listings: [listing], agreedPrice: offer.price, created: at })
}
