import { act, fireEvent, screen } from '@testing-library/react-native'
import { renderScreen, shownRoute } from '@/components/testing/renderScreen'
import { goBack, openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { clearBuyerAddressData } from '@/state/actions/account'
import { addToCartMusicItem, deleteCartItems } from '@/state/actions/cart'
import { getBuyerAddressFetchSuccess } from '@/state/actions/steps'
import { onChanged, tellReturn } from '@/state/changes'
import type { BuyerAddress, CartItem, CartOrder, Price } from '@/state/records'
import { store } from '@/state/store'
import { answer, requests } from '@/state/testServer'
import { Checkout } from './Checkout'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)
jest.mock('@/components/hooks/useCartItemCount', () => ({ useCartItemCount: () => async () => {} }))
jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] })

const price = (value: number) => ({ value, formatted: `$${value}`, curr_abbr: 'USD' })
const tax = (value: number) => ({ display_name: `Tax ${value}`, price: price(value) })
const release = { id: 1, title: 'A', artist: 'B', format: 'LP', resource_url: '' }
const item: CartOrder = {
  seller: { username: 'bob', min_order_total: '12' },
  cart_items: [{ item_id: 1, release, media_condition: '', sleeve_condition: '', price: price(10) }],
  subtotal: price(10),
  shipping_methods: [{ price: price(5), tax: [tax(1.5), tax(2)] }, { price: price(9.1) }],
}
const record = (username = 'bob') => ({
  seller: { uid: 4, username },
  shipping_methods: [
    { method_id: 31, method_name: 'Slow', price: {} },
    { method_id: 32, method_name: 'Fast', price: {} },
  ],
  payment_methods: ['paypal_commerce'],
})

const reply = (status: number, body?: Record<string, unknown>) => act(() => answer(status, body))
const placeOrder = () => act(async () => fireEvent.press(screen.getByLabelText('Place order')))
const calls = () => requests.map(({ call }) => call)

const purchase = (id: number, { status_id = 3, release_id = 1, cost = 10, username = 'bob' } = {}) => ({
  id,
  status_id,
  seller: { username },
  items: [{ release_id, price: price(cost) }],
  shipping: price(5),
})

let held: Partial<BuyerAddress>
let purchases: ReturnType<typeof purchase>[]
/** Answers the requests for cart, address and purchases that come before an order is sent, and after it has failed. */
async function cartHolds(...items: CartOrder[]) {
  await reply(200, { items })
  await reply(200, held)
  await reply(200, { items: purchases, pagination: { page: 1, pages: 1 } })
}

async function open(address: Partial<BuyerAddress>) {
  requests.length = 0
  held = address
  purchases = [purchase(1)]
  await renderScreen(Checkout, {
    route: ROUTES.SHOP_CHECKOUT,
    params: { item },
    user: 'ann',
    prepare: () => store.dispatch(getBuyerAddressFetchSuccess(address as BuyerAddress)),
  })
  await reply(200, address)
}

/** Places an order whose cart is as the buyer has seen it. Its reply is still to come. */
async function sendOrder() {
  await open({ name: 'Ann' })
  await reply(200, record())
  await placeOrder()
  await cartHolds(item)
}

test('the total has every tax of the chosen method, and that method is ordered once', async () => {
  await open({ name: 'Ann' })
  await reply(200, record())
  screen.getByText('$18.50')
  screen.getByText(/Seller has a \$12\.00 order minimum/)
  fireEvent.press(screen.getByText('Fast'))
  screen.getByText('$19.10')

  await placeOrder()
  await cartHolds(item)
  await reply(422, { message: 'Not today' })
  await cartHolds(item)
  screen.getByText('Not today')
  await placeOrder()
  await placeOrder()
  await cartHolds(item)
  await placeOrder()
  expect(requests).toMatchObject([{ call: 'POST /purchases', body: { seller_uid: 4, shipping_method: 32 } }])
  await reply(201, { id: 9 })
  expect(shownRoute()).toMatchObject({ name: ROUTES.PAY_NOW, params: { purchaseId: 9, fromCheckout: true } })
})

