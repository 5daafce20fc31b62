import { act, fireEvent, screen } from '@testing-library/react-native'
import { renderScreen } from '@/components/testing/renderScreen'
import { goBack, openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { store } from '@/state/store'
import { answer, requests } from '@/state/testServer'
import { OfferMade } from './OfferMade'

jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

test('after a failed switch nothing of the pending offers is left, and Retry asks for the past ones', async () => {
  await renderScreen(OfferMade, { user: 'ann' })
  const pagination = { page: 1, urls: { next: '/offers/buyer?status=Pending&page=2' } }
  await act(() => answer(200, { items: [{ id: 1, status: 'Pending' }], pagination }))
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

test('the status in view is loaded again on the way back, once', async () => {
  await renderScreen(OfferMade, { user: 'ann' })
  await act(() => answer(200, { items: [{ id: 1, status: 'Pending' }] }))
  expect(requests).toEqual([])
  await act(async () => openScreen(ROUTES.CART_LANDING))
  await act(async () => goBack())
  expect(requests.map(({ call }) => call)).toEqual(['GET /offers/buyer?status=Pending&per_page=10'])
  await act(() => answer(200, { items: [] }))
  expect(screen.getByText('No pending offers.')).toBeTruthy()
})
