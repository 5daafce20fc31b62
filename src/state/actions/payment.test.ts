import { endSession } from '@/core/sessionEnd'
import { store } from '../store'
import { answer } from '../testServer'
import { paypalCommerceCapture } from './payment'

jest.mock('@/platform/outside')
jest.mock('react-native-flash-message')
jest.mock('@/core/restClient', () => jest.requireActual('../testServer').restClient)

// Money that was taken must never look like a failure, nor the other way round.
it.each([
  ['a reply that says so', 200, { id: 7, status: 'COMPLETED' }, 'taken'],
  ['a payment taken before', 422, { details: [{ issue: 'ORDER_ALREADY_CAPTURED' }] }, 'taken'],
  ['a reply without a body', 200, '', 'unclear'],
  ['a pending payment', 200, { status: 'COMPLETED', captures: [{ status: 'PENDING' }] }, 'unclear'],
  ['a refusal in the body', 201, { status: 'COMPLETED', captures: [{ status: 'DECLINED' }] }, 'refused'],
  ['a page of the network', 200, '<html>Sign in to the free network</html>', 'unclear'],
  ['a refusal', 422, { message: 'Instrument declined' }, 'refused'],
  ['a request too many', 429, { message: 'You are making requests too quickly.' }, 'unclear'],
  ['no reply', 0, undefined, 'unclear'],
])('after %s', async (_, status, body, end) => {
  await endSession()
  const outcome = store.dispatch(paypalCommerceCapture({ id: 1, amount: 12.5 }))
  expect((await answer(status, body)).body).toEqual({ total_amnt: 12.5 })
  expect(await outcome).toBe(end)
})