test('an address that could not be loaded is not called missing', async () => {
  requests.length = 0
  await renderScreen(Checkout, {
    route: ROUTES.SHOP_CHECKOUT,
    params: { item },
    user: 'ann',
    prepare: () => store.dispatch(clearBuyerAddressData()),
  })
  await reply(500)
  await reply(200, record())
  expect(screen.queryByText(/^You must setup/)).toBeNull()

  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Retry' })))
  await reply(200, { name: 'Ann', address1: '7 Garden Street', city: 'Köln' })
  screen.getByText('Ann 7 Garden Street Köln')
  expect(screen.queryByText('Your saved address could not be loaded.')).toBeNull()
})

test('an order without changes is sent at once, also when the address comes late', async () => {
  requests.length = 0
  await renderScreen(Checkout, {
    route: ROUTES.SHOP_CHECKOUT,
    params: { item },
    user: 'ann',
    prepare: () => store.dispatch(clearBuyerAddressData()),
  })
  await reply(200, { name: 'Ann', country: 'Canada' })
  await reply(200, record())
  await placeOrder()
  expect(calls()).toHaveLength(3)
  while (requests.length > 0) await reply(500)
})

test.each<[string, { copy?: Partial<CartItem>; to?: Partial<BuyerAddress>; subtotal?: Price }, string]>([
  ['price', { copy: { price: price(30) } }, '$39.10'],
  ['currency', { subtotal: { ...price(10), curr_abbr: 'EUR' } }, '€19.10'],
  ['grade', { copy: { media_condition: 'Poor (P)' } }, '$19.10'],
  ['address', { to: { address1: '7 Garden Street' } }, '$19.10'],
])(
  'an order whose %s has changed is shown anew, with the chosen method, and not sent',
  async (_, now, total) => {
    await open({ name: 'Ann', address1: '1 Old Road' })
    await reply(200, record())
    fireEvent.press(screen.getByText('Fast'))
    await placeOrder()
    const { copy = {}, subtotal = item.subtotal } = now
    const changed = { ...item, subtotal, cart_items: item.cart_items.map((one) => ({ ...one, ...copy })) }
    held = { ...held, ...now.to }
    await cartHolds(changed)
    await reply(200, { items: [changed] })
    await reply(200, record())
    screen.getByText(/because it has changed/)
    screen.getByText(total)
    screen.getByText(new RegExp(String(held.address1)))
    for (const looked of [1000, 1400]) {
      jest.advanceTimersByTime(looked)
      await placeOrder()
    }
    expect(calls()).toEqual([])
    jest.advanceTimersByTime(1500)
    await placeOrder()
    expect(calls()).toHaveLength(3)
    while (requests.length > 0) await reply(500)
  },
)

test.each([
  ['without that record', 204, [1]],
  ['with it if that is refused, and tells so', 422, [1, 2]],
])('a checkout that is opened during a removal shows the order %s', async (_, status, ids) => {
  requests.length = 0
  await renderScreen(Checkout, {
    route: ROUTES.SHOP_CHECKOUT,
    params: { item: { ...item, isOutdated: true } },
    user: 'ann',
    prepare() {
      store.dispatch(getBuyerAddressFetchSuccess({ name: 'Ann' } as BuyerAddress))
      void store.dispatch(deleteCartItems({ itemId: 2 }))
    },
  })
  expect(calls()).toEqual(['DELETE /cart/item/2', 'GET /users/ann/settings/buyer/address'])
  await reply(status)
  await reply(200, { name: 'Ann' })
  const cart_items = ids.map((item_id) => ({ ...item.cart_items[0], item_id }))
  const left = { ...item, cart_items, shipping_methods: [{ price: price(3) }] }
  if (status === 204) await reply(200, { items: [left] })
  for (const body of [{ items: [left] }, record()]) await reply(200, body)
  screen.getByText(status === 204 ? '$13.00' : '$23.00')
  expect(screen.queryAllByText(/^This order still includes/)).toHaveLength(ids.length - 1)
  jest.advanceTimersByTime(1000)
  await placeOrder()
  expect(calls()).toEqual([])
  jest.advanceTimersByTime(1600)
  await placeOrder()
  expect(calls()).toHaveLength(3)
  while (requests.length > 0) await reply(500)
})

test('an order that empties the cart does not close its checkout, even while that is being reloaded', async () => {
  await open({ name: 'Ann' })
  await reply(200, record())
  await act(async () => tellReturn('longReturn'))
  await placeOrder()
  await reply(200, { items: [item] })
  await cartHolds(item)
  expect(calls()).toEqual(['GET /cart/seller/bob', 'POST /purchases'])
  await reply(404, { message: 'Nothing from this seller is in your cart.' })
  screen.getByText('Order Total')
  await reply(201, { id: 9 })
  expect(screen.queryByText(/in your cart|^Your cart no longer/)).toBeNull()
  expect(shownRoute()).toMatchObject({ name: ROUTES.PAY_NOW, params: { purchaseId: 9 } })
})

