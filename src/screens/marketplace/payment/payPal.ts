import { showErrorMessage } from '@/components/notices/flashMessages'
import { openPaymentPage } from '@/components/routing/LinkHelper'
import { mayHaveWorked } from '@/core/restClient'
import { getItem, setItem } from '@/core/storage'
import { returnAddress } from '@/platform/returnAddress'
import {
  payPalCommerceCaptureClear,
  payPalCommerceClear,
  payPalCommerceCreate,
  paypalCommerceCapture,
} from '@/state/actions/payment'
import type { Identifier, MarketplacePurchase } from '@/state/records'
import type { Thunk } from '@/state/request'
import { loadPurchase } from './usePurchase'

/** Stored, since the system may close the app while the buyer is at PayPal. */
const STARTED_KEY = 'startedPaymentPurchaseId'

/** Anybody can write a return link. Only one for the payment that this app started counts. */
export const isStartedPayment = (purchaseId: Identifier | null | undefined) =>
  !!purchaseId && getItem(STARTED_KEY) === String(purchaseId)

const returnLink = (outcome: 'success' | 'failure', purchaseId: Identifier) =>
  returnAddress(`dozavovive://paypal/${outcome}?purchaseId=${encodeURIComponent(purchaseId)}`)

/** What a link of PayPal says; nothing for any other link. */
export function readReturnLink(link: string) {
  try {
    const { protocol, host, pathname, searchParams } = new URL(link)
    const outcome = /^dozavovive:paypal\/(success|failure)$/.exec(protocol + host + pathname)?.[1]
    return outcome ? { isApproved: outcome === 'success', purchaseId: searchParams.get('purchaseId') } : null
  } catch {
    return null
  }
}

/** Creates a payment and opens the page on which the buyer approves it. Tells whether it came that far. */
export const startPayment =
  ({ id, total }: MarketplacePurchase, isStillWanted = () => true): Thunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    // The seller may still have to set it.
    if (total?.value === undefined) {
      showErrorMessage()
      return false
    }
    await dispatch(
      payPalCommerceCreate({
        id,
        total_amnt: Number(total.value),
        return_url: returnLink('success', id),
        cancel_url: returnLink('failure', id),
      }),
    )
    const { payPalCommerceURL, payPalCommerceCreateSuccess } = getState().payPalCommerce
    dispatch(payPalCommerceClear())
    if (!payPalCommerceCreateSuccess || !isStillWanted()) return false
    if (!payPalCommerceURL) {
      showErrorMessage()
      return false
    }
    await setItem(STARTED_KEY, String(id))
    return openPaymentPage(payPalCommerceURL, { isLogged: true })
  }

/** "Payment Received", "Shipped" and "In Progress". */
export const isPaid = ({ status_id }: MarketplacePurchase) => [5, 6, 15].includes(Number(status_id))

/** Takes the approved amount. A refusal is told here; where the outcome is in doubt, the purchase's status decides. */
export const capturePayment =
  ({ id, total }: MarketplacePurchase): Thunk<Promise<'captured' | 'refused' | 'unknown'>> =>
  async (dispatch) => {
    const outcome = await dispatch(paypalCommerceCapture({ id, amount: Number(total?.value) }))
    dispatch(payPalCommerceCaptureClear())
    if (outcome?.isTaken) return 'captured'
    if (!outcome || !mayHaveWorked(outcome.error)) return 'refused'

    const purchase = await dispatch(loadPurchase(String(id))).catch(() => undefined)
    // The request may never have arrived, or may still be at work.
    return purchase && isPaid(purchase) ? 'captured' : 'unknown'
  }
