import { mayHaveWorked } from '@/core/restClient'
import { currentSession } from '@/core/sessionEnd'
import { readBuyerAddress } from '@/state/actions/account'
import { clearOrderData, noteSentOrder, placeOrderPurchase } from '@/state/actions/cart'
import { fetchNewPurchasesParams, getUserPurchases } from '@/state/actions/purchases'
import { findCartOrder } from '@/state/api/findCartOrder'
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
    // A seller may still have to set it.
    Number(shipping?.value ?? shippingPrice) === Number(shippingPrice)
  )
}

type Standing =
  | { state: 'same'; purchases: readonly Identifier[] }
  | { state: 'changed' | 'gone' | 'unknown' }
  | { state: 'placed'; purchaseId: Identifier }

/**
 * What has become of the order that the buyer sees. The service sells whatever the cart holds from the seller, at the
 * prices of that moment, and takes no total to compare with.
 *
 * @param earlier for an order that was sent: the purchases that stood before, so that none of them is taken for it
 */
export const checkOrder =
  (agreed: AgreedOrder, userName: string, earlier?: readonly Identifier[]): Thunk<Promise<Standing>> =>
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
      : { state: 'changed' }
  }

/**
 * Sends the order and gives the id of its purchase, also when the reply is lost. A refusal is told here. Where nobody
 * can tell yet whether the order stands, it stays among the sent ones.
 */
export const placeOrder =
  (agreed: Omit<SentOrder, 'isUnclear'>, userName: string): Thunk<Promise<Identifier | undefined>> =>
  async (dispatch) => {
    const session = currentSession()
    const seller = agreed.order.seller.username
    dispatch(noteSentOrder({ seller, sent: { ...agreed, isUnclear: false } }))

    const { purchase, error } = (await dispatch(placeOrderPurchase(agreed.request))) ?? {}
    if (session !== currentSession()) return undefined
    dispatch(clearOrderData())
    let purchaseId = purchase?.id
    let isUnclear = false
    if (purchaseId === undefined) {
      // Also after a refusal: a browser sends a request again by itself when the connection breaks, and once the
      // first one has been carried out, the second is refused.
      const standing = await dispatch(checkOrder(agreed, userName, agreed.earlier))
      if (session !== currentSession()) return undefined
      if (standing.state === 'placed') purchaseId = standing.purchaseId
      else isUnclear = !error || mayHaveWorked(error) || standing.state === 'unknown'
    }
    if (purchaseId === undefined && !isUnclear) showFailure(error)
    dispatch(noteSentOrder({ seller, sent: isUnclear ? { ...agreed, isUnclear } : undefined }))
    return purchaseId
  }
