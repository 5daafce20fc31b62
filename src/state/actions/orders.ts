import { address } from '@/core/address'
import { getAPIRequest } from '@/core/restClient'
import { messageIn } from '../api/saleMessages'
import type { Identifier, MarketplaceOrder } from '../records'
import { get, givesEnd, post, request, type Paging } from '../request'
import { action } from '../slice'
import { slices } from '../slices/slices'
import { hasValue } from '../write'
import { buyerMessage } from './steps'

export const getOrders = request({
  send: ({ page, per_page, nextPage }: Paging) =>
    get(nextPage || address('/marketplace/orders', { page, per_page })),
  into: slices.getOrders,
})
export const clearOrders = action('CLEAR_ORDERS')

/** The address of an order, and so the target of writes to its status and shipping. */
export const orderPath = (id: Identifier) => address('/marketplace/orders/{id}', { id })

export const getUserOrderDetail = request({
  send: ({ orderId }: { orderId: Identifier }) => get(address('/marketplace/orders/{orderId}', { orderId })),
  into: slices.userOrderDetail,
  keptByCaller: true,
  result: ({ data }) => data,
})
export const clearUserOrderDetail = action('CLEAR_USER_ORDER_DETAIL')

export const getUserOrderDetailTimeLine = request({
  send: ({ orderId }: { orderId: Identifier }) =>
    get(address('/marketplace/orders/{orderId}/messages', { orderId })),
  into: slices.userOrderTimeLine,
  keptByCaller: true,
  result: ({ data }) => data,
})

export const getUserOrderRefund = request({
  send: ({ id }: { id: Identifier; type?: string }) =>
    get(address('/marketplace/orders/{id}/refund', { id })),
  into: slices.userOrderRefund,
  keptByCaller: true,
  result: ({ data }) => data,
})

export const postShippingSuccess = action('POST_SHIPPING_SUCCESS')
export const postOrderStatusSuccess = action('POST_ORDER_STATUS_SUCCESS')
export const postFeedbackDetailsSuccess = action('POST_FEEDBACK_DETAILS_SUCCESS')

const readOrder = async (id: Identifier) => (await getAPIRequest<MarketplaceOrder>(orderPath(id))).data

export const addShipping = request({
  send: ({ id }: { id: Identifier }, body: { shipping: string }, _onDone?: () => void) =>
    post(orderPath(id), body),
  expects: 'any success',
  after: ({ dispatch, args: [, , onDone] }) => {
    onDone?.()
    dispatch(postShippingSuccess())
  },
  inDoubt: {
    place: 'this order',
    changes: ['orders'],
    isDone: async ([{ id }, { shipping }]) =>
      hasValue((await readOrder(id)).shipping?.value, Number(shipping)),
  },
  banner: 'Failed to set shipping.',
  ...givesEnd,
})

export const setOrderStatus = request({
  send: ({ id }: { id: Identifier }, body: { status: string }, _onDone: () => void) =>
    post(orderPath(id), body),
  expects: 'any success',
  after: ({ dispatch, args: [, , onDone] }) => {
    onDone()
    dispatch(postOrderStatusSuccess())
  },
  inDoubt: {
    place: 'this order',
    // A cancelled order gives its copies back.
    changes: ['orders', 'inventory', 'market'],
    isDone: async ([{ id }, { status }]) => hasValue((await readOrder(id)).status, status),
  },
  banner: 'Failed to set order status.',
  ...givesEnd,
})

const messagesPath = (id: Identifier) => address('/marketplace/orders/{id}/messages', { id })

/** The seller's message to the buyer. The order's page sends it with `sendOrderMessage` instead. */
export const buyerMessageCreate = request({
  send: ({ order_id, message }: { order_id: Identifier; message: string }) =>
    post(messagesPath(order_id), { order_id, message }),
  into: buyerMessage,
  expects: 201,
  inDoubt: {
    place: 'the history of this order',
    changes: ['orders'],
    adds: ([{ order_id, message }]) => messageIn(messagesPath(order_id), message),
  },
  result: ({ status }) => status,
  banner: true,
})
export const buyerMessageClear = action('BUYER_MESSAGE_CLEAR')
