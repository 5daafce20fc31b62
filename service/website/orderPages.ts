import { HttpError } from '../http/route.ts'
import type { Request, Route } from '../http/route.ts'
import { escapeHtml } from '../world/markup.ts'
import { tellOfOrder } from '../world/notices.ts'
import {
  approvePayment,
  isPaid,
  isPayable,
  orderStatusTexts,
  orderTotal,
  recordPayment,
  refund,
} from '../world/orders.ts'
import { formatMoney } from '../world/prices.ts'
import type { Order } from '../world/types.ts'
import { isReturnLink } from './returnLink.ts'
import { button, link, sitePage } from './sitePage.ts'

/** The pages on which users pay for an order or refund one. All but the plain payment page lead back to the app. */
export const orderPages: Route[] = [
  ['GET', '/paypal/checkout/:payment', showPayment],
  ['POST', '/paypal/checkout/:payment', approve],
  ['GET', '/paypal/pay/:id/:key', showPlainPayment],
  ['POST', '/paypal/pay/:id/:key', payPlainly],
  ['GET', '/sell/order/:id/:key', showOrder],
  ['POST', '/sell/order/:id/:key', payBack],
]

function namedPayment({ world, params }: Request) {
  const payment = world.payments.get(params['payment'] ?? '')
  const order = payment && world.orders.get(payment.orderId)
  if (!order) throw new HttpError(404, 'There is no such payment.')
  return { payment, order }
}

const money = (order: Order) => formatMoney(orderTotal(order))

function paymentPage(order: Order, wayBack = '') {
  const text = `<p>${money(order)} to ${escapeHtml(order.seller)} for order ${order.id}.</p>`
  const choices = isPayable(order) ? button('Pay now') : '<p>There is nothing left to pay.</p>'
  return sitePage('Pay with PayPal', text + choices + wayBack)
}

function showPayment(request: Request) {
  const { payment, order } = namedPayment(request)
  return paymentPage(order, link('Cancel and return', payment.cancelLink))
}

function showPlainPayment(request: Request) {
  return paymentPage(namedOrder(request).order)
}

/** On this page the money moves at once, without the app. */
function payPlainly(request: Request) {
  const { order } = namedOrder(request)
  if (!isPayable(order)) throw new HttpError(422, 'This order cannot be paid now.')
  recordPayment(order)
  tellOfOrder(request.world, order, 'seller')
  return sitePage('Payment sent', `<p>${money(order)} to ${escapeHtml(order.seller)}.</p>`)
}

/** The app captures the payment once the buyer is back. The token in the link tells it which payment was approved. */
function approve(request: Request) {
  const { payment } = namedPayment(request)
  approvePayment(payment)
  const back = new URL(payment.returnLink)
  back.searchParams.set('token', payment.id)
  back.searchParams.set('PayerID', 'SAMPLEPAYER')
  return sitePage('Payment approved', link('Return to Vellomi', back.href), back.href)
}

function namedOrder({ world, params }: Request) {
  const order = world.orders.get(params['id'] ?? '')
  const role = (['buyer', 'seller'] as const).find((side) => order?.pageKeys[side] === params['key'])
  if (!order || !role) throw new HttpError(404, 'There is no such order.')
  return { order, role }
}

function orderPage(request: Request, isDone: boolean) {
  const { query, origin } = request
  const { order, role } = namedOrder(request)
  const back = query.get('return_url') ?? ''
  const offersRefund = role === 'seller' && isPaid(order) && query.get('prompt_refund') === 'true'
  return sitePage(
    `Order ${order.id}`,
    `<p>${escapeHtml(orderStatusTexts[order.statusId])}, ${money(order)}</p>` +
      (offersRefund ? button(`Cancel the order and refund ${money(order)}`) : '') +
      (isReturnLink(back, origin) ? link('Return to Vellomi', back) : ''),
    isDone && isReturnLink(back, origin) ? back : undefined,
  )
}

function showOrder(request: Request) {
  return orderPage(request, false)
}

function payBack(request: Request) {
  const { order, role } = namedOrder(request)
  if (role !== 'seller' || !isPaid(order)) throw new HttpError(422, 'This order cannot be refunded.')
  refund(request.world, order)
  tellOfOrder(request.world, order, 'buyer')
  return orderPage(request, true)
}
