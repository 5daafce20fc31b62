import { renderHook } from '@testing-library/react-native'
import type { NewListing } from '@/state/records'
import { answer, requests } from '@/state/testServer'
import { useSellCopy } from './useSellCopy'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

const listing: NewListing = {
  condition: 'Mint (M)',
  sleeve_condition: 'Mint (M)',
  price: '12.50',
  weight: 'auto',
  format_quantity: 'auto',
  allow_offers: true,
}

test.each([
  [201, ['Added listing to Inventory']],
  [200, ['Could not create listing', 'error']],
  [422, ['Could not create listing', 'error']],
])('a seller hears whether the copy is on sale (%s)', async (status, toast) => {
  const showToast = jest.fn()
  const { result } = renderHook(() => useSellCopy(showToast))
  const form = { ...listing, isDirty: true }
  const outcome = result.current.addToInventory(7, form)
  expect(requests).toMatchObject([
    { call: 'POST /marketplace/listings', body: { release_id: 7, ...listing } },
  ])
  expect(requests[0]?.body).not.toHaveProperty('isDirty')
  await answer(status)
  await outcome
  expect(showToast.mock.calls).toEqual([toast])
})

test('a copy that may be on sale is not called refused', async () => {
  const showToast = jest.fn()
  const { result } = renderHook(() => useSellCopy(showToast))
  const outcome = result.current.addToInventory(7, listing)
  await answer(0)
  await answer(0)
  await outcome
  expect(showToast).not.toHaveBeenCalled()
})
