import { act, fireEvent, screen } from '@testing-library/react-native'
import { goBack, openScreen } from '@/components/routing/navigate'
import { renderScreen, shownRoute } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import { setOrderStatus } from '@/state/actions/orders'
import { store } from '@/state/store'
import { answer, requests } from '@/state/testServer'
import { showErrorMessage } from '@/utils/banners'
import { Orders } from './Orders'

jest.mock('@/platform/outside')
jest.mock('@/utils/banners', () => ({
  ...jest.requireActual('@/utils/banners'),
  showErrorMessage: jest.fn(),
}))
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

const reply = (...given: Parameters<typeof answer>) => act(() => answer(...given))
const page = (...buyers: string[]) => ({
  orders: buyers.map((username) => ({ id: username, status: 'Shipped', buyer: { username } })),
  pagination: { items: buyers.length },
})
const press = (text: string) => act(async () => fireEvent.press(screen.getByText(text)))

beforeEach(() => {
  requests.length = 0
  jest.clearAllMocks()
})

test.each([
  ['a failed count', 0, undefined, page('bob'), 'bob'],
  ['a count of 0 beside loaded orders', 200, page(), page('bob'), 'bob'],
  ['a failed count without active orders', 0, undefined, page(), 'Retry'],
  ['no active orders', 200, page('bob'), page(), /couldn’t find anything/],
  ['a failed list', 200, page(), undefined, 'Retry'],
])('%s is not taken for having no orders', async (_, countStatus, count, list, text) => {
  await renderScreen(Orders, { user: 'ann' })
  await reply(countStatus, count)
  await reply(list ? 200 : 500, list)
  screen.getByText(text)
  screen.getByText('Filters')
  expect(screen.queryByText('You have no orders')).toBeNull()
})

test.each([
  ['the count', page()],
  ['the count and the list', undefined],
])('one retry is enough when %s failed', async (_, list) => {
  await renderScreen(Orders, { user: 'ann' })
  await reply(0)
  await reply(list ? 200 : 0, list)
  await press('Retry')
  await reply(200, page())
  await reply(200, page())
  screen.getByText('You have no orders')
})

test('after a failed filter change the rows of the old one are gone', async () => {
  await renderScreen(Orders, { user: 'ann' })
  await reply(200, page('bob'))
  await reply(200, page('bob'))
  for (const text of ['Filters', 'Payment received', 'Status', 'Archived', 'Apply']) await press(text)
  const { call } = await reply(0)
  expect(call).toBe(
    'GET /marketplace/orders?page=1&per_page=5&archived=true&status=Payment%20received&sort=last_activity&sort_order=desc',
  )
  expect(showErrorMessage).toHaveBeenCalledTimes(1)
  screen.getByText('Filters (2)')
  screen.getByText('Retry')
  expect(screen.queryByText('bob')).toBeNull()
})

test('a new status shows in the list on the way back from the order; without one the way back reloads nothing', async () => {
  await renderScreen(Orders, { user: 'ann' })
  await reply(200, page('bob'))
  await reply(200, page('bob'))
  await act(async () => openScreen(ROUTES.ORDER_DETAILS, { orderId: 'bob' }))
  act(() => void store.dispatch(setOrderStatus({ id: 'bob' }, { status: 'Shipped' }, () => {})))
  await reply(200)
  expect(requests).toEqual([])

  await act(async () => goBack())
  screen.getByText('bob')
  await reply(200, page('eve'))
  screen.getByText('eve')
  await act(async () => openScreen(ROUTES.ORDER_DETAILS, { orderId: 'eve' }))
  await act(async () => goBack())
  expect(requests).toEqual([])
})

test('an order that the list is opened with opens at once, and not again on the way back', async () => {
  await renderScreen(Orders, { route: ROUTES.ORDERS, user: 'ann' })
  await act(async () => openScreen(ROUTES.ORDERS, { itemId: 123 }))
  expect(shownRoute()).toMatchObject({ name: ROUTES.ORDER_DETAILS, params: { orderId: 123 } })
  await act(async () => goBack())
  expect(shownRoute()?.name).toBe(ROUTES.ORDERS)
})
