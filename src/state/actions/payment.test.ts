import { endSession } from '@/core/sessionEnd'
import { store } from '../store'
import { answer } from '../testServer'
import { paypalCommerceCapture } from './payment'

jest.mock('@/platform/outside')
jest.mock('react-native-flash-message')
jest.mock('@/core/restClient', () => jest.requireActual('../testServer').restClient)

// Money that was taken must never look like a failure, nor the other way round.
it.each([
  ['a reply that says so', 200, { id: 7, status: 'COMPLETED' }, true],
  ['a payment taken before', 422, { details: [{ issue: 'ORDER_ALREADY_CAPTURED' }] }, true],
  ['a reply without a body', 200, '', false],
  ['a pending payment', 200, { status: 'COMPLETED', captures: [{ status: 'PENDING' }] }, false],
  ['a refusal in the body', 200, { status: 'DECLINED' }, false],
  ['a page of the network', 200, '<html>Sign in to the free network</html>', false],
  ['a refusal', 422, { message: 'Instrument declined' }, false],
  ['no reply', 0, undefined, false],
])('after %s', async (_, status, body, isTaken) => {
  await endSession()
  const outcome = store.dispatch(paypalCommerceCapture({ id: 1, amount: 12.5 }))
  expect((await answer(status, body)).body).toEqual({ total_amnt: 12.5 })
  expect(await outcome).toMatchObject({ isTaken })
})
