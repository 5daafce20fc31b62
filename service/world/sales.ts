import { isCancelled } from './orders.ts'
import { createRandom } from './random.ts'
import { salesStats } from './releases.ts'
import type { Condition, Instant, Money, Release, World } from './types.ts'

export type Sale = {
  created: Instant
  price: Money
  mediaCondition: Condition
  sleeveCondition: Condition
  comments: string
}

const DAY = 86_400_000
const common: Condition[] = ['NEAR_MINT', 'VERY_GOOD_PLUS', 'VERY_GOOD_PLUS', 'VERY_GOOD', 'GOOD_PLUS']

/** What copies of a release went for, newest first: the orders of the world, and older sales before them. */
export function salesOf(world: World, release: Release): Sale[] {
  const sales: Sale[] = []
  for (const order of world.orders.values()) {
    if (isCancelled(order)) continue
    for (const { listingId, releaseId, price } of order.items) {
      const listing = releaseId === release.id ? world.listings.get(listingId) : undefined
      if (listing) sales.push({ ...listing, price, created: order.created })
    }
  }
  return [...sales, ...olderSales(release)].sort((a, b) => b.created.localeCompare(a.created))
}

/** Spread around the known median, between the known lowest and highest price. */
function olderSales(release: Release): Sale[] {
  const stats = salesStats(release)
  if (!stats) return []
  const random = createRandom(release.id)
  const { minimum, median, maximum } = stats
  const between = (low: Money, high: Money): Money => ({
    amount: Math.round((low.amount + (high.amount - low.amount) * random.next()) * 100) / 100,
    currency: low.currency,
  })
  const pairs = random.int(0, 8)
  const prices = [minimum, median, maximum]
  for (let i = 0; i < pairs; i++) prices.push(between(minimum, median), between(median, maximum))
  return prices.map((price) => ({
    price,
    created: new Date(Date.now() - random.int(250, 2500) * DAY).toISOString(),
    mediaCondition: random.pick(common),
    sleeveCondition: random.pick(common),
    comments: '',
  }))
}
