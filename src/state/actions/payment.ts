import { address } from '@/core/address'
import { failureStatus } from '@/core/restClient'
import { showErrorMessage } from '@/utils/banners'
import type { Identifier } from '../records'
import { tellChanged } from '../changes'
import { post, request } from '../request'
import { action } from '../slice'
import { slices } from '../slices/slices'
import { clearUserPurchases } from './purchases'

/** Creates a payment. Resolves to the page where the buyer approves it; empty when the reply names none. */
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

/** How a capture ended. After an "unclear" one the purchase tells whether the money was taken. */
type Capture = 'taken' | 'refused' | 'unclear'

/** In a successful reply the payment, or a part of it, may still be pending or declined. A gateway's page proves nothing. */
function captureIn(reply: unknown): Capture {
  const states = new Set<unknown>()
  JSON.stringify(reply, (name, value: unknown) => {
    if (name === 'status') states.add(value)
    return value
  })
  if (states.has('DECLINED') || states.has('FAILED')) return 'refused'
  return reply === CAPTURED || (states.size === 1 && states.has('COMPLETED')) ? 'taken' : 'unclear'
}

/** A 401, 408 or 429 refuses only this request, as when no new token could be had, and not the payment. */
function isRefusal(error: unknown): boolean {
  const status = failureStatus(error) ?? 500
  return status < 500 && ![401, 408, 429].includes(status)
}

/** Captures the payment that the buyer has approved. */
export const paypalCommerceCapture = request({
  send: ({ id, amount }: { id: Identifier; amount: number }) =>
    post(address('/payment/{id}/capture', { id }), { total_amnt: amount }),
  into: slices.payPalCapture,
  recover: (error) => (isCapturedAlready(error) ? { status: 200, data: CAPTURED } : undefined),
  expects: 'any success',
  after: ({ dispatch, body }) => {
    if (body === CAPTURED) dispatch(clearUserPurchases())
    tellChanged(['purchases'])
    if (captureIn(body) === 'refused') showErrorMessage('PayPal has declined this payment.')
  },
  result: ({ data }) => captureIn(data),
  failed: ({ error }): Capture => (isRefusal(error) ? 'refused' : 'unclear'),
  banner: ({ error }) => isRefusal(error),
})
export const payPalCommerceCaptureClear = action('PAY_PAL_CAPTURE_CLEAR')
