import { z } from 'zod'
import { checked } from '../http/checked.ts'
import { HttpError, ok } from '../http/route.ts'
import type { Request, Route } from '../http/route.ts'
import { findUser } from '../world/community.ts'
import { gradeTexts } from '../world/market.ts'
import { tellOfOrder } from '../world/notices.ts'
import {
  isPaid,
  isRatable,
  isUnpaid,
  itemsTotal,
  nextStatuses,
  orderCurrency,
  orderStatusTexts,
  orderTotal,
  sellerFee,
  setOrderStatus,
  setShipping,
} from '../world/orders.ts'
import { sum } from '../world/prices.ts'
import type { Order } from '../world/types.ts'
import { taxRecords } from './marketRecords.ts'
import { paged } from './paging.ts'
import { listedRelease, priceRecord, restUrl, userSummary } from './records.ts'
import {
  addressText,
  listSales,
  orderPageUrl,
  ownOrder,
  rateTrade,
  showFeedback,
  timeline,
  writeOnOrder,
} from './saleRecords.ts'

export const orderRoutes: Route[] = [
  ['GET', '/marketplace/orders', listOrders],
  ['GET', '/marketplace/orders/:id', (request) => ok(orderRecord(request, ownOrder(request, 'seller')))],
  ['POST', '/marketplace/orders/:id', changeOrder],
  [
    'GET',
    '/marketplace/orders/:id/messages',
    (request) => ok({ messages: timeline(request, ownOrder(request, 'seller')) }),
  ],
  ['POST', '/marketplace/orders/:id/messages', (request) => writeOnOrder(request, 'seller')],
  ['GET', '/marketplace/orders/:id/feedback', (request) => showFeedback(request, 'seller')],
  ['POST', '/marketplace/orders/:id/feedback', (request) => rateTrade(request, 'seller')],
  [
    'GET',
    '/marketplace/orders/:id/refund',
    (request) => ok({ eligible: isPaid(ownOrder(request, 'seller')) }),
  ],
]

function orderRecord(request: Request, order: Order) {
  const { world } = request
  const buyer = findUser(world, order.buyer)
  const currency = orderCurrency(order)
  const amount = (money: Parameters<typeof priceRecord>[1]) => ({ value: priceRecord(request, money) })
  const isTaxed = order.tax.length > 0
  return {
    id: order.id,
    resource_url: restUrl(request, `/marketplace/orders/${order.id}`),
    uri: orderPageUrl(request, order, 'seller'),
    status: orderStatusTexts[order.statusId],
    next_status: nextStatuses(order).map((id) => orderStatusTexts[id]),
    created: order.created,
    last_activity: order.lastActivity,
    buyer: buyer ? userSummary(request, buyer, 'buyer') : { username: order.buyer },
    feedback: { for_buyer: { eligible: isRatable(order, 'buyer') } },
    items: order.items.flatMap(({ listingId, releaseId, price }) => {
      const listing = world.listings.get(listingId)
      const release = world.releases.get(releaseId)
      if (!listing || !release) return []
      return [
        {
          id: listingId,
          release: listedRelease(request, release),
          condition_comments: listing.comments,
          media_condition: gradeTexts[listing.mediaCondition],
          sleeve_condition: gradeTexts[listing.sleeveCondition],
          price: priceRecord(request, price),
          private_comments: listing.privateComments,
          item_location: listing.location,
        },
      ]
    }),
    shipping: order.shipping
      ? { ...priceRecord(request, order.shipping), method: order.shippingMethod }
      : { value: null, currency, formatted: '' },
    price_totals: {
      original_summary: {
        subtotal: amount(itemsTotal(order)),
        shipping: { name: order.shippingMethod },
        ...(isTaxed && {
          tax: {
            name: order.tax.map(({ name }) => name).join(', '),
            ...amount(
              sum(
                order.tax.map(({ price }) => price),
                currency,
              ),
            ),
          },
        }),
        total: { ...amount(orderTotal(order)), seller_fee: priceRecord(request, sellerFee(order)) },
      },
    },
    tax: taxRecords(request, order.tax),
    fee: { value: sellerFee(order).amount, currency },
    shipping_address: addressText(order.address),
    additional_instructions: order.instructions,
    tracking: order.carrier ? { carrier: order.carrier } : {},
    total: { value: orderTotal(order).amount, currency },
  }
}

function listOrders(request: Request) {
  const { pagination, records } = paged(request, listSales(request, 'seller'), (order) =>
    orderRecord(request, order),
  )
  return ok({ pagination, orders: records })
}

const orderChange = z
  .object({
    shipping: z.coerce
      .string()
      .regex(/^\d{1,6}(\.\d{0,4})?$|^\.\d{1,4}$/, 'Must be a price')
      .transform(Number),
    status: z.string(),
  })
  .partial()
  .refine(({ shipping, status }) => shipping !== undefined || status !== undefined, 'Nothing to change')

function changeOrder(request: Request) {
  const { world } = request
  const order = ownOrder(request, 'seller')
  const { shipping, status } = checked(orderChange, request.body)
  const next = nextStatuses(order).find((id) => orderStatusTexts[id] === status)
  if (status !== undefined && next === undefined) {
    throw new HttpError(422, `This order cannot change to "${status}".`)
  }
  if (shipping !== undefined) {
    if (!isUnpaid(order))
      throw new HttpError(422, 'The shipping price of this order can no longer be changed.')
    setShipping(world, order, shipping)
  }
  if (next !== undefined && next !== order.statusId) setOrderStatus(world, order, next, order.seller)
  tellOfOrder(world, order, 'buyer')
  return ok(orderRecord(request, order))
}
