import { goBack } from '@/components/routing/navigate'
import { payPalCommerceCaptureClear, payPalCommerceClear } from '@/state/actions/payment'
import { useAppDispatch } from '@/state/hooks'

/** The header's "Cancel", on the checkout and on the payment page. */
export function useCancelPayment() {
  const dispatch = useAppDispatch()
  return () => {
    dispatch(payPalCommerceCaptureClear())
    dispatch(payPalCommerceClear())
    goBack()
  }
}
