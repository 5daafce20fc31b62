import { showErrorMessage, showInfoMessage, showTooLate } from '@/components/notices/flashMessages'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { endLuciqFlow, LuciqFlow } from '@/core/luciqFlow'
import { failureMessage, mayHaveWorked } from '@/core/restClient'
import { readBuyerAddress } from '@/state/actions/account'
import {
  clearOrderData,
  getUpdatedDeleteItemList,
  noteSentOrder,
  placeOrderPurchase,
} from '@/state/actions/cart'
import { fetchNewPurchasesParams, getUserPurchases } from '@/state/actions/purchases'
import { getBuyerAddressFetchSuccess } from '@/state/actions/steps'
import { findCartOrder } from '@/state/api/findCartOrder'
import { tellChanged } from '@/state/changes'
import { placeInTurn } from '@/state/orderChanges'
import type {
  AgreedOrder,
  BuyerAddress,
  CartOrder,
  Identifier,
  MarketplacePurchase,
  SentOrder,
} from '@/state/records'
import { showFailure, type Thunk } from '@/state/request'

/** From "New Order" to "Payment Pending". */
const UNPAID = [1, 2, 3, 4]

/** What a buyer agrees to: the records and their grades, all that decides the total, and where the parcel goes. */
const termsOf = ({ cart_items, shipping_methods, subtotal }: CartOrder, to: BuyerAddress) =>
  JSON.stringify([
    subtotal?.curr_abbr,
    cart_items?.map((copy) => [copy.item_id, copy.price?.value, copy.media_condition, copy.sleeve_condition]),
    shipping_methods?.map(({ price, tax }) => [price?.value, tax?.map((one) => one.price?.value)]),
    [to.name, to.address1, to.address2, to.city, to.state, to.postal_code, to.country].map(
      (line) => line || '',
    ),
  ])

const sorted = (copies: [releaseId: number | undefined, price: number | undefined][] = []) =>
  copies
    .map((copy) => copy.map(Number).join())
    .sort()
    .join(';')

/** An older purchase may be of the same release and seller, at another price. */
function isPurchaseOf({ order, methodIndex }: AgreedOrder, purchase: MarketplacePurchase) {
  const { seller, status_id, items, shipping } = purchase
  const shippingPrice = order.shipping_methods?.[methodIndex]?.price?.value
  return (
    seller?.username === order.seller.username &&
    UNPAID.includes(Number(status_id)) &&
    sorted(items?.map(({ release_id, price }) => [release_id, price?.value])) ===
      sorted(order.cart_items?.map(({ release, price }) => [release?.id, price?.value])) &&
    // The seller may still have to set the shipping price.
    Number(shipping?.value ?? shippingPrice) === Number(shippingPrice)
  )
}

type Standing =
  | { state: 'same'; purchases: readonly Identifier[] }
  | { state: 'changed'; address: BuyerAddress }
  | { state: 'gone' | 'unknown' }
  | { state: 'placed'; purchaseId: Identifier }

/**
 * What has become of the order that the buyer has agreed to. The service sells whatever the cart holds from the seller,
 * at the prices of that moment, and takes no total to compare with.
 */
const checkOrder =
  ({ earlier, ...agreed }: SentOrder, userName: string): Thunk<Promise<Standing>> =>
  async (dispatch) => {
    const [held, address, purchases] = await Promise.all([
      findCartOrder(agreed.order.seller.username).catch(() => null),
      readBuyerAddress(userName).catch(() => null),
      dispatch(getUserPurchases(fetchNewPurchasesParams)),
    ])
    const placed =
      earlier && purchases?.items.find((one) => !earlier.includes(one.id) && isPurchaseOf(agreed, one))
    if (placed) return { state: 'placed', purchaseId: placed.id }
    if (held === null || !address || !purchases) return { state: 'unknown' }
    if (!held) return { state: 'gone' }
    return termsOf(held, address) === termsOf(agreed.order, agreed.address)
      ? { state: 'same', purchases: purchases.items.map(({ id }) => id) }
      : { state: 'changed', address }
  }

export const UNCONFIRMED =
  'Your order has not been confirmed yet. If you try again, it will not be placed twice.'
export const NOTHING_LEFT =
  'Your cart no longer has any items from this seller. Anything you have ordered is in your purchases.'

const obstacles = {
  changed: 'Your order was not placed because it has changed. Please check it and try again.',
  gone: NOTHING_LEFT,
  unsaved: 'Your order was not placed because your last change to it could not be saved.',
  corrected: 'Your order was not placed because you changed your cart or address in the meantime.',
  unknown: 'Your order was not placed. Please try again.',
}

type OrderEnd =
  | { state: 'placed'; purchaseId: Identifier }
  | { state: 'changed' | 'gone' | 'refused' | 'unclear' }
  | undefined

