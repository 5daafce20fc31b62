import { act, fireEvent, screen } from '@testing-library/react-native'
import { renderScreen } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import { banner } from '@/platform/banner'
import { links } from '@/platform/links'
import { setOrderStatus } from '@/state/actions/orders'
import { store } from '@/state/store'
import { answer, requests } from '@/state/testServer'
import { OrderDetail } from './OrderDetail'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

const press = (text: string) => act(async () => fireEvent.press(screen.getByText(text)))
const BY_BUYER = 'Cancelled (Per Buyer’s Request)'

async function open(order: Record<string, unknown>, eligible = false) {
  requests.length = 0
  const prepare = () =>
    store.dispatch({
      type: 'GET_USER_PUBLIC_PROFILE_SUCCESS',
      payload: { username: 'eve', buyer_rating: 12 },
    })
  await renderScreen(OrderDetail, {
    route: ROUTES.ORDER_DETAILS,
    params: { orderId: 5 },
    user: 'ann',
    prepare,
  })
  for (const body of [{ id: '5', items: [], ...order }, { messages: [] }, {}, { eligible }])
    await act(() => answer(200, body))
}

test('another user’s rating never stands beside the buyer', async () => {
  await open({ buyer: { username: 'bob' }, shipping: null, price_totals: null, next_status: null })
  screen.getByText('Not set')
  expect(screen.queryByText(/12%/)).toBeNull()
  await act(() => answer(200, { username: 'bob', buyer_rating: 100, buyer_num_ratings: 1 }))
  screen.getByText('(100%, 1 rating)')
})

test('a status is sent in the service’s own words, and not again once it is no longer offered', async () => {
  await open({ status: 'New Order', next_status: ['New Order', BY_BUYER] })
  for (const text of ['Update status', 'Unpaid Order Cancel, (Buyer Request)', 'Apply']) await press(text)
  expect((await act(() => answer(200))).body).toEqual({ status: BY_BUYER })
  await act(() =>
    answer(200, { id: '5', items: [], status: BY_BUYER, next_status: [BY_BUYER, 'Invoice Sent'] }),
  )
  expect(screen.queryByText('Set shipping')).toBeNull()
  await press('Update status')
  expect(screen.getByRole('button', { name: 'Apply' })).toBeDisabled()
})

test('an order that is opened again before its status is saved shows the new one', async () => {
  requests.length = 0
  await renderScreen(OrderDetail, {
    route: ROUTES.ORDER_DETAILS,
    params: { orderId: 5 },
    user: 'ann',
    prepare: () => void store.dispatch(setOrderStatus({ id: 5 }, { status: 'Shipped' }, () => {})),
  })
  expect(requests.map(({ call }) => call)).not.toContain('GET /marketplace/orders/5')
  await act(() => answer(200))
  expect(requests.map(({ call }) => call)).toContain('GET /marketplace/orders/5')
})

test('an order that was cancelled elsewhere says why its status stays, and shows what it is now', async () => {
  const show = jest.spyOn(banner, 'show')
  await open({ status: 'New Order', next_status: ['New Order', 'Invoice Sent'] })
  for (const text of ['Update status', 'Invoice Sent', 'Apply']) await press(text)
  await act(() => answer(422, { message: 'The buyer has cancelled.' }))
  expect(show.mock.lastCall).toMatchObject([{ description: 'The buyer has cancelled.' }])
  await act(() => answer(200, { id: '5', items: [], status: BY_BUYER, next_status: [] }))
  screen.getByText(BY_BUYER)
  expect(screen.queryByText('Apply')).toBeNull()
})

test('a refund is made on the web site, and the way back reloads the order', async () => {
  const onLink = jest.spyOn(links, 'onLink').mockReturnValue(() => {})
  const openPage = jest.spyOn(links, 'open').mockResolvedValue()
  jest.spyOn(links, 'canOpen').mockResolvedValue(true)
  await open({ status: 'Shipped', uri: 'https://shop.example/order/5' }, true)
  for (const text of ['Update status', 'Paid Order Cancel and Refund', 'Apply']) await press(text)
  expect(openPage).toHaveBeenCalledWith(
    'https://shop.example/order/5?prompt_refund=true&return_url=vellomiapp%3A%2F%2Forder%2F5%2Frefund',
  )
  expect(requests).toEqual([])

  await act(async () => onLink.mock.lastCall?.[0]('vellomiapp://order/5/refund'))
  expect(requests[0]?.call).toBe('GET /marketplace/orders/5')
  expect(screen.queryByText('Apply')).toBeNull()
})
