import { addListing, addOffer, changeListing } from '../market.ts'
import { tellOfOrder } from '../notices.ts'
import { acceptOffer, addEvent, placeOrder, recordPayment, setOrderStatus } from '../orders.ts'
import { convert } from '../prices.ts'
import type { Random } from '../random.ts'
import type {
  Condition,
  Listing,
  ListingStatus,
  Order,
  OrderStatusId,
  Release,
  User,
  World,
} from '../types.ts'
import { feedbackTexts } from './words.ts'

import type { DaysAgo } from './members.ts'

const LISTINGS_PER_SELLER = 200

const grades: Condition[] = [
  'VERY_GOOD_PLUS',
  'NEAR_MINT',
  'VERY_GOOD',
  'MINT',
  'GOOD_PLUS',
  'GOOD',
  'FAIR',
  'POOR',
]

/** Puts a seller's stock on the market. */
export function listForSale(
  world: World,
  random: Random,
  member: User,
  releases: Release[],
  daysAgo: DaysAgo,
) {
  if (!member.seller) return
  const count = random.int(LISTINGS_PER_SELLER / 2, LISTINGS_PER_SELLER * 1.5)
  for (let i = 0; i < count; i++) createListing(world, random, member, random.pickPopular(releases), daysAgo)
}

function createListing(
  world: World,
  random: Random,
  seller: User,
  release: Release,
  daysAgo: DaysAgo,
): Listing {
  const grade = Math.min(random.int(0, 7), random.int(0, 7), random.int(0, 7))
  const worth = (release.typicalPrice || 12) * (1.25 - grade * 0.13) * (0.8 + random.next() * 0.5)
  const { amount } = convert({ amount: worth, currency: 'USD' }, seller.currency)
  const status: ListingStatus = random.chance(0.93)
    ? 'FOR_SALE'
    : random.pick(['DRAFT', 'EXPIRED', 'SUSPENDED'])
  return addListing(world, {
    releaseId: release.id,
    seller: seller.username,
    price: {
      amount:
        seller.currency === 'JPY'
          ? Math.max(100, Math.round(amount / 10) * 10)
          : Math.max(1, Math.round(amount * 2) / 2),
      currency: seller.currency,
    },
    mediaCondition: grades[grade] ?? 'GOOD',
    sleeveCondition: random.chance(0.1)
      ? 'GENERIC'
      : (grades[Math.min(7, grade + random.int(0, 1))] ?? 'GOOD'),
    comments: random.pick([
      'Plays perfectly, light marks from paper sleeve.',
      'Still in shrink, hype sticker on the front.',
      'Small corner bump, record looks unplayed.',
      'Name written on label, otherwise very clean.',
      '',
    ]),
    privateComments: '',
    location: `Shelf ${random.pick(['A', 'B', 'C', 'D'])}${random.int(1, 40)}`,
    weight: release.weight,
    formatQuantity: release.formats[0]?.quantity ?? 1,
    allowOffers: random.chance(0.6),
    status,
    posted: daysAgo(random.next() ** 2 * 700 + 0.1),
  })
}

/** Feedback from trades that are long over. */
export function writeFeedback(world: World, random: Random, members: User[], daysAgo: DaysAgo) {
  for (const member of members) {
    for (const role of ['buyer', 'seller'] as const) {
      const count = role === 'buyer' ? random.int(3, 25) : member.seller ? random.int(25, 90) : 0
      for (let i = 0; i < count; i++) {
        const kind = random.next() < 0.94 ? 'good' : random.chance(0.6) ? 'fair' : 'bad'
        world.oldFeedback.push({
          from: random.pick(members).username,
          to: member.username,
          role,
          rating: kind === 'good' ? 1 : kind === 'fair' ? 0 : -1,
          comment: random.pick(feedbackTexts[kind]),
          at: daysAgo(random.next() ** 2 * 1500 + 1),
        })
      }
    }
  }
}

/** The statuses through which the orders have gone. */
const orderRoads: OrderStatusId[][] = [
  [],
  [3],
  [3, 4],
  [3, 5],
  [3, 5, 15],
  [3, 5, 6],
  [2, 3, 5, 6],
  [3, 5, 6],
  [9],
  [3, 7],
  [3, 5, 12],
  [11],
]

