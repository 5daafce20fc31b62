import { act, fireEvent, screen } from '@testing-library/react-native'
import { renderScreen, shownRoute } from '@/components/testing/renderScreen'
import * as navigate from '@/components/routing/navigate'
import type { RouteParams } from '@/components/routing/routeParams'
import { ROUTES } from '@/constants/routes'
import { deleteInventoryDetails, editInventoryDetails, getInventoryDetails } from '@/state/actions/inventory'
import { tellChanged } from '@/state/changes'
import type { ListingEdit } from '@/state/records'
import { store } from '@/state/store'
import { answer, requests } from '@/state/testServer'
import { SelfInventoryDetails } from './SelfInventoryDetails'

jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

const listing = (id: number, title: string, status = 'For Sale') => ({ id, status, release: { title } })

const open = (prepare?: () => unknown) =>
  renderScreen(SelfInventoryDetails, {
    route: ROUTES.SELF_INVENTORY_DETAILS,
    params: { item_id: 1 },
    user: 'ann',
    prepare,
  })

const press = (text: string) => act(async () => fireEvent.press(screen.getByText(text)))

test('the listing stays while it is read again, whatever other pages read meanwhile', async () => {
  await open()
  await act(() => answer(200, listing(1, 'Mine')))

  await act(async () => tellChanged(['market']))
  await act(async () => void store.dispatch(getInventoryDetails({ item_id: 2 })))
  screen.getByText('Mine')
  await act(() => answer(200, listing(1, 'Mine, changed')))
  await act(() => answer(200, listing(2, 'Other')))
  screen.getByText('Mine, changed')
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

test('a page that is opened during the deletion of its listing says that it is gone, and closes', async () => {
  requests.length = 0
  await open(() => void store.dispatch(deleteInventoryDetails({ item_id: 1 })))
  await act(() =>
    answer(
      200,
      listing(1, 'Mine'),
      requests.find(({ call }) => call.startsWith('GET')),
    ),
  )
  await act(() => answer(204))
  await act(() => answer(404))
  screen.getByText('Removed listing from Inventory')
  expect(shownRoute()?.name).toBe('Beneath')
})

test('a listing that was deleted on another device is said to be gone, and its page closes', async () => {
  await open()
  await act(() => answer(404))
  screen.getByText('Removed listing from Inventory')
  expect(shownRoute()?.name).toBe('Beneath')

  // Opened again, the page asks the service before it says so again.
  await act(async () => navigate.openScreen(ROUTES.SELF_INVENTORY_DETAILS, { item_id: 1 }))
  await act(() => answer(200, listing(1, 'Mine')))
  screen.getByText('Mine')
})

test('a copy that was sold meanwhile is shown as sold, and not removed', async () => {
  requests.length = 0
  await open()
  await act(() => answer(200, listing(1, 'Mine')))
  await press('Delete')
  await press('Delete')
  await act(() => answer(200, listing(1, 'Mine', 'Sold')))
  screen.getByText('Status: Sold')
  expect(requests.map(({ call }) => call)).toEqual(['GET /marketplace/listings/1'])
})

test('a deletion goes on when its page is left, and the page shows that it is under way', async () => {
  requests.length = 0
  await open()
  await act(() => answer(200, listing(1, 'Mine')))
  await press('Delete')
  await press('Delete')
  expect(screen.queryByText('Cancel')).toBeNull()
  expect(screen.getByRole('button', { name: 'Delete', busy: true })).toBeDisabled()

  await screen.unmountAsync()
  await act(() => answer(200, listing(1, 'Mine')))
  expect((await act(() => answer(204))).call).toBe('DELETE /marketplace/listings/1')
})

async function change(edit: Partial<ListingEdit>) {
  requests.length = 0
  const openForm = jest.spyOn(navigate, 'openScreen').mockReturnValue()
  await open()
  await act(() => answer(200, listing(1, 'Mine')))
  await press('Update status')
  const params = openForm.mock.lastCall?.[1] as RouteParams['EDIT_INVENTORY']
  await act(async () => void params?.onSave?.(edit))
}

test('a change is reported as saved only once the page shows it', async () => {
  await change({ status: 'Draft' })
  await act(() => answer(204))
  expect(screen.queryByText('Listing updated')).toBeNull()
  await act(() => answer(200, listing(1, 'Mine', 'Draft')))
  expect(requests).toEqual([])
  screen.getByText('Listing updated')
  screen.getByText('Draft')
})

test.each([
  ['shown by the page', 200, 'Listing updated'],
  ['not to be read', 500, 'Could not edit listing'],
])('a save without changes does not call old terms saved: the newest are %s', async (_, status, message) => {
  await change({})
  expect(screen.queryByText('Listing updated')).toBeNull()
  expect(screen.getByRole('button', { name: 'Delete' })).toBeDisabled()
  await act(() => answer(status, listing(1, 'Mine', 'Draft')))
  screen.getByText(message)
  screen.getByText(status === 200 ? 'Draft' : 'For Sale')
})

test('a change that is refused says why, and the listing is read again', async () => {
  await change({ price: 12 })
  await act(() => answer(422, { message: 'This copy is sold.' }))
  screen.getByText('This copy is sold.')
  await act(() => answer(200, listing(1, 'Mine', 'Sold')))
  screen.getByText('Sold')
})