/**
 * Places the order that a buyer has agreed to, wherever they go meanwhile, and tells them when it can't be placed.
 * Resolves with undefined when the order was taken back before it was sent, and after a sign-out.
 */
export const placeOrder =
  (agreed: Omit<SentOrder, 'progress'>, userName: string): Thunk<Promise<OrderEnd>> =>
  async (dispatch, getState) => {
    const seller = agreed.order.seller.username
    const note = (sent?: SentOrder) => dispatch(noteSentOrder({ seller, sent }))
    const isOn = (order: SentOrder) => getState().sentOrders[seller] === order

    async function send(order: SentOrder): Promise<OrderEnd> {
      note(order)
      endLuciqFlow(LuciqFlow.CartToCheckOut)
      const { purchase, error } = (await dispatch(placeOrderPurchase(order.request))) ?? {}
      if (!isOn(order)) return undefined
      dispatch(clearOrderData())
      const { subtotal, shipping_methods } = order.order
      const shipping = shipping_methods?.[order.methodIndex]?.price
      void logEvent(AnalyticsGeneralEventKey.BEGIN_CHECKOUT, {
        price: subtotal?.formatted,
        currency: shipping?.curr_abbr,
        shipping: shipping?.formatted,
      })
      if (purchase?.id !== undefined) return { state: 'placed', purchaseId: purchase.id }

      // Also after a refusal: a browser sends a request again by itself when the connection breaks, and once the
      // first one has been carried out, the second is refused.
      const standing = await dispatch(checkOrder(order, userName))
      if (!isOn(order)) return undefined
      if (standing.state === 'placed') return standing
      if (!error || mayHaveWorked(error) || standing.state === 'unknown') return { state: 'unclear' }
      if (standing.state !== 'gone') {
        showFailure(error)
        return { state: 'refused' }
      }
      // The records are sold, or went with an earlier order that nobody could confirm.
      showErrorMessage(NOTHING_LEFT, failureMessage(error))
      return { state: 'gone' }
    }

    function giveUp(reason: keyof typeof obstacles): OrderEnd {
      const isKnown = reason === 'changed' || reason === 'gone'
      // An earlier attempt may have placed the order, although it can't be tried again just now.
      if (agreed.earlier && !isKnown) return { state: 'unclear' }
      showErrorMessage(obstacles[reason])
      return { state: isKnown ? reason : 'refused' }
    }

    const waiting: SentOrder = { ...agreed, progress: 'waiting' }
    note(waiting)
    const end = await placeInTurn(async (obstacle) => {
      if (!isOn(waiting)) return undefined
      const early = obstacle()
      if (early) return giveUp(early)

      const standing = await dispatch(checkOrder(waiting, userName))
      if (!isOn(waiting)) return undefined
      if (standing.state === 'placed') return standing
      if (standing.state === 'same') {
        const late = obstacle()
        const earlier = agreed.earlier ?? standing.purchases
        return late ? giveUp(late) : send({ ...agreed, earlier, progress: 'sent' })
      }
      if (standing.state === 'changed') dispatch(getBuyerAddressFetchSuccess(standing.address))
      return giveUp(standing.state)
    })
    if (end?.state === 'placed')
      agreed.order.cart_items?.forEach(({ item_id }) =>
        dispatch(getUpdatedDeleteItemList({ itemId: item_id })),
      )
    const sent = getState().sentOrders[seller]
    // Also the messages, since the service writes to the buyer about each order.
    if (end) tellChanged(['purchases', 'messages', 'market'], end.state === 'unclear')
    if (end) note(end.state === 'unclear' && sent ? { ...sent, progress: 'unclear' } : undefined)
    return end
  }

const copiesOf = ({ cart_items }: CartOrder) =>
  cart_items
    ?.map(({ item_id }) => String(item_id))
    .sort()
    .join()

/**
 * Call it before a checkout opens. An order with other copies than the unconfirmed one is a new order. Should the first
 * one still arrive, the service sells these copies with it, and the new order finds the cart empty.
 */
export const beginOrder =
  (order: CartOrder): Thunk<void> =>
  (dispatch, getState) => {
    const seller = order.seller.username
    const sent = getState().sentOrders[seller]
    if (sent?.progress === 'unclear' && copiesOf(sent.order) !== copiesOf(order))
      dispatch(noteSentOrder({ seller }))
  }

/** Takes back an order that has not been sent yet. If it has, this tells the buyer where to look for it. */
export const withdrawOrder =
  (seller: string): Thunk<void> =>
  (dispatch, getState) => {
    const order = getState().sentOrders[seller]
    if (!order) return
    if (order.earlier) showTooLate('your order may have been placed. Please check your purchases')
    else showInfoMessage('Your order was not placed.')
    if (order.progress === 'waiting')
      dispatch(noteSentOrder({ seller, sent: order.earlier && { ...order, progress: 'unclear' } }))
  }
