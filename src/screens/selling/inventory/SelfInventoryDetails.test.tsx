import { act, screen } from '@testing-library/react-native'
import { renderScreen } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import { getInventoryDetails } from '@/state/actions/inventory'
import { store } from '@/state/store'
import { answer, requests } from '@/state/testServer'
import { SelfInventoryDetails } from './SelfInventoryDetails'

jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)
jest.mock('@/components/notices/BottomToast', () => ({ BottomToast: () => null }))

const listing = (id: number, title: string) => ({ id, status: 'For Sale', release: { title } })

test('another listing in the slice is never drawn; the page loads its own again', async () => {
  await renderScreen(SelfInventoryDetails, {
    route: ROUTES.SELF_INVENTORY_DETAILS,
    params: { item_id: 1 },
    user: 'ann',
  })
  await act(() => answer(200, listing(1, 'Mine')))
  expect(screen.getByText('Mine')).toBeTruthy()

  act(() => void store.dispatch(getInventoryDetails({ item_id: 2 })))
  await act(() => answer(200, listing(2, 'Other')))
  expect(screen.queryByText('Other')).toBeNull()
  expect(requests.map(({ call }) => call)).toEqual(['GET /marketplace/listings/1'])
  await act(() => answer(200, listing(1, 'Mine')))
  expect(screen.getByText('Mine')).toBeTruthy()
})
