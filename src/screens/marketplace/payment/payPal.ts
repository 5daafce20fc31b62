import { showErrorMessage } from '@/components/notices/flashMessages'
import { onceUncovered } from '@/components/routing/layers'
import { openPaymentPage } from '@/components/routing/LinkHelper'
import { navigationRef, openCheckout } from '@/components/routing/navigate'
import { showsSameThing } from '@/components/routing/routeParams'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { openAuthPromotionModal } from '@/core/authPromotion'
import { logEvent } from '@/core/logEvent'
import { sessionRestored } from '@/core/restoreSession'
import { currentSession } from '@/core/sessionEnd'
import { sessionMap } from '@/core/sessionMap'
import { isSignedIn, sessionUser } from '@/core/sessionUser'
import { storedList, useStoredList } from '@/core/storedList'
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

type Payment = {
  purchaseId: string
  /** The total that the buyer is asked to approve, and the only one that is captured. */
  amount: number
  /** PayPal's page for it. After the seller has changed the total there can be several of one purchase. */
  page: string
  /**
   * - opened: the buyer is at PayPal;
   * - approved: it is being captured, or will be as soon as that is possible;
   * - unconfirmed: it is not known yet whether it was captured;
   * - declined, by the buyer or by the service;
   * - paid.
   */
  stage: 'opened' | 'approved' | 'unconfirmed' | 'declined' | 'paid'
  event: ReturnType<typeof eventFields>
}

/**
 * The payments that this app has started, the last changed one first. They are stored, since the system may close the
 * app while the buyer is at PayPal, and deleted with their user's other data, so that nobody else can capture them.
 */
const payments = storedList<Payment>('payments')
const MAX_PAYMENTS = 50

function keep(payment: Payment) {
  const others = payments.read().filter(({ page }) => page !== payment.page)
  payments.write([payment, ...others].slice(0, MAX_PAYMENTS))
}

/** How far the payment of a purchase has come. */
export const usePaymentStage = (purchaseId: string) =>
  useStoredList(payments).find((payment) => payment.purchaseId === purchaseId)?.stage

const returnLink = (outcome: 'success' | 'failure', purchaseId: Identifier) =>
  returnAddress(`dozavovive://paypal/${outcome}?purchaseId=${encodeURIComponent(purchaseId)}`)

/** What a link of PayPal says; nothing for any other link. */
function readReturnLink(link: string) {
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

/** Creates a payment and opens the page on which the buyer approves it. Resolves to whether that page was opened. */
export const startPayment =
  (purchase: MarketplacePurchase, isStillWanted = () => true): Thunk<Promise<boolean>> =>
  async (dispatch) => {
    const { id, total } = purchase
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
      keep({ purchaseId: String(id), amount, page: address, stage: 'opened', event: eventFields(purchase) })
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

export const UNCONFIRMED =
  'Your payment has not been confirmed yet. If you try again, you will not be charged twice.'
const UNKNOWN =
  "This payment can't be completed here. Check your purchases to see what you still have to pay."
const THANKS_DELAY = 1000

export const openPaymentConfirmation = (purchaseId: string) =>
  onceUncovered(() => openCheckout(ROUTES.PAYMENT_CONFIRMATION, { purchaseId }))

function isPageInFront(purchaseId: string) {
  const front = navigationRef.getCurrentRoute()
  return front?.name === ROUTES.PAY_NOW && showsSameThing(front.name, front.params, { purchaseId })
}

/**
 * For each payment that is being captured, keyed by page: whether another capture was requested meanwhile, for instance
 * because the connection is back. If the running one gets no clear reply, it is then tried again.
 */
const requestedAgain = sessionMap<string, boolean>()

/** Captures the approved amount. When the reply is unclear, the purchase's status decides. */
const capture =
  (payment: Payment): Thunk<Promise<void>> =>
  async (dispatch) => {
    const { purchaseId, amount, page, event } = payment
    const session = currentSession()
    keep({ ...payment, stage: 'approved' })
    const end = await dispatch(paypalCommerceCapture({ id: purchaseId, amount }))
    dispatch(payPalCommerceCaptureClear())
    // The session has ended. The approval waits for the same user's next one.
    if (!end) return
    if (end === 'refused') return keep({ ...payment, stage: 'declined' })

    const purchase = end === 'unclear' && (await dispatch(loadPurchase(purchaseId)).catch(() => undefined))
    if (session !== currentSession()) return
    if (end === 'unclear' && !(purchase && isPaid(purchase))) {
      if (requestedAgain.get(page)) {
        requestedAgain.set(page, false)
        return dispatch(capture(payment))
      }
      // The request may never have arrived, or the payment may still be in progress.
      keep({ ...payment, stage: purchase && isOver(purchase) ? 'declined' : 'unconfirmed' })
      if (payment.stage !== 'unconfirmed' && !isPageInFront(purchaseId)) showErrorMessage(UNCONFIRMED)
      return
    }
    void logEvent(AnalyticsGeneralEventKey.BEGIN_PAYMENT, event)
    await new Promise((resolve) => setTimeout(resolve, THANKS_DELAY))
    if (session !== currentSession()) return
    keep({ ...payment, stage: 'paid' })
    openPaymentConfirmation(purchaseId)
  }

/** Captures all approved payments that are not known to be captured. The service takes no money twice. */
export const captureApproved = (): Thunk<Promise<void>> => async (dispatch) => {
  await sessionRestored()
  if (!isSignedIn(sessionUser.get())) return
  for (const payment of payments.read()) {
    const { page, stage } = payment
    if (stage !== 'approved' && stage !== 'unconfirmed') continue
    const isBeingCaptured = requestedAgain.has(page)
    requestedAgain.set(page, isBeingCaptured)
    if (!isBeingCaptured) void dispatch(capture(payment)).finally(() => requestedAgain.delete(page))
  }
}

/** Stops trying to capture an unconfirmed payment, so that the buyer can pay anew. */
export const giveUpPayment = (purchaseId: string) =>
  payments.read().forEach((payment) => {
    if (payment.purchaseId === purchaseId && payment.stage === 'unconfirmed')
      keep({ ...payment, stage: 'declined' })
  })

/**
 * Handles a link with which PayPal returns to the app, and returns false for any other link. Anybody can write one, so
 * it only counts for a payment that this app has started for the same user.
 */
export const returnFromPayPal =
  (link: string): Thunk<boolean> =>
  (dispatch) => {
    const answer = readReturnLink(link)
    if (!answer) return false
    const { isApproved, purchaseId, token } = answer
    const started = payments.read().filter((payment) => payment.purchaseId === purchaseId)
    // The token, which is in the page's address, too, tells which of several pages was approved.
    const payment = started.find(({ page }) => token && page.includes(token)) ?? started[0]
    if (!payment) {
      if (isApproved) showErrorMessage(UNKNOWN)
    } else if (payment.stage !== 'paid') {
      if (isApproved) keep({ ...payment, stage: 'approved' })
      else if (payment.stage === 'opened') keep({ ...payment, stage: 'declined' })
      void dispatch(captureApproved())
      void sessionRestored().then(() => {
        if (isSignedIn(sessionUser.get()))
          onceUncovered(() => openCheckout(ROUTES.PAY_NOW, { purchaseId: payment.purchaseId }))
        else if (isApproved) openAuthPromotionModal()
      })
    }
    return true
  }