test('an order is sent even if the buyer opens other pages right after the press', async () => {
  await open({ name: 'Ann' })
  await reply(200, record())
  await placeOrder()
  act(() => openScreen(ROUTES.PAY_NOW, { purchaseId: 8 }))
  act(() => openScreen(ROUTES.SELLER_TERMS_CONDITION, { item }))
  await cartHolds(item)
  expect(calls()).toEqual(['POST /purchases'])
  await reply(201, { id: 9 })
  expect(shownRoute()).toMatchObject({ name: ROUTES.PAY_NOW, params: { purchaseId: 9 } })
  act(goBack)
  expect(shownRoute()).toMatchObject({ name: ROUTES.PAY_NOW, params: { purchaseId: 8 } })
})

test.each([
  ['takes back an order that has not been sent', false, 'Your order was not placed.'],
  ['says that an order already sent may have been placed', true, /^Too late to cancel: your order may have/],
])('"Cancel" %s', async (_, isOut, words) => {
  await open({ name: 'Ann' })
  await reply(200, record())
  await placeOrder()
  if (isOut) await cartHolds(item)
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Cancel' })))
  screen.getByText(words)
  if (!isOut) await cartHolds(item)
  expect(calls()).toEqual(isOut ? ['POST /purchases'] : [])
  if (isOut) await reply(201, { id: 9 })
})

test('removing a record takes back an order that has not been sent yet', async () => {
  await open({ name: 'Ann' })
  await reply(200, record())
  await placeOrder()
  jest.advanceTimersByTime(500)
  void store.dispatch(deleteCartItems({ itemId: 1 }))
  await cartHolds(item)
  screen.getByText(/^Your order was not placed because you/)
  expect(calls()).toEqual(['DELETE /cart/item/1'])
  await reply(204)
  while (requests.length > 0) await reply(500)
})

test('an order waits for a change of the cart, and is not sent when that fails or has just failed', async () => {
  await open({ name: 'Ann' })
  await reply(200, record())
  for (const status of [422, 204]) {
    const removal = store.dispatch(deleteCartItems({ itemId: 1 }))
    await placeOrder()
    expect(calls()).toEqual(['DELETE /cart/item/1'])
    await reply(status)
    await removal
    if (status === 204) continue
    screen.getByText(/Your order was not placed/)
    jest.advanceTimersByTime(700)
    await placeOrder()
    expect(calls()).toEqual([])
    jest.advanceTimersByTime(900)
  }
  expect(calls()).toContain('GET /users/ann/settings/buyer/address')
  while (requests.length > 0) await reply(500)
})

test('an order that may have been placed can only be tried again, and is found among similar purchases', async () => {
  const heard = jest.fn()
  onChanged(heard)
  await sendOrder()
  await reply(504)
  await cartHolds(item)
  screen.getByText(/has not been confirmed/)
  expect(screen.queryByText('Fast')).toBeNull()
  // Reloads an open list of purchases, where the buyer will look for the order.
  expect(heard).toHaveBeenCalledWith(expect.arrayContaining(['purchases']), true)

  // The first attempt is carried out late, right before the second.
  await act(async () => fireEvent.press(screen.getByText('Retry')))
  await cartHolds(item)
  await reply(422, { message: 'Your cart holds nothing.' })
  purchases.push(
    purchase(5, { username: 'eve' }),
    purchase(6, { release_id: 2 }),
    purchase(7, { status_id: 7 }),
    purchase(8, { cost: 25 }),
    purchase(9),
  )
  await cartHolds()
  expect(calls()).toEqual([])
  expect(screen.queryByText('Your cart holds nothing.')).toBeNull()
  expect(shownRoute()).toMatchObject({ name: ROUTES.PAY_NOW, params: { purchaseId: 9 } })
})

