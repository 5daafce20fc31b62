import { addListing, addOffer } from '../market.ts'
import { createRandom } from '../random.ts'
import type { Listing, Offer, World } from '../types.ts'

/** The seller's listings in the rare states, and enough offers on both sides to fill several pages. */
export function addListingsAndOffers(world: World, now: Date) {
  const random = createRandom(14_0423)
  const daysAgo = (days: number) => new Date(now.getTime() - days * 86_400_000).toISOString()
  const spokenFor = new Set([...world.offers.values()].map(({ listingId }) => listingId))
  const open = [...world.listings.values()].filter(
    ({ id, status, allowOffers }) => status === 'FOR_SALE' && allowOffers && !spokenFor.has(id),
  )
  const own = open.filter(({ seller }) => seller === 'seller')
  const others = open.filter(({ seller }) => seller !== 'seller' && seller !== 'collector')

  const rare: Partial<Listing>[] = [
    { status: 'PENDING' },
    { status: 'VIOLATION' },
    { status: 'SUSPENDED' },
    { status: 'EXPIRED' },
    { status: 'DRAFT', mediaCondition: 'NONE', sleeveCondition: 'NONE', comments: 'Not graded yet.' },
  ]
  for (const fields of rare)
    addListing(world, { ...random.pick(own), posted: daysAgo(random.int(2, 9)), ...fields })

  const offer = (listing: Listing, buyer: string, status: Offer['status']) => {
    const price = { ...listing.price, amount: Math.max(1, Math.round(listing.price.amount * 0.75)) }
    // Older than the first pending ones, which the home shows.
    const made = daysAgo(status === 'Pending' ? 2.5 + random.next() * 2 : random.int(8, 500))
    addOffer(world, { listing, buyer, price, comments: '', made }).status = status
  }
  const past = () => random.pick(['Declined', 'Expired'] as const)
  random.some(others, 32).forEach((listing, i) => offer(listing, 'collector', i < 20 ? 'Pending' : past()))
  for (const listing of random.some(own, 16)) offer(listing, random.pick(others).seller, past())
}
