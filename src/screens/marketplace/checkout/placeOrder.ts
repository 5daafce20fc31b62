import { showErrorMessage } from '@/components/notices/flashMessages'
import { mayHaveWorked } from '@/core/restClient'
import { currentSession } from '@/core/sessionEnd'
import { clearOrderData, placeOrderPurchase } from '@/state/actions/cart'
import { fetchNewPurchasesParams, getUserPurchases } from '@/state/actions/purchases'
import { findCartOrder } from '@/state/api/findCartOrder'
import type { CartOrder, Identifier } from '@/state/records'
import { showFailure, type Thunk } from '@/state/request'

/** From "New Order" to "Payment Pending". */
const UNPAID = [1, 2, 3, 4]

/** All that decides what an order costs. */
const termsOf = ({ cart_items, shipping_methods }: CartOrder) =>
  JSON.stringify([
    cart_items?.map(({ item_id, price }) => [item_id, price?.value]),
    shipping_methods?.map(({ price, tax }) => [price?.value, tax?.map((one) => one.price?.value)]),
  ])

const inOrder = (releaseIds: (number | undefined)[] = []) =>
  releaseIds
    .map(Number)
    .sort((a, b) => a - b)
    .join()

type Standing =
  { state: 'same' | 'changed' | 'gone' | 'unknown' } | { state: 'placed'; purchaseId: Identifier }

/**
 * What has become of the order that the buyer sees. The service sells whatever the cart holds from the seller, at the
 * prices of that moment, and takes no total to compare with.
 */
export const checkOrder =
  (shown: CartOrder): Thunk<Promise<Standing>> =>
  async (dispatch) => {
    const { username } = shown.seller
    const held = await findCartOrder(username).catch(() => null)
    if (held === null) return { state: 'unknown' }
    if (held) return { state: termsOf(held) === termsOf(shown) ? 'same' : 'changed' }

    const purchases = await dispatch(getUserPurchases(fetchNewPurchasesParams))
    if (!purchases) return { state: 'unknown' }
    const releases = inOrder(shown.cart_items?.map(({ release }) => release?.id))
    const purchase = purchases.items?.find(
      ({ seller, status_id, items }) =>
        seller?.username === username &&
        UNPAID.includes(Number(status_id)) &&
        inOrder(items?.map(({ release_id }) => release_id)) === releases,
    )
    return purchase ? { state: 'placed', purchaseId: purchase.id } : { state: 'gone' }
  }

/** Sends the order and gives the id of its purchase, also when the reply is lost. Failures are told here. */
export const placeOrder =
  (
    shown: CartOrder,
    body: Parameters<typeof placeOrderPurchase>[0],
  ): Thunk<Promise<Identifier | undefined>> =>
  async (dispatch, getState) => {
    const session = currentSession()
    const { error } = (await dispatch(placeOrderPurchase(body))) ?? {}
    const purchaseId = getState().placeYourOrder.placeOrderSuccess?.id
    dispatch(clearOrderData())
    if (!error || !mayHaveWorked(error)) return purchaseId

    const standing = await dispatch(checkOrder(shown))
    if (session !== currentSession()) return undefined
    if (standing.state === 'placed') return standing.purchaseId
    if (standing.state === 'unknown')
      showErrorMessage('Your order could not be confirmed. Trying again will not place it twice.')
    else showFailure(error)
    return undefined
  }
