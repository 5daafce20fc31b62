import type { Message } from '../records'
import { logoutReducer, rootReducer, type RootState } from '../rootReducer'
import { action, type Action } from '../slice'
import { slices } from './slices'

jest.mock('@/platform/outside')

const after = (...actions: Action[]) =>
  actions.reduce<RootState | undefined>(rootReducer, undefined) ?? rootReducer(undefined, { type: '' })

const pagination = { page: 1, pages: 9, items: 250, urls: { next: 'next', last: 'last' } }

it('touches only the slices that know the action', () => {
  const before = after()
  expect(rootReducer(before, { type: 'UNKNOWN' })).toBe(before)
  const { getCurrency, ...others } = rootReducer(before, slices.getCurrency.success([]))
  expect(getCurrency).not.toBe(before.getCurrency)
  expect(Object.entries(others).filter(([key, slice]) => slice !== before[key as keyof RootState])).toEqual(
    [],
  )
})

it('puts all slices back to their start at a logout', () => {
  const start = after()
  expect(after(slices.userIdentity.success({ id: 1, username: 'ada' }), logoutReducer())).toEqual(start)
  expect(start).toMatchObject({
    userProfileReducer: { getUserProfileLoading: true },
    userIdentity: { userloggedIn: false },
    updateWantlistPerformanceReducer: { loadingPercentage: 100 },
  })
})

it('keeps the count of the cart when the cart is emptied and when no number has come', () => {
  const count = action<number | undefined>('UPDATE_CART_ITEM_COUNT')
  const { getCartItem } = after(count(3), count(undefined), action('CLEAR_DATA')())
  expect(getCartItem).toMatchObject({ getCartItemTotalItems: 3, getCartItemLoading: true })
})

it('adds the next page of the cart to the first, whatever count of its items is known', () => {
  const pageOf = (page: number, username: string) =>
    slices.getCartItem.success({
      items: [
        {
          seller: { username },
          cart_items: [],
          subtotal: { value: 9, formatted: '€9.00' },
          shipping_methods: [],
        },
      ],
      pagination: { ...pagination, page },
    })
  const count = action<number | undefined>('UPDATE_CART_ITEM_COUNT')(1)
  const { getCartItemData } = after(count, pageOf(1, 'ada'), pageOf(2, 'bea')).getCartItem
  expect(getCartItemData.map(({ seller }) => seller.username)).toEqual(['ada', 'bea'])
})

it('does not take a cart that failed to load for an empty one', () => {
  const { error, success } = slices.getCartItem
  const clear = action('CLEAR_DATA')()
  expect(after(clear, error('No network')).getCartItem.getCartItemTotalOrders).toBeNull()
  const held = success({ items: [], pagination: { ...pagination, items: 2 } })
  expect(after(held, clear, error('No network')).getCartItem.getCartItemTotalOrders).toBe(2)
})

it('counts a removed friend off the total, not off the loaded ones', () => {
  const friends = ['ada', 'bea'].map((username) => ({ user: { username }, added: '' }))
  const { userFriendReducer } = after(
    slices.userFriendReducer.success({ friends, pagination }),
    action<{ friendName: string }>('GET_UPDATED_FRIENDS')({ friendName: 'ada' }),
  )
  expect(userFriendReducer).toMatchObject({
    getUserFriendSuccess: [friends[1]],
    getUserFriendTotalItems: 249,
  })
})

it('drops a deleted listing from the own inventory, and forgets the outcome when asked', () => {
  const deleted = after(
    { type: 'GET_SELF_INVENTORY_SUCCESS', payload: { listings: [{ id: 1 }, { id: 2 }], pagination } },
    { type: 'GET_INVENTORY_DETAILS_SUCCESS', payload: { id: 1, price: 5 } },
    { type: 'DELETE_INVENTORY_DETAILS_SUCCESS', payload: { item_id: 2, status: 204 } },
  )
  expect(deleted.selfInventory).toMatchObject({
    getSelfInventorySuccess: [{ id: 1, price: 5 }],
    getSelfInventoryTotalItems: 249,
  })
  expect(deleted.sellerInventoryDetails.deleteInventoryDetailsSuccess).toBeTruthy()

  const { sellerInventoryDetails } = rootReducer(deleted, action('RESET_INVENTORY_DETAILS')())
  expect(sellerInventoryDetails).toMatchObject({
    getInventoryDetailsSuccess: { id: 1 },
    deleteInventoryDetailsSuccess: null,
  })
})

describe('a change of messages', () => {
  const held = [
    { id: 1, read: true, selected: true },
    { id: 2, read: false, selected: true },
  ]
  const [first, second] = held

  // The bulk actions of the inbox give ids as text.
  it.each<[string, unknown, Record<string, unknown>[]]>([
    ['marks read', { ids: ['2'], read: true }, [{ ...first }, { id: 2, read: true, selected: false }]],
    ['deletes, whatever else it says', { ids: ['2'], deleted: true, read: true }, [{ ...first }]],
    ['removes at once', { ids: [1], deleted: false, instantRemove: true }, [{ ...second }]],
    [
      'takes all marks away',
      { ids: [], unSelectAll: true },
      held.map((one) => ({ ...one, selected: false })),
    ],
    ['changes nothing when only spam is given', { ids: [1], spam: false }, held],
    ['replaces the list by a list', [{ id: 3 }], [{ id: 3 }]],
  ])('%s', (_, update, expected) => {
    const state = after(
      { type: 'GET_MESSAGES_SUCCESS', payload: { items: held, pagination } },
      { type: 'UPDATE_MESSAGE', payload: update },
    )
    expect(state.getMessages.getMessageData).toEqual<Partial<Message>[]>(expected)
  })
})
