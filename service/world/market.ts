import { nextId, now } from './collections.ts'
import { convert } from './prices.ts'
import type { Condition, FeedbackGiven, Instant, Listing, ListingStatus, Offer, World } from './types.ts'

export const gradeTexts: Record<Condition, string> = {
  MINT: 'Mint (M)',
  NEAR_MINT: 'Near Mint (NM or M-)',
  VERY_GOOD_PLUS: 'Very Good Plus (VG+)',
  VERY_GOOD: 'Very Good (VG)',
  GOOD_PLUS: 'Good Plus (G+)',
  GOOD: 'Good (G)',
  FAIR: 'Fair (F)',
  POOR: 'Poor (P)',
  GENERIC: 'Generic',
  NOT_GRADED: 'Not Graded',
  NO_COVER: 'No Cover',
  NONE: '',
}

export const listingStatusTexts: Record<ListingStatus, string> = {
  FOR_SALE: 'For Sale',
  DRAFT: 'Draft',
  EXPIRED: 'Expired',
  SOLD: 'Sold',
  SUSPENDED: 'Suspended',
  DELETED: 'Deleted',
  PENDING: 'Pending',
  VIOLATION: 'Violation',
}

export type NewListing = Omit<Listing, 'id' | 'posted'> & { posted?: Instant }

export function addListing(world: World, fields: NewListing): Listing {
  const listing: Listing = { ...fields, id: nextId(world), posted: fields.posted ?? now() }
  world.listings.set(listing.id, listing)
  indexListing(world, listing)
  return listing
}

export function changeListing(
  world: World,
  listing: Listing,
  changes: Partial<Omit<Listing, 'id' | 'releaseId'>>,
) {
  Object.assign(listing, changes)
  indexListing(world, listing)
}

/** Keeps the list of what is for sale in step with the status. */
function indexListing(world: World, listing: Listing) {
  const { listingsByRelease } = world.index
  const forSale = listingsByRelease.get(listing.releaseId) ?? new Set()
  if (listing.status === 'FOR_SALE') forSale.add(listing)
  else if (forSale.delete(listing)) leaveMarket(world, listing)
  listingsByRelease.set(listing.releaseId, forSale)
}

/** What nobody can buy any longer leaves the carts, and offers for it come to nothing. */
function leaveMarket(world: World, listing: Listing) {
  for (const user of world.users.values()) {
    if (user.cart.delete(listing.id)) user.goneFromCart.add(listing.releaseId)
  }
  for (const offer of world.offers.values()) {
    if (offer.listingId === listing.id && offer.status === 'Pending') offer.status = 'Declined'
  }
}

const OFFER_DAYS = 5

export function addOffer(
  world: World,
  fields: Pick<Offer, 'buyer' | 'price' | 'comments'> & { listing: Listing; made?: Instant },
): Offer {
  const { listing, buyer, price, comments, made = now() } = fields
  const offer: Offer = {
    id: nextId(world),
    listingId: listing.id,
    buyer,
    seller: listing.seller,
    price: convert(price, listing.price.currency),
    comments,
    status: 'Pending',
    made,
    expires: new Date(Date.parse(made) + OFFER_DAYS * 86_400_000).toISOString(),
  }
  world.offers.set(offer.id, offer)
  return offer
}

export const declineOffer = (offer: Offer) => void (offer.status = 'Declined')

/** An offer that nobody answered in time has lapsed, whatever its record says. */
export const offerStatus = (offer: Offer): Offer['status'] =>
  offer.status === 'Pending' && offer.expires < now() ? 'Expired' : offer.status

export type Standing = {
  positive: number
  neutral: number
  negative: number
  percent: number
  stars: number
  total: number
}

/** All feedback that a user got in one role, newest first. */
export function feedbackFor(world: World, username: string, role: 'buyer' | 'seller') {
  const given: (FeedbackGiven & { from: string })[] = world.oldFeedback.filter(
    (entry) => entry.to === username && entry.role === role,
  )
  for (const order of world.orders.values()) {
    const feedback = role === 'buyer' ? order.feedbackForBuyer : order.feedbackForSeller
    if (feedback && order[role] === username) {
      given.push({ ...feedback, from: role === 'buyer' ? order.seller : order.buyer })
    }
  }
  return given.toSorted((a, b) => b.at.localeCompare(a.at))
}

export function standing(world: World, username: string, role: 'buyer' | 'seller'): Standing {
  const feedback = feedbackFor(world, username, role)
  const count = (rating: number) => feedback.filter((entry) => entry.rating === rating).length
  const [positive, neutral, negative] = [count(1), count(0), count(-1)]
  const total = feedback.length
  const percent = total === 0 ? 0 : Math.round((positive / total) * 1000) / 10
  return { positive, neutral, negative, percent, stars: Math.round(percent / 10) / 2, total }
}
