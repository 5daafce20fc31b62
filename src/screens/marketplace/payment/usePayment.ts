import { useNavigation } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { useAppDispatch } from '@/state/hooks'
import type { MarketplacePurchase } from '@/state/records'
import { eventFields, startPayment, usePaymentStage } from './payPal'
import { usePurchase } from './usePurchase'

const WAITING_FROM = 3000
const WAITING_UNTIL = 120_000

/** The order that is to be paid, and the way to PayPal. `payPal.ts` handles what happens after that. */
export function usePayment(purchaseId: string) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const loaded = usePurchase(purchaseId)
  // The seller may take payments only on a web page, which has no link back to the app.
  useWhenChanged('return', loaded.reload)
  const away = useTimeAway()
  const isDeclined = usePaymentStage(purchaseId) === 'declined'

  const [payWithPayPalCommerce, isCreating] = useOneAtATime(async (purchase: MarketplacePurchase) => {
    away.start()
    void logEvent(AnalyticsGeneralEventKey.PURCHASE, {
      transaction_id: purchase.id,
      ...eventFields(purchase),
    })
    if (await dispatch(startPayment(purchase, () => navigation.isFocused()))) return
    away.stop()
    // The seller may have changed the total, which the service then refuses until the page knows it.
    if (navigation.isFocused()) void loaded.reload()
  })

  return { loaded, isWaiting: away.isAway && !isDeclined, isCreating, payWithPayPalCommerce }
}

/** The time after a tap in which the buyer is assumed to be at PayPal. */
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
