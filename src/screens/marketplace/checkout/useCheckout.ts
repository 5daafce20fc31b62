import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { useStore } from 'react-redux'
import { useCartItemCount } from '@/components/hooks/useCartItemCount'
import { useFinalPress } from '@/components/hooks/useFinalPress'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useLoaded } from '@/components/loading/useLoaded'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { openAfterStep } from '@/components/routing/navigate'
import { onceUncovered } from '@/components/routing/openLayers'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { endLuciqFlow, LuciqFlow } from '@/core/luciqFlow'
import { currentSession } from '@/core/sessionEnd'
import { translate } from '@/i18n/translate'
import { READING_TIME } from '@/platform/doubleTap'
import { getBuyerAddress } from '@/state/actions/account'
import { getSellerAddress, noteSentOrder } from '@/state/actions/cart'
import { findCartOrder } from '@/state/api/findCartOrder'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import { orderChangesEnded, placeInTurn } from '@/state/orderChanges'
import type { AgreedOrder, CartOrder, Identifier } from '@/state/records'
import type { RootState } from '@/state/store'
import { checkOrder, placeOrder } from './placeOrder'

export const UNCONFIRMED = 'Your order could not be confirmed yet. Trying again will not place it twice.'

const obstacles = {
  changed: 'This order has changed. Please check it before you place it.',
  gone: 'Your cart holds nothing from this seller any more. What you have ordered is among your purchases.',
  unsaved: 'Your order was not placed, since your last change to it could not be saved.',
  unknown: undefined,
}

/**
 * What the checkout of one seller's order shows, and the placing of it. An order is
 *
 * - open, and only then can it be changed;
 * - sent (`sentOrders`), from its request until it is known whether it stands, also on a checkout opened meanwhile;
 * - placed: a purchase, with which the payment page takes the place of the checkout.
 */
