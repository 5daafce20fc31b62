import { act, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { goBack, openScreen } from '@/components/routing/navigate'
import { renderScreen } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import { getCartItems } from '@/state/actions/cart'
import { clearUserFriends, getUpdatedFriend, getUserFriend } from '@/state/actions/community'
import { store, type RootState } from '@/state/store'
import { answer, requests } from '@/state/testServer'
import { useSliceList } from './useSliceList'

jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

function Friends() {
  const list = useSliceList('ada', {
    select: ({ userFriendReducer: slice }) => ({
      items: slice.getUserFriendSuccess,
      isLoading: slice.getUserFriendLoading,
      error: slice.getUserFriendError,
      nextPage: slice.getUserFriendNextPageUrl,
    }),
    load: (nextPage, rows = 2) => getUserFriend({ userName: 'ada', per_page: rows, nextPage }),
  })
  return <Text>{list.isLoading ? 'Loading' : list.items.map(({ user }) => user.username).join()}</Text>
}

test('a list whose slice was filled by another screen keeps its rows, and loads as many on the way back', async () => {
  const friends = (...names: string[]) => ({ friends: names.map((username) => ({ user: { username } })) })
  await renderScreen(Friends, { user: 'ada' })
  await act(() => answer(200, friends('ann', 'bea', 'cai')))
  await act(async () => openScreen(ROUTES.ITEMS_I_WANT))
  act(() => {
    store.dispatch(clearUserFriends())
    void store.dispatch(getUserFriend({ userName: 'bob' }))
  })
  await act(() => answer(200, friends('eve')))

  await act(async () => goBack())
  screen.getByText('ann,bea,cai')
  expect(requests.map(({ call }) => call)).toEqual(['GET /users/ada/friends?per_page=3'])

  await act(async () => openScreen(ROUTES.ITEMS_I_WANT))
  act(() => void store.dispatch(getUserFriend({ userName: 'bob' })))
  await act(async () => goBack())
  screen.getByText('ann,bea,cai')
  // Only the reply to the newest request counts.
  requests.splice(0, 2)
  await act(() => answer(500, {}))
  screen.getByText('ann,bea,cai')

  await act(async () => openScreen(ROUTES.ITEMS_I_WANT))
  await act(async () => goBack())
  await act(() => answer(200, friends('bea', 'cai')))
  screen.getByText('bea,cai')
})

const select = ({ getCartItem: slice }: RootState) => ({
  items: slice.getCartItemData,
  isLoading: slice.getCartItemLoading,
  error: slice.getCartItemError,
  nextPage: slice.getCartItemNextPageUrl,
})

function Cart() {
  const load = () => getCartItems({ page: 1 })
  const list = useSliceList('cart', { select, load, refreshesOnReturn: true })
  return <Text>{list.isLoading ? 'Loading' : `${list.items.length} orders`}</Text>
}

test('a list that refreshes on the way back shows the rows that another screen has loaded meanwhile', async () => {
  const reply = { items: [{ seller: { username: 'ann' } }] }
  await renderScreen(Cart, { user: 'ada' })
  await act(() => answer(200, reply))
  await act(async () => openScreen(ROUTES.ITEMS_I_WANT))
  act(() => void store.dispatch(getCartItems({ page: 1 })))
  await act(() => answer(200, { items: [...reply.items, { seller: { username: 'bea' } }] }))

  await act(async () => goBack())
  expect(requests).toHaveLength(1)
  screen.getByText('2 orders')
})

test('a list whose only row was removed on its own page does not show it again', async () => {
  requests.length = 0
  await renderScreen(Friends, { user: 'ada' })
  await act(() => answer(200, { friends: [{ user: { username: 'ann' } }] }))
  await act(async () => openScreen(ROUTES.ITEMS_I_WANT))
  act(() => void store.dispatch(getUpdatedFriend({ friendName: 'ann' })))
  await act(async () => goBack())
  expect(screen.queryByText('ann')).toBeNull()
})
