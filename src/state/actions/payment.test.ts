import { endSession } from '@/core/sessionEnd'
import { store } from '../store'
import { answer } from '../testServer'
import { paypalCommerceCapture } from './payment'

jest.mock('@/platform/outside')
jest.mock('react-native-flash-message')
jest.mock('@/core/restClient', () => jest.requireActual('../testServer').restClient)

// Money that was taken must never look like a failure, nor the other way round.
it.each([
  ['a reply without a body', 200, '', 'Capture Success'],
  ['a reply with a body', 200, { id: 'capture' }, { id: 'capture' }],
  ['a payment taken before', 422, { details: [{ issue: 'ORDER_ALREADY_CAPTURED' }] }, 'Capture Success'],
  ['a refusal', 422, { message: 'Instrument declined' }, null],
  ['no reply', 0, undefined, null],
])('after %s', async (_, status, body, expected) => {
  await endSession()
  void store.dispatch(paypalCommerceCapture({ id: 1, amount: 12.5 }))
  expect((await answer(status, body)).body).toEqual({ total_amnt: 12.5 })
  const { paypalCaptureSuccess, paypalCaptureError } = store.getState().payPalCapture
  expect(paypalCaptureSuccess).toEqual(expected)
  expect(Boolean(paypalCaptureError)).toBe(expected === null)
})
