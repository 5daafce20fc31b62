import { act, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { renderScreen } from '@/components/testing/renderScreen'
import { addToCartMusicItem } from '@/state/actions/cart'
import { tellChanged } from '@/state/changes'
import { store } from '@/state/store'
import { answer, requests } from '@/state/testServer'
import { useMoreCopies } from './MoreCopies'
import { useListing } from './useListing'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

function Listing() {
  const { data, isSoldOut } = useListing(7)
  return <Text>{isSoldOut ? 'Unavailable' : data?.in_cart ? 'In the cart' : 'For sale'}</Text>
}

test('a listing that is opened while an earlier press puts it into the cart shows how that ended', async () => {
  await renderScreen(Listing, { user: 'ann' })
  await act(() => answer(200, { id: 7, release: {} }))
  screen.getByText('For sale')
  void store.dispatch(addToCartMusicItem({ id: 7 }))
  await act(() => answer(201))
  await act(() => answer(200, { id: 7, release: {}, in_cart: true }))
  screen.getByText('In the cart')
})

test('a copy that is gone is for sale again once it can be read, and not when the connection fails', async () => {
  await renderScreen(Listing, { user: 'ann' })
  await act(() => answer(200, { id: 7, release: {} }))
  for (const status of [404, 0]) {
    await act(async () => tellChanged(['cart']))
    await act(() => answer(status))
    screen.getByText('Unavailable')
  }
  await act(async () => tellChanged(['cart']))
  await act(() => answer(200, { id: 7, release: {} }))
  screen.getByText('For sale')
})

test.each([
  [404, 200, 'For sale'],
  [200, 404, 'Unavailable'],
])('a reply %d is ignored once a later %d has overtaken it', async (earlier, later, text) => {
  await renderScreen(Listing, { user: 'ann' })
  await act(() => answer(200, { id: 7, release: {} }))
  for (let load = 0; load < 2; load++) await act(async () => tellChanged(['cart']))
  const [first, second] = requests
  await act(() => answer(later, { id: 7, release: {} }, second))
  await act(() => answer(earlier, { id: 7, release: {} }, first))
  screen.getByText(text)
})

test('the other copies stay when the connection fails', async () => {
  const Copies = () => <Text>{`${useMoreCopies(5, 7).length} more`}</Text>
  await renderScreen(Copies, { user: 'ann' })
  await act(() => answer(200, { items: [7, 8].map((id) => ({ id, item_id: id })) }))
  await act(async () => tellChanged(['market']))
  await act(() => answer(0))
  screen.getByText('1 more')
})
