import { act, screen } from '@testing-library/react-native'
import { renderScreen } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import { editInventoryDetails, getInventoryDetails } from '@/state/actions/inventory'
import { store } from '@/state/store'
import { answer, requests } from '@/state/testServer'
import { SelfInventoryDetails } from './SelfInventoryDetails'

jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)
jest.mock('@/components/notices/BottomToast', () => ({ BottomToast: () => null }))

const listing = (id: number, title: string) => ({ id, status: 'For Sale', release: { title } })

const open = (prepare?: () => unknown) =>
  renderScreen(SelfInventoryDetails, {
    route: ROUTES.SELF_INVENTORY_DETAILS,
    params: { item_id: 1 },
    user: 'ann',
    prepare,
  })

test('another listing in the slice is never drawn; the page loads its own again', async () => {
  await open()
  await act(() => answer(200, listing(1, 'Mine')))
  expect(screen.getByText('Mine')).toBeTruthy()

  act(() => void store.dispatch(getInventoryDetails({ item_id: 2 })))
  await act(() => answer(200, listing(2, 'Other')))
  expect(screen.queryByText('Other')).toBeNull()
  expect(requests.map(({ call }) => call)).toEqual(['GET /marketplace/listings/1'])
  await act(() => answer(200, listing(1, 'Mine')))
  expect(screen.getByText('Mine')).toBeTruthy()
})

test('a page that is opened during a save of its listing can be edited once it shows the outcome', async () => {
  requests.length = 0
  await open(() => void store.dispatch(editInventoryDetails({ item_id: 1, price: 220 })))
  const [save, load] = requests
  await act(() => answer(200, listing(1, 'Before'), load))
  expect(screen.getByRole('button', { name: 'Edit listing details' })).toBeDisabled()

  await act(() => answer(204, '', save))
  await act(() => answer(200, listing(1, 'After')))
  screen.getByText('After')
  expect(screen.getByRole('button', { name: 'Edit listing details' })).toBeEnabled()
})