export function useCheckout(item: CartOrder, onMissingAddress: () => void) {
  const dispatch = useAppDispatch()
  const store = useStore<RootState>()
  const navigation = useNavigation()
  const userName = useSignedInName()
  const refreshCount = useCartItemCount()
  const sellerUserName = item.seller.username
  const sent = useAppSelector((state) => state.sentOrders[sellerUserName])

  const address = useAppSelector((state) => state.buyerAddress.buyerAddressData)
  const addressLoad = useLoaded(userName ?? '', async () => {
    if (userName) await dispatch(getBuyerAddress({ userName }))
    return { hasFailed: Boolean(store.getState().buyerAddress.buyerAddressError) }
  })

  // Shipping methods and taxes depend on where the parcel goes, so another address needs new prices.
  const destination = [address?.country, address?.state, address?.postal_code].join('|')
  const [changes, setChanges] = useState(0)
  /** The buyer was told of a change, and has not agreed to it yet. */
  const [isNews, setNews] = useState(false)
  const pricing = `${destination}|${changes}`
  const [pricedInCart] = useState(item.isOutdated ? '' : pricing)
  const isAddressAwaited = !address && addressLoad.isLoading
  const offer = useLoaded(isAddressAwaited ? '' : pricing, async () => {
    if (isAddressAwaited) return {}
    await orderChangesEnded()
    const [order] = await Promise.all([
      pricing === pricedInCart ? item : findCartOrder(sellerUserName),
      dispatch(getSellerAddress({ sellerUserName })),
    ])
    const { sellerAddressData, sellerAddressError } = store.getState().sellerAddress
    const isUsable = !sellerAddressError && sellerAddressData?.seller?.username === sellerUserName
    return { order, record: isUsable ? sellerAddressData : undefined }
  })
  const { order, record } = offer.data ?? {}
  const isLoading = addressLoad.isLoading || offer.isLoading

  const [chosen, setChosen] = useState<number>()
  const methods = record?.shipping_methods ?? []
  // The seller may send other ways to another address.
  const methodIndex = Math.max(
    0,
    methods.findIndex(({ method_id }) => method_id === chosen),
  )

  function openPayment(purchaseId: Identifier) {
    const checkout = { name: ROUTES.SHOP_CHECKOUT, params: { item } }
    onceUncovered(() => openAfterStep(checkout, ROUTES.PAY_NOW, { purchaseId, fromCheckout: true }))
  }

  /** What the buyer agrees to by placing the order; nothing while that is incomplete. */
  function agree(): AgreedOrder | undefined {
    const seller_uid = record?.seller.uid
    const payment_method = record?.payment_methods?.[0]
    const shipping_method = methods[methodIndex]?.method_id
    if (!order || !seller_uid || !payment_method) {
      showErrorMessage()
      void offer.retry()
    } else if (!address?.name) onMissingAddress()
    else if (!shipping_method) showErrorMessage(translate('ItemDoesNotShipToUsersLocation'))
    else return { order, address, methodIndex, request: { seller_uid, shipping_method, payment_method } }
    return undefined
  }

  async function place(agreed: AgreedOrder, userName: string) {
    const session = currentSession()
    const standing = await dispatch(checkOrder(agreed, userName, sent?.earlier))
    if (session !== currentSession()) return
    const settle = () => dispatch(noteSentOrder({ seller: sellerUserName }))
    if (standing.state === 'placed') {
      settle()
      return openPayment(standing.purchaseId)
    }
    if (!navigation.isFocused()) return
    if (standing.state === 'changed') {
      await dispatch(getBuyerAddress({ userName }))
      setChanges(changes + 1)
      setNews(true)
    }
    if (standing.state === 'unknown' && sent) return
    if (standing.state !== 'same') {
      settle()
      return showErrorMessage(obstacles[standing.state])
    }

    endLuciqFlow(LuciqFlow.CartToCheckOut)
    const earlier = sent?.earlier ?? standing.purchases
    const purchaseId = await dispatch(placeOrder({ ...agreed, earlier }, userName))
    if (session !== currentSession()) return
    refreshCount().catch(() => {})
    const shipping = agreed.order.shipping_methods?.[agreed.methodIndex]?.price
    void logEvent(AnalyticsGeneralEventKey.BEGIN_CHECKOUT, {
      price: agreed.order.subtotal?.formatted,
      currency: shipping?.curr_abbr,
      shipping: shipping?.formatted,
    })
    if (purchaseId !== undefined) openPayment(purchaseId)
    else if (store.getState().sentOrders[sellerUserName] && !navigation.isFocused())
      showErrorMessage(UNCONFIRMED)
  }

  const [placeOnce, isAtWork] = useOneAtATime(async () => {
    const isUnderWay = sent && !sent.isUnclear
    if (!userName || isUnderWay || (isLoading && !sent)) return
    const agreed = sent ?? agree()
    const session = currentSession()
    if (!agreed) return
    setNews(false)
    await placeInTurn(async (isAsWanted) => {
      if (session !== currentSession()) return
      if (isAsWanted) await place(agreed, userName)
      else showErrorMessage(obstacles.unsaved)
    })
  })
  const placeYourOrderButtonClickHandler = useFinalPress(
    placeOnce,
    [order, record, address, methodIndex, !!sent],
    isNews ? { time: READING_TIME, press: () => showErrorMessage(obstacles.changed) } : undefined,
  )
  const isPlacing = isAtWork || (!!sent && !sent.isUnclear)

  return {
    isLoading,
    address,
    // An address that could not be loaded may well be there.
    isAddressUnknown: !address && Boolean(addressLoad.data?.hasFailed),
    retryAddress: () => void addressLoad.retry(),
    order,
    record,
    retry: () => void offer.retry(),
    methodIndex,
    chooseMethod: (index: number) => setChosen(methods[index]?.method_id),
    placeYourOrderButtonClickHandler,
    /** The order is on its way, and can't be changed. */
    isPlacing,
    /** Nobody can tell yet whether the order stands. */
    isUnconfirmed: !!sent && !isPlacing,
  }
}
