import { z } from 'zod'
import { checked } from '../http/checked.ts'
import { created, HttpError, ok } from '../http/route.ts'
import type { Request, Route } from '../http/route.ts'
import { findUser, sendMessage } from '../world/community.ts'
import { addOffer, declineOffer, offerStatus } from '../world/market.ts'
import { escapeHtml } from '../world/markup.ts'
import { tellOfOrder } from '../world/notices.ts'
import { acceptOffer, sendInvoice } from '../world/orders.ts'
import { convert } from '../world/prices.ts'
import { artistText, mainLabel, releaseText } from '../world/releases.ts'
import type { Offer } from '../world/types.ts'
import { pathNumber, signedIn } from './access.ts'
import { listingParts, shipsFrom } from './marketRecords.ts'
import { paged, sorted } from './paging.ts'
import { listedRelease, priceRecord, userSummary } from './records.ts'
import { addressText, requireAddress } from './saleRecords.ts'

export const offerRoutes: Route[] = [
  ['POST', '/offers/seller', makeOffer],
  ['GET', '/offers/buyer', (request) => listOffers(request, 'buyer')],
  ['GET', '/offers', (request) => listOffers(request, 'seller')],
  ['GET', '/offers/:id', (request) => ok(offerRecord(request, receivedOffer(request)))],
  ['PUT', '/offers/:id/accept', (request) => answer(request, true)],
  ['PUT', '/offers/:id/decline', (request) => answer(request, false)],
]

function partsOf(request: Request, offer: Offer) {
  const listing = request.world.listings.get(offer.listingId)
  const parts = listing && listingParts(request, listing)
  if (!parts) throw new HttpError(404, 'The item in this offer no longer exists.')
  return parts
}

/** The buyer reads who sells, the seller who wants to buy and where it would go. */
function offerRecord(request: Request, offer: Offer) {
  const { listing, release, seller } = partsOf(request, offer)
  const buyer = findUser(request.world, offer.buyer)
  const isSeller = request.user === seller
  return {
    id: offer.id,
    status: offerStatus(offer),
    ts: offer.made,
    expiration: offer.expires,
    price: priceRecord(request, offer.price),
    comments: offer.comments,
    ...(isSeller && buyer
      ? { buyer: userSummary(request, buyer, 'buyer'), shipping_address: addressText(buyer.address) }
      : { seller: userSummary(request, seller) }),
    item: {
      id: listing.id,
      price: priceRecord(request, listing.price),
      ships_from: shipsFrom(seller),
      release: listedRelease(request, release),
    },
  }
}

const statuses: Offer['status'][] = ['Pending', 'Accepted', 'Declined', 'Expired']

function listOffers(request: Request, role: 'buyer' | 'seller') {
  const { world, query } = request
  const user = signedIn(request)
  const status = query.get('status') || 'All'
  if (status !== 'All' && !statuses.some((known) => known === status)) {
    throw new HttpError(400, `status must be one of: All, ${statuses.join(', ')}.`)
  }
  const offers = [...world.offers.values()].filter(
    (offer) => offer[role] === user.username && (status === 'All' || offerStatus(offer) === status),
  )
  const release = (offer: Offer) => partsOf(request, offer).release
  const ordered = sorted<Offer>(
    request,
    offers,
    {
      'date received': ({ made }) => Date.parse(made),
      artist: (offer) => artistText(world, release(offer).artists),
      title: (offer) => release(offer).title,
      price: ({ price }) => convert(price, 'USD').amount,
      label: (offer) => mainLabel(world, release(offer)).name,
      'catalog number': (offer) => mainLabel(world, release(offer)).catalogNumber,
    },
    'date received',
    'desc',
  )
  const { pagination, records } = paged(request, ordered, (offer) => offerRecord(request, offer))
  return ok({ pagination, items: records })
}

const newOffer = z.object({
  id: z.coerce.number().int(),
  offer_price: z.number().positive(),
  note_to_seller: z.string().max(1600).default(''),
})

function makeOffer(request: Request) {
  const { world } = request
  const buyer = signedIn(request)
  const { id, offer_price, note_to_seller } = checked(newOffer, request.body)
  const listing = world.listings.get(id)
  if (listing?.status !== 'FOR_SALE') throw new HttpError(404, 'This item is no longer for sale.')
  if (listing.seller === buyer.username)
    throw new HttpError(422, 'You cannot make an offer on your own item.')
  if (!listing.allowOffers) throw new HttpError(422, 'The seller does not accept offers on this item.')
  if (offer_price > listing.price.amount)
    throw new HttpError(422, 'Your offer is higher than the price of this item.')
  requireAddress(buyer)
  const isOpen = (offer: Offer) =>
    offer.listingId === id && offer.buyer === buyer.username && offerStatus(offer) === 'Pending'
  if ([...world.offers.values()].some(isOpen)) {
    throw new HttpError(422, 'The seller has not answered your last offer on this item yet.')
  }

  const offer = addOffer(world, {
    listing,
    buyer: buyer.username,
    price: { amount: offer_price, currency: listing.price.currency },
    comments: note_to_seller,
  })
  const release = world.releases.get(listing.releaseId)
  if (note_to_seller && release) {
    sendMessage(world, {
      from: buyer.username,
      to: listing.seller,
      subject: `Offer for ${releaseText(world, release)}`,
      body: `<p>${escapeHtml(note_to_seller)}</p>`,
    })
  }
  return created(offerRecord(request, offer))
}

function receivedOffer(request: Request): Offer {
  const user = signedIn(request)
  const offer = request.world.offers.get(pathNumber(request, 'id'))
  if (!offer || offer.seller !== user.username) throw new HttpError(404, 'Offer not found.')
  return offer
}

function answer(request: Request, accepted: boolean) {
  const { world } = request
  const offer = receivedOffer(request)
  if (offerStatus(offer) !== 'Pending') throw new HttpError(422, 'This offer can no longer be answered.')
  if (accepted) {
    const order = acceptOffer(world, offer)
    if (!order) throw new HttpError(422, 'The item in this offer is no longer for sale.')
    sendInvoice(world, order)
    tellOfOrder(world, order, 'buyer')
  } else declineOffer(offer)
  return ok(offerRecord(request, offer))
}
