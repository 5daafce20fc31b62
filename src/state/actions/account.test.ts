import { endSession } from '@/core/sessionEnd'
import * as events from '@/core/logEvent'
import { storedIdentity } from '@/core/storedIdentity'
import { onChanged } from '../changes'
import { store } from '../store'
import { answer, requests } from '../testServer'
import {
  clearBuyerAddressData,
  getBuyerAddress,
  getUserIdentity,
  getUserProfile,
  phoneToSend,
  updateShippingAddress,
} from './account'

jest.mock('@/platform/outside')
jest.mock('react-native-flash-message')
jest.mock('@/core/restClient', () => jest.requireActual('../testServer').restClient)

beforeEach(async () => {
  requests.length = 0
  await endSession()
})

it.each([
  ['0401 234-567', undefined, '0401234567'],
  ['+49 (170) 1234', undefined, 491701234],
  ['+44 (0)20 7946/0958', undefined, 442079460958],
  ['\u202a+٤٩ (١٧٠) ١٢٣٤\u202c', undefined, 491701234],
  ['617 555-0123 x12', undefined, '6175550123x12'],
  ['', 4917, 0],
  ['+49 17', '+49 17', '+49 17'],
  ['4917', 4917, 4917],
  [undefined, 4917, undefined],
])('sends the phone %p, loaded as %p, as %p', (phone, loaded, expected) => {
  expect(phoneToSend(phone, loaded)).toBe(expected)
})

it('has prices loaded again when the profile brings another currency than they were asked for in', async () => {
  const listener = jest.fn()
  const stop = onChanged(listener)
  for (const [curr_abbr, times] of [
    ['EUR', 1],
    ['EUR', 1],
    ['USD', 2],
  ] as const) {
    void store.dispatch(getUserProfile('ada'))
    await answer(200, { username: 'ada', curr_abbr })
    expect(listener).toHaveBeenCalledTimes(times)
  }
  stop()
})

it('tells analytics which parts of an address changed, once they are saved, and never their values', async () => {
  const logEvent = jest.spyOn(events, 'logEvent')
  const address = { name: 'Ada', city: 'Bern', country: 'Switzerland', phone: 0 }
  void store.dispatch(getBuyerAddress({ userName: 'ada' }))
  await answer(200, address)

  const goBack = jest.fn()
  void store.dispatch(
    updateShippingAddress({ ...address, userName: 'ada', city: 'Basel', phone: '12' }, { goBack }),
  )
  await answer(200, address)
  expect(logEvent).not.toHaveBeenCalled()
  const { body } = await answer(200, {})
  expect(body).toMatchObject({ city: 'Basel', phone: 12 })
  expect(logEvent).toHaveBeenCalledWith('shipping_address_update', { content_type: 'city,phone' })
  expect(goBack).toHaveBeenCalled()
})

it('shows the saved address, though the form empties the slice right after the save', async () => {
  void store.dispatch(updateShippingAddress({ userName: 'ada', city: 'Basel' }))
  for (const body of [{ city: 'Bern' }, {}]) await answer(200, body)
  store.dispatch(clearBuyerAddressData())
  await answer(200, { city: 'Basel' })
  expect(store.getState().buyerAddress.buyerAddressData).toEqual({ city: 'Basel' })
})

it.each([
  { id: '1', username: 'ada' },
  { id: 1, username: '' },
  { id: 1, username: 5 },
])('keeps the stored identity after the reply %j', async (broken) => {
  for (const identity of [{ id: 1, username: 'ada' }, broken]) {
    void store.dispatch(getUserIdentity())
    await answer(200, identity, requests.at(-1))
  }
  expect(storedIdentity()).toEqual({ id: 1, username: 'ada' })
})
