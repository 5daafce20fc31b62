import { act, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { goBack, openScreen } from '@/components/routing/navigate'
import { renderScreen } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import { getCartItems } from '@/state/actions/cart'
import { store, type RootState } from '@/state/store'
import { answer, requests } from '@/state/testServer'
import { useSliceList } from './useSliceList'

jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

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

test('a list that refreshes on the way back keeps its rows, also when another screen has loaded them', async () => {
  const reply = { items: [{ seller: { username: 'ann' } }] }
  await renderScreen(Cart, { user: 'ada' })
  await act(() => answer(200, reply))
  await act(async () => openScreen(ROUTES.ITEMS_I_WANT))
  act(() => void store.dispatch(getCartItems({ page: 1 })))
  await act(() => answer(200, reply))

  await act(async () => goBack())
  expect(requests).toHaveLength(1)
  screen.getByText('1 orders')
})
