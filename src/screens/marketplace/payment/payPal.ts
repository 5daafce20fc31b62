import { z } from 'zod'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { openPaymentPage } from '@/components/routing/LinkHelper'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { mayHaveWorked } from '@/core/restClient'
import { sessionMap } from '@/core/sessionMap'
import { getItem, setItem } from '@/core/storage'
import { links } from '@/platform/links'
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

/** Stored, since the system may close the app while the buyer is at PayPal. Several purchases can wait there. */
const STARTED_KEY = 'startedPaymentPurchaseId'
const MOST_STARTED = 50

/** An earlier version kept less. Such a payment counts as not started, so that its total is approved anew. */
const startedSchema = z
  .array(z.object({ purchaseId: z.string(), amount: z.number(), page: z.string() }))
  .catch([])

const startedPayments = () => startedSchema.parse(getItem(STARTED_KEY))

/**
 * A payment with the total that its page asked to approve. After the seller has changed the total there can be several
 * of one purchase: PayPal's link tells by its token, which is in the page's address, too, which of them was approved.
 */
function findStarted(purchaseId: Identifier, token?: string | null) {
  const started = startedPayments().filter((one) => one.purchaseId === String(purchaseId))
  return started.find(({ page }) => token && page.includes(token)) ?? started[0]
}

/** Anybody can write a return link. Only one for a payment that this app started counts. */
export const isStartedPayment = (purchaseId: Identifier | null | undefined) =>
  !!purchaseId && !!findStarted(purchaseId)

function keepFirst(started: z.output<typeof startedSchema>[number]) {
  const others = startedPayments().filter(({ page }) => page !== started.page)
  return setItem(STARTED_KEY, [started, ...others].slice(0, MOST_STARTED))
}

const returnLink = (outcome: 'success' | 'failure', purchaseId: Identifier) =>
  returnAddress(`dozavovive://paypal/${outcome}?purchaseId=${encodeURIComponent(purchaseId)}`)

/** What a link of PayPal says; nothing for any other link. */
export function readReturnLink(link: string) {
  try {
    const { protocol, host, pathname, searchParams } = new URL(link)
    const outcome = /^dozavovive:paypal\/(success|failure)$/.exec(protocol + host + pathname)?.[1]
    if (!outcome) return null
    const [purchaseId, token] = [searchParams.get('purchaseId'), searchParams.get('token')]
    return { isApproved: outcome === 'success', purchaseId, token }
  } catch {
    return null
  }
}

/** Creates a payment and opens the page on which the buyer approves it. Tells whether it came that far. */
export const startPayment =
  ({ id, total }: MarketplacePurchase, isStillWanted = () => true): Thunk<Promise<boolean>> =>
  async (dispatch) => {
    // The seller may still have to set it.
    if (total?.value === undefined) {
      showErrorMessage()
      return false
    }
    const amount = Number(total.value)
    const page = links.prepareWindow()
    if (page.isBlocked()) {
      showErrorMessage('The PayPal window did not open. Please allow pop-ups for this page.')
      return false
    }
    const address = await dispatch(
      payPalCommerceCreate({
        id,
        total_amnt: amount,
        return_url: returnLink('success', id),
        cancel_url: returnLink('failure', id),
      }),
    )
    dispatch(payPalCommerceClear())
    if (address && isStillWanted()) {
      await keepFirst({ purchaseId: String(id), amount, page: address })
      if (await openPaymentPage(address, { isLogged: true, within: page })) return true
    }
    if (address === '' && isStillWanted()) showErrorMessage()
    page.close()
    return false
  }

/** "Payment Received", "Shipped" and "In Progress". */
export const isPaid = ({ status_id }: MarketplacePurchase) => [5, 6, 15].includes(Number(status_id))

/** Cancelled, merged with another order or refunded: there is nothing left to pay. */
export const isOver = ({ status }: MarketplacePurchase) => /^(cancelled|merged|refund)/i.test(status ?? '')

/** What both payment events say about the purchase. */
export const eventFields = ({ items, price, shipping }: MarketplacePurchase) => ({
  count: items?.length,
  price: price?.value,
  currency: price?.curr_abbr,
  shipping: shipping?.converted?.formatted,
})

type Capture = 'captured' | 'refused' | 'unknown'

/** The captures on their way, by purchase. A payment page can be left and opened anew meanwhile. */
const captures = sessionMap<string, Promise<Capture>>()

export const isBeingCaptured = (purchaseId: string) => captures.has(purchaseId)

/** Takes the approved amount. Where the reply leaves it open, the purchase's status decides. */
const capture =
  (purchase: MarketplacePurchase, token?: string | null): Thunk<Promise<Capture>> =>
  async (dispatch) => {
    const { id } = purchase
    const started = findStarted(id, token)
    if (!started) return 'refused'
    // A repeat may come without the link.
    await keepFirst(started)
    const reply = await dispatch(paypalCommerceCapture({ id, amount: started.amount }))
    dispatch(payPalCommerceCaptureClear())
    // The session has ended.
    if (!reply) return 'unknown'
    if (reply.error && !mayHaveWorked(reply.error)) return 'refused'

    const isTaken = reply.isTaken || (await dispatch(loadPurchase(String(id))).then(isPaid, () => false))
    // The request may never have arrived, or the payment may still be at work.
    if (!isTaken) return 'unknown'
    void logEvent(AnalyticsGeneralEventKey.BEGIN_PAYMENT, eventFields(purchase))
    return 'captured'
  }

/** Captures a purchase; one that is being captured already is not sent again. */
export const capturePayment =
  (purchase: MarketplacePurchase, token?: string | null): Thunk<Promise<Capture>> =>
  (dispatch) => {
    const id = String(purchase.id)
    const running = captures.get(id) ?? dispatch(capture(purchase, token)).finally(() => captures.delete(id))
    captures.set(id, running)
    return running
  }
