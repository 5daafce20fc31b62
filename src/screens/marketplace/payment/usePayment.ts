import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useOnAppReturn } from '@/components/hooks/useOnAppReturn'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { openCheckout, openScreen } from '@/components/routing/navigate'
import { onceUncovered } from '@/components/routing/openLayers'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { currentSession } from '@/core/sessionEnd'
import { links } from '@/platform/links'
import { useAppDispatch } from '@/state/hooks'
import type { MarketplacePurchase } from '@/state/records'
import {
  capturePayment,
  eventFields,
  isBeingCaptured,
  isPaid,
  isStartedPayment,
  readReturnLink,
  startPayment,
} from './payPal'
import { usePurchase } from './usePurchase'

const WAITING_FROM = 3000
const WAITING_UNTIL = 120_000
const CONFIRMATION_DELAY = 1000

export const UNCONFIRMED = 'Your payment could not be confirmed yet. Trying again will not charge you twice.'

type Stage = 'open' | 'approved' | 'unconfirmed' | 'paid'

/**
 * Pays one purchase through PayPal Commerce: create, approval outside the app, return link, capture, confirmation.
 *
 * @param returnedWith "success" or "failure", when a return link has opened the page
 * @param returnedToken that link's name for the payment
 */
export function usePayment(purchaseId: string, returnedWith?: string, returnedToken?: string) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const loaded = usePurchase(purchaseId)
  // The seller may take payments only on a web page, which leads back by no link.
  useOnAppReturn(loaded.reload)
  const away = useTimeAway()
  const [stage, setStage] = useState<Stage>(() => {
    const isApproved = returnedWith === 'success' && isStartedPayment(purchaseId)
    return isApproved || isBeingCaptured(purchaseId) ? 'approved' : 'open'
  })
  const lastLink = useRef<string>(undefined)
  const approved = useRef<string | null>(returnedToken)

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
    if (!answer.isApproved) return
    approved.current = answer.token
    setStage((now) => (now === 'paid' ? now : 'approved'))
  })
  useEffect(() => links.onLink((link) => onLink(link)), [])

  async function confirm(isNews: boolean) {
    const session = currentSession()
    await new Promise((resolve) => setTimeout(resolve, CONFIRMATION_DELAY))
    if (session !== currentSession()) return
    if (navigation.isFocused()) openScreen(ROUTES.PAYMENT_CONFIRMATION, { purchaseId })
    // A buyer who has left meanwhile must still learn that the money was taken.
    else if (isNews) onceUncovered(() => openCheckout(ROUTES.PAYMENT_CONFIRMATION, { purchaseId }))
  }

  const capture = useEffectEvent(async (): Promise<Stage> => {
    const purchase = loaded.data
    if (!purchase) return 'open'
    if (isPaid(purchase)) {
      void confirm(false)
      return 'paid'
    }
    const session = currentSession()
    const outcome = await dispatch(capturePayment(purchase, approved.current))
    if (session !== currentSession()) return 'open'
    if (outcome === 'unknown') {
      if (!navigation.isFocused()) showErrorMessage(UNCONFIRMED)
      return 'unconfirmed'
    }
    if (navigation.isFocused()) void loaded.reload()
    if (outcome === 'refused') return 'open'
    void confirm(true)
    return 'paid'
  })
  // However it was paid, a paid order is never presented as one that is still to be paid.
  const isFoundPaid = (stage === 'open' || stage === 'unconfirmed') && !!loaded.data && isPaid(loaded.data)
  const isDue = (stage === 'approved' && !!loaded.data) || isFoundPaid
  useEffect(() => {
    if (isDue) void capture().then(setStage)
  }, [isDue])

  return {
    // Once the money is taken, a failed reload must not read as a failed payment.
    loaded: { ...loaded, hasFailed: loaded.hasFailed && stage === 'open' },
    isWaiting: away.isAway || stage !== 'open',
    isUnconfirmed: stage === 'unconfirmed',
    /** The approval still stands, and the service takes no money twice. */
    captureAgain: () => setStage('approved'),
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