/** Orders in every state, offers, and a cart with items from two sellers. */
export function trade(
  world: World,
  random: Random,
  collector: User,
  seller: User,
  others: User[],
  daysAgo: DaysAgo,
) {
  const forSale = new Map<string, Listing[]>()
  for (const listing of world.listings.values()) {
    if (listing.status !== 'FOR_SALE') continue
    const ofSeller = forSale.get(listing.seller)
    if (ofSeller) ofSeller.push(listing)
    else forSale.set(listing.seller, [listing])
  }
  const take = (username: string, count: number) => forSale.get(username)?.splice(0, count) ?? []

  const sellers = others.filter((user) => user.seller)
  const deals = orderRoads.flatMap((road, i) => [
    { buyer: collector, from: sellers[i % sellers.length] ?? seller, road, age: 0.4 + i * 9 },
    { buyer: others[i] ?? collector, from: seller, road, age: 0.2 + i * 6 },
    {
      buyer: others[i + 12] ?? collector,
      from: seller,
      road: [3, 5, 6] satisfies OrderStatusId[],
      age: 90 + i * 11,
    },
  ])
  deals.push({ buyer: collector, from: seller, road: [3], age: 0.1 })
  for (const { buyer, from, road, age } of deals) {
    const listings = take(from.username, random.int(1, 3))
    const order = placeOrder(world, {
      buyer,
      seller: from,
      listings,
      shippingMethodId: 2,
      instructions: random.chance(0.3) ? 'Please ring twice, the bell is quiet.' : '',
      created: daysAgo(age),
    })
    // With a shipping price, its invoice would have gone out.
    if (road.length === 0) Object.assign(order, { shipping: null, shippingMethod: '', tax: [] })
    advance(world, random, order, road, age, daysAgo)
    if (random.chance(0.5)) {
      addEvent(
        order,
        'message',
        from.username,
        'Thank you for the order! I will pack it tonight.',
        daysAgo(age * 0.98),
      )
    }
    if (order.statusId === 6 && age > 40) {
      const at = daysAgo(age * 0.3)
      order.feedbackForSeller = { rating: 1, comment: random.pick(feedbackTexts.good), at }
      order.feedbackForBuyer = { rating: 1, comment: random.pick(feedbackTexts.good), at }
    }
    order.archivedByBuyer = age > 80
    order.archivedBySeller = age > 150
    for (const [owner, role] of [
      [buyer, 'buyer'],
      [from, 'seller'],
    ] as const) {
      if (owner !== collector && owner !== seller) continue
      tellOfOrder(world, order, role, { at: order.lastActivity, read: age > 10 })
    }
  }

  const offers = ['Pending', 'Pending', 'Pending', 'Accepted', 'Declined', 'Declined', 'Expired'] as const
  offers.forEach((status, i) => {
    const age = status === 'Pending' ? 0.3 + i : 7 + i * 8
    for (const [buyer, owner] of [
      [collector, sellers[i] ?? seller],
      [others[i + 20] ?? collector, seller],
    ] as const) {
      const [listing] = take(owner.username, 1)
      if (!listing) continue
      listing.allowOffers = true
      const price = { ...listing.price, amount: Math.max(1, Math.round(listing.price.amount * 0.8)) }
      const comments = random.chance(0.6) ? 'Would you take this much? I can pay today.' : ''
      const offer = addOffer(world, { listing, buyer: buyer.username, price, comments, made: daysAgo(age) })
      if (status !== 'Accepted') offer.status = status
      else {
        const order = acceptOffer(world, offer, daysAgo(age - 1))
        if (order) advance(world, random, order, [3, 5, 6], age - 1, daysAgo)
      }
    }
  })

  for (const owner of sellers.slice(0, 2))
    for (const { id } of take(owner.username, 2)) collector.cart.add(id)

  const [gone] = take(sellers[2]?.username ?? '', 1)
  if (gone) {
    collector.cart.add(gone.id)
    changeListing(world, gone, { status: 'EXPIRED' })
  }
}

/** Takes an order through the statuses, evenly spread over its age in days. */
function advance(
  world: World,
  random: Random,
  order: Order,
  road: OrderStatusId[],
  age: number,
  daysAgo: DaysAgo,
) {
  road.forEach((statusId, step) => {
    const at = daysAgo((age * (road.length - step)) / (road.length + 1))
    if (statusId === 5) recordPayment(order, at)
    else setOrderStatus(world, order, statusId, order.seller, at)
    if (statusId === 6) {
      order.carrier = random.pick(['DHL', 'UPS', 'Royal Mail'])
      addEvent(order, 'tracking', order.seller, `1Z${order.id.replace('-', '')}`, at)
    }
  })
}
