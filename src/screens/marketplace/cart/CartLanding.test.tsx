import { act, fireEvent, screen } from '@testing-library/react-native'
import { renderScreen } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import { deleteCartItems } from '@/state/actions/cart'
import { tellReturn } from '@/state/changes'
import type { CartOrder } from '@/state/records'
import { store } from '@/state/store'
import { answer, requests } from '@/state/testServer'
import { CartLanding } from './CartLanding'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)
jest.mock('@/components/hooks/useCartItemCount', () => {
  const refreshCount = async () => {}
  return { useCartItemCount: () => refreshCount }
})

const price = (value: number) => ({ value, formatted: `$${value}`, curr_abbr: 'USD' })

const order = (username: string, ...copies: number[]): CartOrder => ({
  seller: { username },
  cart_items: copies.map((id) => ({
    item_id: id,
    release: { id, title: `Record ${id}`, artist: '', format: '', resource_url: '' },
    media_condition: '',
    sleeve_condition: '',
    price: price(id),
  })),
  subtotal: price(copies.reduce((sum, id) => sum + id)),
  shipping_methods: [{ price: price(100 + copies.length) }],
})

const cart = (items: CartOrder[], page = 1, next = '') => ({
  items,
  pagination: { page, pages: 2, items: 3, urls: { next } },
})
const reply = (call: string, status: number, body?: unknown) =>
  act(
    async () =>
      void (await answer(
        status,
        body,
        requests.find((request) => request.call === call),
      )),
  )
async function answerWarnings() {
  await reply('GET /marketplace/modified-cart?per_page=100&page=1', 200, { releases: [] })
  await reply('GET /users/ann/settings/buyer/address', 200, { name: 'Ann' })
}
const remove = (id: number) =>
  act(async () => fireEvent.press(screen.getByLabelText(`Remove cart item, Record ${id}`)))
const shown = () => screen.getAllByText(/^Record/).map((title) => title.props.children)

const PAGE = 'GET /cart/pages?per_page=5&page=1'

test('a removed copy disappears at the tap, its order waits for new totals, and a refused removal brings it back', async () => {
  await renderScreen(CartLanding, { route: ROUTES.CART_LANDING, user: 'ann' })
  await answerWarnings()
  await reply(PAGE, 200, cart([order('bob', 1, 2, 3)], 1, '/cart/pages?page=2'))
  await reply('GET /cart/pages?page=2', 200, cart([order('eve', 4)], 2))
  screen.getByText('$109.00')

  await remove(1)
  await remove(2)
  expect(shown()).toEqual(['Record 3', 'Record 4'])
  expect(screen.queryByText('$109.00')).toBeNull()
  screen.getByText('$105.00')

  await reply('DELETE /cart/item/1', 204)
  // What was read before the second removal has ended still holds that copy.
  await reply(PAGE, 200, cart([order('bob', 2, 3), order('eve', 4)]))
  expect(shown()).toEqual(['Record 3', 'Record 4'])
  await reply('DELETE /cart/item/2', 422, { message: 'Not now' })
  expect(shown()).toEqual(['Record 2', 'Record 3', 'Record 4'])
  screen.getByText('$107.00')

  await remove(4)
  await reply('DELETE /cart/item/4', 204)
  await reply(PAGE, 500)
  expect(shown()).toEqual(['Record 2', 'Record 3'])
  screen.getByText('The list could not be refreshed.')
  await act(async () => fireEvent.press(screen.getByText('Retry')))
  await reply(PAGE, 200, cart([order('bob', 2)]))
  expect(shown()).toEqual(['Record 2'])
})

test('after a removal no seller is skipped, and the cart is only called empty once the service says so', async () => {
  await renderScreen(CartLanding, { route: ROUTES.CART_LANDING, user: 'ann' })
  await answerWarnings()
  await reply(PAGE, 200, cart([order('bob', 1), order('eve', 2)], 1, '/cart/pages?page=2'))

  await remove(1)
  await reply('DELETE /cart/item/1', 204)
  await reply('GET /cart/pages?page=2', 200, cart([order('tom', 4)], 2))
  await reply(PAGE, 500)
  screen.getByText('The list could not be refreshed.')
  expect(requests).toEqual([])
  await act(async () => fireEvent.press(screen.getByText('Retry')))
  await reply(PAGE, 200, cart([order('eve', 2)]))

  const isCalledEmpty = () => screen.queryByText('Your cart is empty.') !== null
  await remove(2)
  expect(isCalledEmpty()).toBe(false)
  await reply('DELETE /cart/item/2', 204)
  expect(isCalledEmpty()).toBe(false)
  await reply(PAGE, 200, cart([]))
  expect(isCalledEmpty()).toBe(true)
})

test('after a return all sellers that were shown are read again, and a new visit begins with the first five', async () => {
  const visit = () => renderScreen(CartLanding, { route: ROUTES.CART_LANDING, user: 'ann' })
  const { unmount } = await visit()
  await answerWarnings()
  const five = ['bob', 'eve', 'tom', 'kim', 'joe'].map((name, index) => order(name, index))
  await reply(PAGE, 200, cart(five, 1, '/cart/pages?page=2'))
  await reply('GET /cart/pages?page=2', 200, cart([order('lee', 6)], 2))

  await act(async () => tellReturn('return'))
  await answerWarnings()
  await reply('GET /cart/pages?per_page=10&page=1', 200, cart([...five, order('lee', 7)]))
  expect(shown().at(-1)).toBe('Record 7')

  unmount()
  await visit()
  await answerWarnings()
  await reply(PAGE, 200, cart(five))
  expect(shown()).toHaveLength(5)
})

test('a cart that is opened again during a removal no longer holds that copy', async () => {
  void store.dispatch(deleteCartItems({ itemId: 1 }))
  await renderScreen(CartLanding, { route: ROUTES.CART_LANDING, user: 'ann' })
  await answerWarnings()
  expect(requests.map(({ call }) => call)).toEqual(['DELETE /cart/item/1'])
  await reply('DELETE /cart/item/1', 204)
  while (requests.some(({ call }) => call === PAGE)) await reply(PAGE, 200, cart([order('bob', 2)]))
  expect(shown()).toEqual(['Record 2'])
})
