import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { useStore } from 'react-redux'
import { useCartItemCount } from '@/components/hooks/useCartItemCount'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useLoaded } from '@/components/loading/useLoaded'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { openCheckout, openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { endLuciqFlow, LuciqFlow } from '@/core/luciqFlow'
import { getBuyerAddress } from '@/state/actions/account'
import { getSellerAddress } from '@/state/actions/cart'
import { findCartOrder } from '@/state/api/findCartOrder'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import type { CartOrder, Identifier } from '@/state/records'
import type { RootState } from '@/state/store'
import { checkOrder, placeOrder } from './placeOrder'

const obstacles = {
  changed: 'This order has changed. Please check it before you place it.',
  gone: 'Your cart holds nothing from this seller.',
  unknown: undefined,
}

/** What the checkout of one seller's order shows, and the placing of it. */
export function useCheckout(item: CartOrder, onMissingAddress: () => void) {
  const dispatch = useAppDispatch()
  const store = useStore<RootState>()
  const navigation = useNavigation()
  const userName = useSignedInName()
  const refreshCount = useCartItemCount()
  const sellerUserName = item.seller.username

  const address = useAppSelector((state) => state.buyerAddress.buyerAddressData)
  const addressLoad = useLoaded(userName ?? '', async () => {
    if (userName) await dispatch(getBuyerAddress({ userName }))
    return { hasFailed: Boolean(store.getState().buyerAddress.buyerAddressError) }
  })

  // Shipping methods and taxes depend on where the parcel goes, so another address needs new prices.
  const destination = [address?.country, address?.state, address?.postal_code].join('|')
  const [changes, setChanges] = useState(0)
  const pricing = `${destination}|${changes}`
  const [pricedInCart] = useState(pricing)
  const offer = useLoaded(pricing, async () => {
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

  const [choice, setChoice] = useState({ pricing, index: 0 })
  const methodIndex = choice.pricing === pricing ? choice.index : 0

  function openPayment(purchaseId: Identifier) {
    if (navigation.isFocused()) openScreen(ROUTES.PAY_NOW, { purchaseId, fromCheckout: true })
    // A buyer who has left meanwhile must still learn that the order stands.
    else openCheckout(ROUTES.PAY_NOW, { purchaseId })
  }

  const [placeYourOrderButtonClickHandler, isPlacing] = useOneAtATime(async () => {
    if (isLoading) return
    const seller_uid = record?.seller.uid
    const shipping_method = record?.shipping_methods?.[methodIndex]?.method_id
    const payment_method = record?.payment_methods?.[0]
    if (!order || !seller_uid || !shipping_method || !payment_method) {
      showErrorMessage()
      return offer.retry()
    }
    if (!address?.name) return onMissingAddress()

    const standing = await dispatch(checkOrder(order))
    if (!navigation.isFocused()) return
    if (standing.state === 'placed') return openPayment(standing.purchaseId)
    if (standing.state === 'changed') setChanges(changes + 1)
    if (standing.state !== 'same') return showErrorMessage(obstacles[standing.state])

    endLuciqFlow(LuciqFlow.CartToCheckOut)
    const purchaseId = await dispatch(placeOrder(order, { seller_uid, shipping_method, payment_method }))
    refreshCount().catch(() => {})
    const shipping = order.shipping_methods?.[methodIndex]?.price
    void logEvent(AnalyticsGeneralEventKey.BEGIN_CHECKOUT, {
      price: order.subtotal?.formatted,
      currency: shipping?.curr_abbr,
      shipping: shipping?.formatted,
    })
    if (purchaseId !== undefined) openPayment(purchaseId)
  })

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
    chooseMethod(index: number) {
      if (!isPlacing) setChoice({ pricing, index })
    },
    placeYourOrderButtonClickHandler,
    isPlacing,
  }
}
