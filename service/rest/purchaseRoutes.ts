import { z } from 'zod'
import { checked } from '../http/checked.ts'
import { created, HttpError, ok } from '../http/route.ts'
import type { Request, Route } from '../http/route.ts'
import { findUser } from '../world/community.ts'
import { gradeTexts } from '../world/market.ts'
import { tellOfOrder } from '../world/notices.ts'
import {
  isPayable,
  isRatable,
  isSellerSilent,
  itemsTotal,
  orderStatusTexts,
  orderTotal,
  placeOrder,
  reportSilence,
  sendInvoice,
} from '../world/orders.ts'
import { formatMoney } from '../world/prices.ts'
import { artistText, formatText, releaseText } from '../world/releases.ts'
import { destinationOf, methodsTo, shopOf } from '../world/shops.ts'
import type { Order } from '../world/types.ts'
import { signedIn } from './access.ts'
import { cartOrders } from './cartRoutes.ts'
import { sellerRecord, shipsFrom, taxRecords } from './marketRecords.ts'
import { paged } from './paging.ts'
import { priceRecord, restUrl, thumbnail } from './records.ts'
import {
  addressText,
  listSales,
  orderPageUrl,
  ownOrder,
  rateTrade,
  requireAddress,
  showFeedback,
  timeline,
  writeOnOrder,
} from './saleRecords.ts'

export const purchaseRoutes: Route[] = [
  ['GET', '/purchases', listPurchases],
  ['POST', '/purchases', buy],
  ['GET', '/purchases/:id', (request) => ok(purchaseRecord(request, ownOrder(request, 'buyer')))],
  [
    'GET',
    '/purchases/:id/timeline',
    (request) => ok({ timeline: timeline(request, ownOrder(request, 'buyer')) }),
  ],
  ['POST', '/purchases/:id/timeline', (request) => writeOnOrder(request, 'buyer')],
  ['GET', '/purchases/:id/feedback', (request) => showFeedback(request, 'buyer')],
  ['POST', '/purchases/:id/feedback', (request) => rateTrade(request, 'buyer')],
  ['POST', '/purchases/:id/seller_not_responding', reportSeller],
]

function purchaseRecord(request: Request, order: Order) {
  const { world } = request
  const seller = findUser(world, order.seller)
  const total = orderTotal(order)
  const paymentMethods =
    seller?.seller?.paymentMethod === 'paypal'
      ? { paypal: { url: `${request.origin}/paypal/pay/${order.id}/${order.pageKeys.buyer}` } }
      : { paypal_commerce: { currency: total.currency } }
  return {
    id: order.id,
    resource_url: restUrl(request, `/purchases/${order.id}`),
    uri: orderPageUrl(request, order, 'buyer'),
    status: orderStatusTexts[order.statusId],
    status_id: order.statusId,
    created: order.created,
    last_activity: order.lastActivity,
    ...(seller && { seller: sellerRecord(request, seller), seller_ships_from: shipsFrom(seller) }),
    items: order.items.flatMap(({ listingId, releaseId, price }) => {
      const listing = world.listings.get(listingId)
      const release = world.releases.get(releaseId)
      if (!listing || !release) return []
      const artist = artistText(world, release.artists)
      return [
        {
          item_id: listingId,
          release_id: releaseId,
          description: releaseText(world, release),
          thumbnail: thumbnail(request, release.images),
          condition: gradeTexts[listing.mediaCondition],
          sleeve_condition: gradeTexts[listing.sleeveCondition],
          price: priceRecord(request, price),
          original_price: priceRecord(request, price),
          ...(order.shipping && { shipping_price: priceRecord(request, order.shipping) }),
          comments: listing.comments,
          release: {
            title: release.title,
            format: formatText(release.formats),
            artist,
            artistString: artist,
          },
        },
      ]
    }),
    price: priceRecord(request, itemsTotal(order)),
    ...(order.shipping && {
      shipping: { ...priceRecord(request, order.shipping), method: order.shippingMethod },
    }),
    tax: taxRecords(request, order.tax),
    total: priceRecord(request, total),
    shipping_address: addressText(order.address),
    additional_instructions: order.instructions,
    tracking: order.carrier ? { carrier: order.carrier } : {},
    feedback: { for_seller: { eligible: isRatable(order, 'seller') } },
    seller_not_responding: { eligible: isSellerSilent(order), pending: order.notRespondingReported },
    payment_methods: isPayable(order) ? paymentMethods : {},
  }
}

function listPurchases(request: Request) {
  const { pagination, records } = paged(request, listSales(request, 'buyer'), (order) =>
    purchaseRecord(request, order),
  )
  return ok({ pagination, items: records })
}

const orderBody = z.object({
  seller_uid: z.int(),
  shipping_method: z.int(),
  payment_method: z.enum(['paypal_commerce', 'paypal'], 'Choose one of the payment methods'),
  instructions: z.string().max(5000).default(''),
})

/** Buys all that the cart holds from one seller. */
function buy(request: Request) {
  const { world } = request
  const buyer = signedIn(request)
  const { seller_uid, shipping_method, instructions } = checked(orderBody, request.body)
  const inCart = cartOrders(request, buyer).find(({ seller }) => seller.id === seller_uid)
  if (!inCart) throw new HttpError(422, 'Your cart has no items from this seller.')
  requireAddress(buyer)

  const { seller, items } = inCart
  const shop = shopOf(seller)
  if (!methodsTo(shop, destinationOf(buyer)).some(({ id }) => id === shipping_method)) {
    throw new HttpError(422, `${seller.username} does not ship to ${destinationOf(buyer)} this way.`)
  }
  const listings = items.map(({ listing }) => listing)
  const subtotal = listings.reduce((total, { price }) => total + price.amount, 0)
  if (subtotal < shop.minimumOrder) {
    const minimum = formatMoney({ amount: shop.minimumOrder, currency: shop.currency })
    throw new HttpError(422, `${seller.username} has a ${minimum} order minimum.`)
  }

  const order = placeOrder(world, {
    buyer,
    seller,
    listings,
    shippingMethodId: shipping_method,
    instructions,
  })
  tellOfOrder(world, order, 'seller')
  sendInvoice(world, order)
  tellOfOrder(world, order, 'buyer')
  return created(purchaseRecord(request, order))
}

function reportSeller(request: Request) {
  const order = ownOrder(request, 'buyer')
  if (!isSellerSilent(order)) throw new HttpError(422, 'The seller of this order cannot be reported now.')
  reportSilence(order)
  tellOfOrder(request.world, order, 'seller', { text: `${order.buyer} is waiting for an answer from you.` })
  return created({ pending: true })
}
