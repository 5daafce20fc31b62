import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useCallback, useRef, useState } from 'react'
import { useStore } from 'react-redux'
import { useCartItemCount } from '@/components/hooks/useCartItemCount'
import { useDeliberatePress } from '@/components/hooks/useDeliberatePress'
import { useOnReturn } from '@/components/hooks/useOnReturn'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { useLoaded } from '@/components/loading/useLoaded'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { onceUncovered } from '@/components/routing/layers'
import { goBack, openAfterStep } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { goneMessage } from '@/core/restClient'
import { translate } from '@/i18n/translate'
import { READING_TIME } from '@/platform/doubleTap'
import { getBuyerAddress } from '@/state/actions/account'
import { getSellerAddress } from '@/state/actions/cart'
import { findCartOrder } from '@/state/api/findCartOrder'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import { orderChangesEnded } from '@/state/orderChanges'
import type { AgreedOrder, CartOrder, Identifier } from '@/state/records'
import type { RootState } from '@/state/store'
import { NOTHING_LEFT, placeOrder, UNCONFIRMED, withdrawOrder } from './placeOrder'

const STILL_THERE = 'This order still includes something you wanted to remove. Please check it.'
const NEWS = 'Please check this order before you place it.'

/**
 * The state and the actions of the checkout of one seller's order. An order is
 *
 * - open: only then can it be changed;
 * - sent (`sentOrders`): from the press until it is known whether it was placed, also on a checkout that is opened
 *   meanwhile (but see `beginOrder`);
 * - placed: it is a purchase now, and its payment page replaces the checkout.
 */
export function useCheckout(item: CartOrder, onMissingAddress: () => void) {
  const dispatch = useAppDispatch()
  const store = useStore<RootState>()
  const navigation = useNavigation()
  const userName = useSignedInName()
  const refreshCount = useCartItemCount()
  const sellerUserName = item.seller.username
  const sent = useAppSelector((state) => state.sentOrders[sellerUserName])
  const isUnconfirmed = sent?.progress === 'unclear'
  const isPlacing = !!sent && !isUnconfirmed

  const address = useAppSelector((state) => state.buyerAddress.buyerAddressData)
  const addressLoad = useLoaded(userName ?? '', async () => {
    if (userName) await dispatch(getBuyerAddress({ userName }))
    return { hasFailed: Boolean(store.getState().buyerAddress.buyerAddressError) }
  })

  // With nothing left to order, the checkout closes: at once, or when the buyer comes back to it.
  const [closing, setClosing] = useState<{ message?: string }>()
  useFocusEffect(
    useCallback(() => {
      if (!closing) return
      if (closing.message) showErrorMessage(closing.message)
      goBack()
    }, [closing]),
  )

  // Shipping methods and taxes depend on where the parcel goes, so another address needs new prices.
  const destination = [address?.country, address?.state, address?.postal_code].join('|')
  const [changes, setChanges] = useState(0)
  const pricing = `${destination}|${changes}`
  const isAddressAwaited = !address && addressLoad.isLoading
  // The cart's prices are for the address that the service holds, also where the app does not know it yet.
  const [pricedInCart, setPricedInCart] = useState(item.isOutdated ? '' : undefined)
  if (pricedInCart === undefined && !isAddressAwaited) setPricedInCart(pricing)
  /** After a long absence the order from the cart is out of date, whatever address it was priced for. */
  const isCartOld = useRef(false)
  const offer = useLoaded(isAddressAwaited ? '' : pricing, async () => {
    if (isAddressAwaited) return {}
    await orderChangesEnded()
    const isFresh = pricing === pricedInCart && !isCartOld.current
    const order = isFresh ? item : await findCartOrder(sellerUserName)
    if (order) await dispatch(getSellerAddress({ sellerUserName }))
    const { sellerAddressData, sellerAddressError } = store.getState().sellerAddress
    // The cart from which the checkout was opened may be out of date.
    if (!order || goneMessage(sellerAddressError)) {
      // An order that is being placed empties the cart itself, and then opens its payment page.
      const progress = store.getState().sentOrders[sellerUserName]?.progress
      if (!progress || progress === 'unclear') setClosing({ message: NOTHING_LEFT })
      return undefined
    }
    // A record that the buyer has removed is back when the removal was refused.
    const left = item.cart_items?.length ?? 0
    if (item.isOutdated && (order.cart_items?.length ?? 0) > left) showErrorMessage(STILL_THERE)
    const isUsable = !sellerAddressError && sellerAddressData?.seller?.username === sellerUserName
    return { order, record: isUsable ? sellerAddressData : undefined }
  })
  const { order, record } = offer.data ?? {}
  const isLoading = addressLoad.isLoading || offer.isLoading

  useWhenChanged('longReturn', () => {
    if (sent) return false
    isCartOld.current = true
    return offer.reload()
  })

  const [wasLeft, setLeft] = useState(false)
  useOnReturn(() => setLeft(true))

  const [chosen, setChosen] = useState<number>()
  const methods = record?.shipping_methods ?? []
  // Another address may have other shipping methods.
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

  async function place() {
    // A second tap may come before the first one has re-rendered the screen.
    const earlier = store.getState().sentOrders[sellerUserName]
    if (!userName || (earlier ? earlier.progress !== 'unclear' : isLoading)) return
    const agreed = earlier ?? agree()
    const end = agreed && (await dispatch(placeOrder(agreed, userName)))
    if (!end) return
    refreshCount().catch(() => {})
    if (end.state === 'placed') openPayment(end.purchaseId)
    if (end.state === 'changed') setChanges((count) => count + 1)
    if (end.state === 'gone') setClosing({})
    if (end.state === 'unclear' && !navigation.isFocused()) showErrorMessage(UNCONFIRMED)
  }
  const placeSeen = useDeliberatePress(place, [order, record, address, methodIndex, !!sent])
  // An order that differs from the cart's must be read first, and a buyer who has just come back may still be tapping.
  const isNews = !!order && !sent && (order !== item || wasLeft)
  const placeYourOrderButtonClickHandler = useDeliberatePress(
    placeSeen,
    [order, address],
    isNews ? { time: READING_TIME, press: () => showErrorMessage(NEWS) } : undefined,
  )

  return {
    isLoading: isLoading || (isPlacing && !order),
    address,
    // An address that could not be loaded may well exist.
    isAddressUnknown: !address && Boolean(addressLoad.data?.hasFailed),
    retryAddress: () => void addressLoad.retry(),
    order,
    record,
    retry: () => void offer.retry(),
    methodIndex,
    chooseMethod: (index: number) => setChosen(methods[index]?.method_id),
    placeYourOrderButtonClickHandler,
    /** The order is being placed, and can't be changed. */
    isPlacing,
    /** It is not known yet whether the order was placed. */
    isUnconfirmed,
    withdraw: () => dispatch(withdrawOrder(sellerUserName)),
  }
}