test.each([
  ['closes', undefined],
  ['is closed on the way back from the terms', ROUTES.SELLER_TERMS_CONDITION],
] as const)('a checkout whose order was paid elsewhere %s', async (_, above) => {
  await sendOrder()
  await reply(504)
  await cartHolds(item)
  await act(async () => fireEvent.press(screen.getByText('Retry')))
  if (above) act(() => openScreen(above, { item }))
  purchases.push(purchase(9, { status_id: 5 }))
  await cartHolds()
  screen.getByText(/^Your cart no longer has any items from this seller/)
  if (above) await act(async () => goBack())
  expect(shownRoute()?.name).toBe('Beneath')
})

test('a refused order whose only copy has been sold meanwhile closes its checkout', async () => {
  await sendOrder()
  await reply(422, { message: 'Sold' })
  await cartHolds()
  screen.getByText('Sold')
  // An earlier order that nobody could confirm may have taken it.
  screen.getByText(/is in your purchases/)
  expect(shownRoute()?.name).toBe('Beneath')
})

test.each([
  ['finds nothing of its order in the cart', true, 200],
  ['opens from a cart that still shows what is sold', false, 404],
])('a checkout that %s closes, and says where to look', async (_, isOutdated, status) => {
  requests.length = 0
  await renderScreen(Checkout, {
    route: ROUTES.SHOP_CHECKOUT,
    params: { item: { ...item, isOutdated } },
    user: 'ann',
    prepare: () => store.dispatch(getBuyerAddressFetchSuccess({ name: 'Ann' } as BuyerAddress)),
  })
  await reply(200, { name: 'Ann' })
  await reply(status, { items: [], message: 'Nothing from this seller is in your cart.' })
  screen.getByText(/^Your cart no longer has any items from this seller/)
  expect(shownRoute()?.name).toBe('Beneath')
})

test('an order that the browser has sent twice is not called refused', async () => {
  await sendOrder()
  purchases.push(purchase(9))
  await reply(422, { message: 'Your cart holds nothing.' })
  await cartHolds()
  expect(shownRoute()).toMatchObject({ name: ROUTES.PAY_NOW, params: { purchaseId: 9 } })
})

test('a record is added to the cart only once the order has ended, and its failure stops no order', async () => {
  await open({ name: 'Ann' })
  await reply(200, record())
  const first = store.dispatch(addToCartMusicItem({ id: 7 }))
  await placeOrder()
  await reply(422, { message: 'Sold out' })
  await first
  const second = store.dispatch(addToCartMusicItem({ id: 8 }))
  await cartHolds(item)
  expect(calls()).toEqual(['POST /purchases'])
  await reply(201, { id: 9 })
  await act(() =>
    answer(
      201,
      '',
      requests.find(({ call }) => call === 'POST /cart/item'),
    ),
  )
  expect(await second).toBe('success')
  requests.length = 0
})

test('an earlier unpaid purchase is not mistaken for an order that was never sent', async () => {
  await open({ name: 'Ann' })
  await reply(200, record())
  await placeOrder()
  await cartHolds()
  screen.getByText(/Your cart no longer has any items from this seller/)
  expect(calls()).toEqual([])
})

test('a seller who does not ship to the address is named as the reason', async () => {
  await open({ name: 'Ann' })
  await reply(200, { ...record(), shipping_methods: [] })
  await placeOrder()
  expect(screen.getAllByText('This item does not ship to your country.').length).toBeGreaterThan(0)
  expect(calls()).toEqual([])
})

test('no order is sent without this seller’s record, or without an address', async () => {
  await open({ name: '' })
  await placeOrder()
  expect(screen.queryByText(/^Please check/)).toBeNull()
  await reply(500)
  for (const seller of ['eve', 'bob']) {
    await placeOrder()
    expect(calls()).toEqual(['GET /cart/seller/bob'])
    await reply(200, record(seller))
  }
  await placeOrder()
  screen.getByText('Click setup below to enter your shipping information')
  expect(calls()).toEqual([])
})

test('only an order that was placed takes its records out of the cart', async () => {
  const held = () => store.getState().getCartItem.getCartItemData.length
  await open({ name: 'Ann' })
  store.dispatch({ type: 'GET_CART_ITEM_SUCCESS', payload: { items: [item], pagination: { page: 1 } } })
  await reply(200, record())
  await placeOrder()
  await cartHolds(item)
  await reply(422, { message: 'Not today' })
  await cartHolds(item)
  expect(held()).toBe(1)
  await placeOrder()
  await cartHolds(item)
  await reply(201, { id: 9 })
  expect(held()).toBe(0)
})
