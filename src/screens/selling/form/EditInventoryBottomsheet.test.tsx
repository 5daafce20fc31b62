import { act, fireEvent, screen } from '@testing-library/react-native'
import { renderScreen, shownRoute } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import type { Listing } from '@/state/records'
import { answer, requests } from '@/state/testServer'
import { EditInventoryBottomsheet } from './EditInventoryBottomsheet'
import { editParamsOf } from './listingEdit'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

const listing = {
  id: 1,
  release: {},
  status: 'For Sale',
  original_price: { value: 20 },
  condition: 'Good (G)',
  location: 'Shelf 3',
} as Listing
const onSave = jest.fn()

const open = () =>
  renderScreen(EditInventoryBottomsheet, {
    route: ROUTES.EDIT_INVENTORY,
    params: { ...editParamsOf(listing), item_id: 1, onSave },
    user: 'ann',
  })
const shown = (label: string) => screen.getByLabelText(label).props['value']
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text)
const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })))
const reprice = { ...listing, original_price: { value: 30 } }

beforeEach(() => {
  requests.length = 0
  onSave.mockClear()
})

test('the form follows the listing, and hands over only what was typed', async () => {
  await open()
  type('Location', 'Shelf 4')
  await act(() => answer(200, reprice))
  expect([shown('Pricing'), shown('Location')]).toEqual(['30', 'Shelf 4'])
  await press('Save')
  expect(onSave.mock.calls).toEqual([[{ location: 'Shelf 4' }]])
})

test("a price that can't be read is refused, and stays as it was typed", async () => {
  await open()
  await act(() => answer(200, listing))
  type('Pricing', "12'50")
  await press('Save')
  expect(onSave).not.toHaveBeenCalled()
  expect(shown('Pricing')).toBe("12'50")
  await press('Cancel')
})

test('an edit that is still being sent cannot be changed, and another "Save" does not make it look saved', async () => {
  const sent = Promise.withResolvers<boolean>()
  onSave.mockReturnValueOnce(sent.promise)
  await open()
  await act(() => answer(200, reprice))
  type('Pricing', '35')
  await press('Save')
  screen.unmount()

  await open()
  expect(screen.getByLabelText('Pricing').props).toMatchObject({ value: '35', readOnly: true })
  await press('Save')
  expect(shownRoute()?.name).toBe(ROUTES.EDIT_INVENTORY)
  await act(async () => sent.resolve(true))
  expect(shownRoute()?.name).toBe('Beneath')
})

test.each([
  ['is there for the next attempt', 'Save', reprice, '35'],
  ['is forgotten after "Cancel"', 'Cancel', reprice, '30'],
  ['is forgotten when the listing has changed', 'Save', listing, '20'],
])('an edit that was not saved %s', async (_, end, now, price) => {
  await open()
  await act(() => answer(200, reprice))
  type('Pricing', '35')
  await press(end)
  screen.unmount()

  await open()
  await act(() => answer(200, now))
  expect(shown('Pricing')).toBe(price)
  await press('Cancel')
})
