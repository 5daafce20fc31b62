import { z } from 'zod'
import { checked } from '../http/checked.ts'
import { created, HttpError, noContent, ok } from '../http/route.ts'
import type { Request, Route } from '../http/route.ts'
import { sum } from '../world/prices.ts'
import { artistText, formatText, mainLabel } from '../world/releases.ts'
import { destinationOf, methodsTo, shippingPrice, shopOf, taxesOn } from '../world/shops.ts'
import type { Listing, Release, User } from '../world/types.ts'
import { gradeTexts } from '../world/market.ts'
import { namedUser, pathNumber, signedIn } from './access.ts'
import { listingParts, sellerRecord, taxRecords } from './marketRecords.ts'
import { paged } from './paging.ts'
import { listedRelease, priceRecord, restUrl, thumbnail } from './records.ts'

export const cartRoutes: Route[] = [
  ['GET', '/cart/pages', listCart],
  ['POST', '/cart/item', addItem],
  ['DELETE', '/cart/item/:id', removeItem],
  ['GET', '/cart/seller/:name', showCheckout],
  ['GET', '/marketplace/modified-cart', listGone],
  [
    'DELETE',
    '/marketplace/modified-cart',
    (request) => {
      signedIn(request).goneFromCart.clear()
      return noContent()
    },
  ],
]

type CartOrder = { seller: User; items: { listing: Listing; release: Release }[] }

/** What a cart holds, by seller, the seller of the newest item first. */
export function cartOrders(request: Request, user: User): CartOrder[] {
  const orders = new Map<User, CartOrder>()
  for (const id of [...user.cart].reverse()) {
    const listing = request.world.listings.get(id)
    const parts = listing && listingParts(request, listing)
    if (!parts) continue
    const { seller, release } = parts
    const order = orders.get(seller) ?? { seller, items: [] }
    order.items.push({ listing, release })
    orders.set(seller, order)
  }
  return [...orders.values()]
}

/** The shipping methods for the items, in the same order for cart and checkout. */
function shippingRecords(request: Request, user: User, { seller, items }: CartOrder) {
  const destination = destinationOf(user)
  const shop = shopOf(seller)
  const goods = items.map(({ listing }) => listing)
  return methodsTo(shop, destination).map((method) => {
    const price = shippingPrice(shop, method, goods)
    const total = sum([...goods.map((listing) => listing.price), price], price.currency)
    return {
      method_id: method.id,
      method_name: method.name,
      delivery_estimate: method.delivery,
      price: priceRecord(request, price),
      tax: taxRecords(request, taxesOn(total, destination)),
    }
  })
}

function listCart(request: Request) {
  const user = signedIn(request)
  const { pagination, records } = paged(request, cartOrders(request, user), (order) => ({
    seller: sellerRecord(request, order.seller),
    cart_items: order.items.map(({ listing, release }) => ({
      item_id: listing.id,
      release: listedRelease(request, release),
      media_condition: gradeTexts[listing.mediaCondition],
      sleeve_condition: gradeTexts[listing.sleeveCondition],
      comments: listing.comments,
      price: priceRecord(request, listing.price),
    })),
    subtotal: priceRecord(
      request,
      sum(
        order.items.map(({ listing }) => listing.price),
        shopOf(order.seller).currency,
      ),
    ),
    shipping_methods: shippingRecords(request, user, order),
  }))
  return ok({ pagination, items: records })
}

function addItem(request: Request) {
  const user = signedIn(request)
  const { item_id } = checked(z.object({ item_id: z.coerce.number().int() }), request.body)
  if (user.seller?.suspended) throw new HttpError(422, 'Your account is suspended from Marketplace activity.')
  const listing = request.world.listings.get(item_id)
  if (!listing || listing.status === 'DELETED') throw new HttpError(404, 'Item not found.')
  if (listing.status !== 'FOR_SALE') throw new HttpError(422, 'This item is no longer for sale.')
  if (listing.seller === user.username) throw new HttpError(422, 'You cannot buy your own item.')
  user.cart.add(listing.id)
  return created({ item_id, resource_url: restUrl(request, `/cart/item/${item_id}`) })
}

function removeItem(request: Request) {
  if (!signedIn(request).cart.delete(pathNumber(request, 'id'))) {
    throw new HttpError(404, 'This item is not in your cart.')
  }
  return noContent()
}

function showCheckout(request: Request) {
  const user = signedIn(request)
  const seller = namedUser(request)
  const order = cartOrders(request, user).find((candidate) => candidate.seller === seller)
  if (!order) throw new HttpError(404, `Your cart has no items from ${seller.username}.`)
  return ok({
    seller: { ...sellerRecord(request, seller), uid: seller.id },
    shipping_methods: shippingRecords(request, user, order),
    payment_methods: [shopOf(seller).paymentMethod],
  })
}

function listGone(request: Request) {
  const { world } = request
  const releases = [...signedIn(request).goneFromCart].flatMap((id) => world.releases.get(id) ?? [])
  const { pagination, records } = paged(request, releases, (release) => {
    const label = mainLabel(world, release)
    return {
      id: release.id,
      title: release.title,
      artists: artistText(world, release.artists),
      labels: label.name,
      catalog_number: label.catalogNumber,
      year: release.year,
      thumbnail: thumbnail(request, release.images),
      resource_url: restUrl(request, `/releases/${release.id}`),
      formats: [{ descriptions: formatText(release.formats) }],
    }
  })
  return ok({ pagination, releases: records })
}
