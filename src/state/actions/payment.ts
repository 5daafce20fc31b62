import { address } from '@/core/address'
import { mayHaveWorked } from '@/core/restClient'
import type { Identifier } from '../records'
import { post, request } from '../request'
import { action } from '../slice'
import { slices } from '../slices/slices'
import { clearUserPurchases } from './purchases'

/** Creates a payment. Gives the page where the buyer approves it; empty when the reply names none. */
export const payPalCommerceCreate = request({
  send: ({ id, ...body }: { id: Identifier; total_amnt: number; return_url: string; cancel_url: string }) =>
    post(address('/payment/{id}/create', { id }), body),
  into: slices.payPalCommerce,
  result: ({ data }) => data.urls?.approve?.href ?? '',
  banner: true,
})
export const payPalCommerceClear = action('PAY_PAL_COMMERCE_CLEAR')

const CAPTURED = 'Capture Success'

function isCapturedAlready(error: unknown) {
  if (!(error instanceof Error)) return false
  const { code, response } = error as Error & { code?: string; response?: { data?: unknown } }
  return JSON.stringify([code, response?.data]).includes('ORDER_ALREADY_CAPTURED')
}

/**
 * Whether a reply says that the money was taken. The payment, or a part of it, can also be pending or declined, and a
 * gateway's page says nothing.
 */
function saysTaken(reply: unknown): boolean {
  const states = new Set<unknown>()
  JSON.stringify(reply, (name, value: unknown) => {
    if (name === 'status') states.add(value)
    return value
  })
  return reply === CAPTURED || (states.size === 1 && states.has('COMPLETED'))
}

/** Captures the payment that the buyer has approved. Where it was not taken for certain, the purchase tells. */
export const paypalCommerceCapture = request({
  send: ({ id, amount }: { id: Identifier; amount: number }) =>
    post(address('/payment/{id}/capture', { id }), { total_amnt: amount }),
  into: slices.payPalCapture,
  recover: (error) => (isCapturedAlready(error) ? { status: 200, data: CAPTURED } : undefined),
  after: ({ dispatch, body }) => {
    if (body === CAPTURED) dispatch(clearUserPurchases())
  },
  result: ({ data }): { isTaken: boolean; error?: unknown } => ({ isTaken: saysTaken(data) }),
  failed: ({ error }) => ({ isTaken: false, error }),
  banner: ({ error }) => !mayHaveWorked(error),
})
export const payPalCommerceCaptureClear = action('PAY_PAL_CAPTURE_CLEAR')
