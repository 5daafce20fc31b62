import { act, fireEvent, screen } from '@testing-library/react-native'
import { renderScreen } from '@/components/testing/renderScreen'
import { goBack, openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { getOfferMade } from '@/state/actions/offers'
import { store } from '@/state/store'
import { answer, requests } from '@/state/testServer'
import { OfferMade } from './OfferMade'

jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

test('after a failed switch nothing of the pending offers is left, and Retry asks for the past ones', async () => {
  await renderScreen(OfferMade, { user: 'ann' })
  const pagination = { page: 1, urls: { next: '/offers/buyer?status=Pending&page=2' } }
  await act(() => answer(200, { items: [{ id: 1, status: 'Pending', item: { release: {} } }], pagination }))
  requests.length = 0

  fireEvent.press(screen.getByText('Past'))
  await act(() => answer(500))
  expect(screen.queryByText('No accepted offers.')).toBeNull()
  expect(store.getState().offerMade.offerMadePagination).toBeNull()

  fireEvent.press(screen.getByText('Retry'))
  expect(requests.map(({ call }) => call)).toEqual(['GET /offers/buyer?status=Accepted&per_page=10'])
  await act(() => answer(200, { items: [] }))
  expect(screen.getByText('No accepted offers.')).toBeTruthy()
})

test('all rows are loaded again on the way back, once, whatever the home has loaded meanwhile', async () => {
  await renderScreen(OfferMade, { user: 'ann' })
  const items = Array.from({ length: 12 }, (_, id) => ({
    id,
    status: 'Pending',
    item: { release: {} },
  }))
  await act(() => answer(200, { items }))
  expect(requests).toEqual([])
  await act(async () => openScreen(ROUTES.CART_LANDING))
  void store.dispatch(getOfferMade({ status: 'Pending', inBackground: true }))
  await act(() => answer(200, { items: items.slice(0, 10) }))
  await act(async () => goBack())
  expect(requests.map(({ call }) => call)).toEqual(['GET /offers/buyer?status=Pending&per_page=100'])
  await act(() => answer(200, { items: [] }))
  expect(screen.getByText('No pending offers.')).toBeTruthy()
})
