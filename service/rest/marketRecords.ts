import type { Request } from '../http/route.ts'
import { countBy } from '../world/countBy.ts'
import { findUser } from '../world/community.ts'
import { countryName } from '../world/countries.ts'
import { gradeTexts, listingStatusTexts } from '../world/market.ts'
import { markupToHtml } from '../world/markup.ts'
import { formatMoney, sum } from '../world/prices.ts'
import { artistText, formatText, listingsOf, mainLabel, releaseText } from '../world/releases.ts'
import { destinationOf, methodsTo, shippingPrice, shopOf } from '../world/shops.ts'
import type { Listing, Money, Release, Tax, User } from '../world/types.ts'
import { listedRelease, priceRecord, restUrl, thumbnail, userSummary } from './records.ts'

// Listings, sellers and prices as the marketplace's replies contain them.

/** The country to which a parcel for the current user goes. */
const destination = ({ user }: Request) => (user ? destinationOf(user) : 'United States')

export const shipsFrom = (seller: User) => countryName(seller.country)

export function sellerRecord(request: Request, seller: User) {
  const shop = shopOf(seller)
  const terms = [shop.terms, shop.shippingTerms].filter(Boolean).join('\n\n')
  const freeFrom = formatMoney({ amount: shop.freeShippingFrom, currency: shop.currency })
  return {
    ...userSummary(request, seller),
    ships_from: shipsFrom(seller),
    min_order_total: shop.minimumOrder,
    shipping: terms,
    shipping_html: markupToHtml(request.world, terms, request.origin),
    free_shipping_status: {
      free_shipping: shop.freeShippingFrom > 0,
      free_shipping_description:
        shop.freeShippingFrom > 0 ? `Free shipping on orders of ${freeFrom} or more` : '',
      formatted_free_shipping_min_order_val: shop.freeShippingFrom > 0 ? freeFrom : '',
    },
  }
}

export const taxRecords = (request: Request, taxes: Tax[]) =>
  taxes.map(({ name, price }) => ({ display_name: name, price: priceRecord(request, price) }))

/** What it costs to send the copy to the current user; null if the seller does not ship there. */
function shippingOf(request: Request, seller: User, listing: Listing): Money | null {
  const shop = shopOf(seller)
  const [method] = methodsTo(shop, destination(request))
  return method ? shippingPrice(shop, method, [listing]) : null
}

/** The whole listing. What the seller noted for herself goes to her alone. */
export function listingRecord(request: Request, listing: Listing, release: Release, seller: User) {
  const { user, world, origin } = request
  const shipping = shippingOf(request, seller, listing)
  return {
    id: listing.id,
    status: listingStatusTexts[listing.status],
    uri: `${origin}/sell/item/${listing.id}`,
    resource_url: restUrl(request, `/marketplace/listings/${listing.id}`),
    posted: listing.posted,
    price: priceRecord(request, listing.price),
    original_price: priceRecord(request, listing.price),
    ...(shipping && {
      shipping_price: priceRecord(request, shipping),
      original_shipping_price: priceRecord(request, shipping),
    }),
    shipping_is_blocked: shipping === null,
    condition: gradeTexts[listing.mediaCondition],
    sleeve_condition: gradeTexts[listing.sleeveCondition],
    comments: listing.comments,
    ships_from: shipsFrom(seller),
    allow_offers: listing.allowOffers,
    offer_submitted: [...world.offers.values()].some(
      (offer) =>
        offer.listingId === listing.id && offer.buyer === user?.username && offer.status === 'Pending',
    ),
    in_cart: user?.cart.has(listing.id) ?? false,
    audio: false,
    quantity: 1,
    seller: sellerRecord(request, seller),
    release: listedRelease(request, release),
    ...(user === seller && {
      weight: listing.weight,
      estimated_weight: release.weight,
      external_id: listing.privateComments,
      location: listing.location,
    }),
  }
}

/** By seller, how many copies of the current user's wanted releases are for sale. */
export function countWantedBySeller({ world, user }: Request) {
  const wanted = [...(user?.wants.keys() ?? [])].flatMap((releaseId) => listingsOf(world, releaseId))
  return countBy(wanted, ({ seller }) => [seller])
}

/** A row of the marketplace search. */
export function marketplaceItem(
  request: Request,
  listing: Listing,
  release: Release,
  seller: User,
  wanted: Map<string, number>,
) {
  const { world } = request
  const shipping = shippingOf(request, seller, listing)
  const label = mainLabel(world, release)
  const artist = artistText(world, release.artists)
  return {
    id: listing.id,
    item_id: listing.id,
    release_id: release.id,
    release: {
      ...listedRelease(request, release),
      country: release.country,
      catno: label.catalogNumber,
    },
    title: releaseText(world, release),
    title_sort: release.title,
    artist_sort: artist,
    m_format: release.formats.map(({ name }) => name),
    m_format_html: [formatText(release.formats)],
    year: release.year,
    release_country: release.country,
    label_real: label.name,
    label_sort: label.name,
    catno_real: label.catalogNumber,
    catno: label.catalogNumber,
    thumbnail: thumbnail(request, release.images),
    posted: listing.posted,
    condition: gradeTexts[listing.mediaCondition],
    sleeve_condition: gradeTexts[listing.sleeveCondition],
    item_price: priceRecord(request, listing.price),
    ...(shipping && {
      shipping_price: priceRecord(request, shipping),
      total_price: priceRecord(request, sum([listing.price, shipping], listing.price.currency)),
    }),
    shipping_is_blocked: shipping === null,
    allow_offers: listing.allowOffers,
    ships_from: shipsFrom(seller),
    comments: listing.comments,
    num_wants_from_seller: wanted.get(listing.seller) ?? 0,
    seller: sellerRecord(request, seller),
  }
}

/** The listing with its release and seller; nothing when one of them is gone. */
export function listingParts({ world }: Request, listing: Listing) {
  const release = world.releases.get(listing.releaseId)
  const seller = findUser(world, listing.seller)
  return release && seller ? { listing, release, seller } : undefined
}
