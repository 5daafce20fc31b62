import { z } from 'zod'
import { checked } from '../http/checked.ts'
import { HttpError, ok } from '../http/route.ts'
import type { Request, Route } from '../http/route.ts'
import { tellOfOrder } from '../world/notices.ts'
import {
  hasApprovedPayment,
  isPaid,
  isPayable,
  orderTotal,
  recordPayment,
  startPayment,
} from '../world/orders.ts'
import type { Order } from '../world/types.ts'
import { isReturnLink } from '../website/returnLink.ts'
import { ownOrder } from './saleRecords.ts'

export const paymentRoutes: Route[] = [
  ['POST', '/payment/:id/create', createPayment],
  ['POST', '/payment/:id/capture', capturePayment],
]

const amountBody = z.object({ total_amnt: z.coerce.number() })
const createBody = amountBody.extend({ return_url: z.string(), cancel_url: z.string() })

function checkAmount(order: Order, amount: number) {
  if (Math.abs(orderTotal(order).amount - amount) >= 0.005) {
    throw new HttpError(422, 'The total of this order has changed. Please open the order again.')
  }
}

/** Gives the address where the buyer approves the payment. */
function createPayment(request: Request) {
  const { world, origin } = request
  const order = ownOrder(request, 'buyer')
  const { total_amnt, return_url, cancel_url } = checked(createBody, request.body)
  if (![return_url, cancel_url].every((link) => isReturnLink(link, origin))) {
    throw new HttpError(400, 'return_url and cancel_url must lead back to the app.')
  }
  if (!isPayable(order)) throw new HttpError(422, 'This order cannot be paid now.')
  checkAmount(order, total_amnt)
  const { id } = startPayment(world, order, { returnLink: return_url, cancelLink: cancel_url })
  return ok({ id, status: 'CREATED', urls: { approve: { href: `${origin}/paypal/checkout/${id}` } } })
}

/** Captures the payment that the buyer has approved. */
function capturePayment(request: Request) {
  const { world } = request
  const order = ownOrder(request, 'buyer')
  const { total_amnt } = checked(amountBody, request.body)
  if (isPaid(order)) {
    const message = 'This order has already been paid.'
    return { status: 422, body: { message, code: 'ORDER_ALREADY_CAPTURED' } }
  }
  if (!isPayable(order)) throw new HttpError(422, 'This order cannot be paid now.')
  if (!hasApprovedPayment(world, order))
    throw new HttpError(422, 'This payment has not been approved on PayPal.')
  checkAmount(order, total_amnt)
  recordPayment(order)
  tellOfOrder(world, order, 'seller')
  return ok({ id: order.id, status: 'COMPLETED' })
}
