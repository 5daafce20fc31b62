import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { links } from '@/platform/links'
import { useAppDispatch } from '@/state/hooks'
import type { MarketplacePurchase } from '@/state/records'
import { capturePayment, isStartedPayment, readReturnLink, startPayment } from './payPal'
import { loadPurchase, usePurchase } from './usePurchase'

const WAITING_FROM = 3000
const WAITING_UNTIL = 120_000
const CONFIRMATION_DELAY = 1000

/** "Payment Received", "Shipped" and "In Progress". */
const isPaid = ({ status_id = 0 }: MarketplacePurchase) => [5, 6, 15].includes(status_id)

const eventFields = ({ items, price, shipping }: MarketplacePurchase) => ({
  count: items?.length,
  price: price?.value,
  currency: price?.curr_abbr,
  shipping: shipping?.converted?.formatted,
})

/**
 * Pays one purchase through PayPal Commerce: create, approval outside the app, return link, capture, confirmation.
 *
 * @param opensApproved the page was opened by the link that says that the buyer has approved
 */
export function usePayment(purchaseId: string, opensApproved: boolean) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const loaded = usePurchase(purchaseId)
  const away = useTimeAway()
  const [stage, setStage] = useState<'open' | 'approved' | 'paid'>(() =>
    opensApproved && isStartedPayment(purchaseId) ? 'approved' : 'open',
  )
  const lastLink = useRef<string>(undefined)

  const [payWithPayPalCommerce, isCreating] = useOneAtATime(async (purchase: MarketplacePurchase) => {
    away.start()
    void logEvent(AnalyticsGeneralEventKey.PURCHASE, {
      transaction_id: purchase.id,
      ...eventFields(purchase),
    })
    // A second approval may come back by the very same link.
    lastLink.current = undefined
    if (await dispatch(startPayment(purchase, () => navigation.isFocused()))) return
    away.stop()
    // The seller may have changed the total, which the service then refuses until the page knows it.
    if (navigation.isFocused()) void loaded.reload()
  })

  const onLink = useEffectEvent((link: string) => {
    const answer = readReturnLink(link)
    if (answer?.purchaseId !== purchaseId || !isStartedPayment(purchaseId) || link === lastLink.current)
      return
    lastLink.current = link
    away.stop()
    if (answer.isApproved) setStage((now) => (now === 'open' ? 'approved' : now))
  })
  useEffect(() => links.onLink((link) => onLink(link)), [])

  const capture = useEffectEvent(async () => {
    const purchase = loaded.data
    if (!purchase) return false
    if (isPaid(purchase)) return true
    const outcome = await dispatch(capturePayment(purchase))
    const isTaken =
      outcome === 'unknown'
        ? await dispatch(loadPurchase(purchaseId)).then(isPaid, () => false)
        : outcome === 'captured'
    if (isTaken) void logEvent(AnalyticsGeneralEventKey.BEGIN_PAYMENT, eventFields(purchase))
    else if (outcome === 'unknown') showErrorMessage()
    if (navigation.isFocused()) void loaded.reload()
    return isTaken
  })
  const canCapture = stage === 'approved' && loaded.data !== undefined
  useEffect(() => {
    if (canCapture) void capture().then((isTaken) => setStage(isTaken ? 'paid' : 'open'))
  }, [canCapture])

  useEffect(() => {
    if (stage !== 'paid') return
    const timer = setTimeout(
      () => openScreen(ROUTES.PAYMENT_CONFIRMATION, { purchaseId }),
      CONFIRMATION_DELAY,
    )
    return () => clearTimeout(timer)
  }, [stage, purchaseId])

  return {
    // Once the money is taken, a failed reload must not read as a failed payment.
    loaded: { ...loaded, hasFailed: loaded.hasFailed && stage === 'open' },
    isWaiting: away.isAway || stage !== 'open',
    isCreating,
    payWithPayPalCommerce,
  }
}

/** The time after a tap in which the buyer is taken to be at PayPal. */
function useTimeAway() {
  const [isAway, setAway] = useState(false)
  const timers = useRef<ReturnType<typeof setTimeout>[]>([])
  useEffect(() => () => timers.current.forEach(clearTimeout), [])

  const stop = () => {
    timers.current.forEach(clearTimeout)
    setAway(false)
  }
  const start = () => {
    stop()
    timers.current = [setTimeout(() => setAway(true), WAITING_FROM), setTimeout(stop, WAITING_UNTIL)]
  }
  return { isAway, start, stop }
}
