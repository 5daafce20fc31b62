import { findUser } from '../community.ts'
import { addListing, changeListing } from '../market.ts'
import { addEvent, orderTotal, placeOrder, recordPayment, setOrderStatus } from '../orders.ts'
import { rounded } from '../prices.ts'
import { createRandom } from '../random.ts'
import type { Order, OrderStatusId, World } from '../types.ts'

const SEED = 20110304

type Story = {
  /** The statuses after "New Order". */
  road: OrderStatusId[]
  items?: number
  /** What else happens, at that moment. */
  twist?: (order: Order, at: string) => void
}

const stories: Story[] = [
  {
    road: [],
    items: 2,
    twist: (order) => void Object.assign(order, { shipping: null, shippingMethod: '', tax: [] }),
  },
  {
    road: [3],
    items: 6,
    twist(order) {
      const { amount, currency } = orderTotal(order)
      order.tax.push({ name: 'County tax', price: { amount: rounded(amount * 0.015, currency), currency } })
    },
  },
  {
    road: [3, 5],
    twist(order, at) {
      const text = `${order.buyer} reported that the seller does not respond.`
      addEvent(order, 'seller not responding', order.buyer, text, at)
      order.notRespondingReported = true
    },
  },
  { road: [2] },
  { road: [8] },
  { road: [3, 10] },
  { road: [3, 5, 12, 13] },
  {
    road: [3, 5, 12, 14],
    twist: (order, at) => addEvent(order, 'locked', 'staff', 'staff locked this order.', at),
  },
]

/** Sales from the sample seller to the collector in the states that ordinary trade seldom leaves behind. */
export function addRareOrders(world: World, now: Date) {
  const random = createRandom(SEED)
  const buyer = findUser(world, 'collector')
  const seller = findUser(world, 'seller')
  if (!buyer || !seller) return
  const daysAgo = (days: number) => new Date(now.getTime() - days * 86_400_000).toISOString()
  // Wanted and not yet owned, so that a purchase offers both of its follow-ups.
  const owned = new Set([...buyer.copies.values()].map(({ releaseId }) => releaseId))
  const wanted = [...buyer.wants.keys()].filter((id) => !owned.has(id))

  stories.forEach(({ road, items = 1, twist }, place) => {
    const age = 12 + place * 3
    const listings = wanted.splice(0, items).map((releaseId) =>
      addListing(world, {
        releaseId,
        seller: seller.username,
        price: { amount: random.int(16, 60) / 2, currency: seller.currency },
        mediaCondition: random.pick(['NEAR_MINT', 'VERY_GOOD_PLUS']),
        sleeveCondition: 'VERY_GOOD_PLUS',
        comments:
          'Cleaned and played through on both sides. One faint hairline on the last track does not sound; the sleeve has light ring wear and a price sticker on the back.',
        privateComments: 'Came with the estate from the coast.',
        location: `Shelf E${random.int(1, 40)}`,
        weight: 230,
        formatQuantity: 1,
        allowOffers: false,
        status: 'FOR_SALE',
        posted: daysAgo(age + 30),
      }),
    )
    const order = placeOrder(world, { buyer, seller, listings, created: daysAgo(age) })
    road.forEach((statusId, step) => {
      const at = daysAgo(age - step - 1)
      if (statusId === 5) recordPayment(order, at)
      else setOrderStatus(world, order, statusId, seller.username, at)
    })
    twist?.(order, daysAgo(age - 7))
    // A cancellation has put these back on the market, but the sample stock must stay as it is.
    for (const listing of listings) changeListing(world, listing, { status: 'SOLD' })
  })
}
