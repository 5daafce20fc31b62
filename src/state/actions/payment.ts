import { address } from '@/core/address'
import { mayHaveWorked } from '@/core/restClient'
import type { Identifier } from '../records'
import { post, request } from '../request'
import { action } from '../slice'
import { slices } from '../slices/slices'
import { clearUserPurchases } from './purchases'

/** Creates a payment; the slice then holds the URL where the buyer approves it. */
export const payPalCommerceCreate = request({
  send: ({ id, ...body }: { id: Identifier; total_amnt: number; return_url: string; cancel_url: string }) =>
    post(address('/payment/{id}/create', { id }), body),
  into: slices.payPalCommerce,
  banner: true,
})
export const payPalCommerceClear = action('PAY_PAL_COMMERCE_CLEAR')

const CAPTURED = 'Capture Success'

function isCapturedAlready(error: unknown) {
  if (!(error instanceof Error)) return false
  const { code, response } = error as Error & { code?: string; response?: { data?: unknown } }
  return JSON.stringify([code, response?.data]).includes('ORDER_ALREADY_CAPTURED')
}

/** Captures the payment that the buyer has approved. */
export const paypalCommerceCapture = request({
  send: ({ id, amount }: { id: Identifier; amount: number }) =>
    post(address('/payment/{id}/capture', { id }), { total_amnt: amount }),
  into: slices.payPalCapture,
  recover: (error) => (isCapturedAlready(error) ? { status: 200, data: CAPTURED } : undefined),
  payload: ({ data }) => data || CAPTURED,
  after: ({ dispatch, body }) => {
    if (body === CAPTURED) dispatch(clearUserPurchases())
  },
  result: (): { isTaken: boolean; error?: unknown } => ({ isTaken: true }),
  failed: ({ error }) => ({ isTaken: false, error }),
  // Where the money may have been taken, the caller finds out before it reports anything.
  banner: ({ error }) => !mayHaveWorked(error),
})
export const payPalCommerceCaptureClear = action('PAY_PAL_CAPTURE_CLEAR')
