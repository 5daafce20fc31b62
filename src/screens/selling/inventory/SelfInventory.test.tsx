import { act, screen } from '@testing-library/react-native'
import { PagedList } from '@/components/lists/PagedList'
import { renderScreen } from '@/components/testing/renderScreen'
import { addToInventoryAPI, deleteInventoryDetails, getInventoryDetails } from '@/state/actions/inventory'
import { store } from '@/state/store'
import { answer, requests } from '@/state/testServer'
import { EMPTY_LISTING, listingOf } from '../form/listingForm'
import { SelfInventory } from './SelfInventory'

jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

/** A page of listings, from this id on. */
const page = (number: number, firstId: number, count = 20) => ({
  listings: Array.from({ length: count }, (_, place) => ({
    id: firstId + place,
    status: 'Draft',
    release: {},
  })),
  pagination: {
    page: number,
    items: 100,
    urls: { next: `/inventory?from=${firstId + count}&page=${number + 1}` },
  },
})

async function loadMore(reply: unknown) {
  act(() => screen.UNSAFE_getByType(PagedList).props['list'].loadMore())
  return (await act(() => answer(200, reply))).call
}

test.each([
  ['a removal', () => store.dispatch(deleteInventoryDetails({ item_id: 3 })), 204],
  ['a removal elsewhere', () => store.dispatch(getInventoryDetails({ item_id: 3 })), 404],
  [
    'a new listing',
    () => store.dispatch(addToInventoryAPI({ ...listingOf(EMPTY_LISTING), release_id: 1 })),
    201,
  ],
])('after %s all rows are read again, and the next page follows them', async (_, change, status) => {
  await renderScreen(SelfInventory, { user: 'ann' })
  await act(() => answer(200, page(1, 1)))
  expect(await loadMore(page(2, 21))).toBe('GET /inventory?from=21&page=2')

  await act(async () => void change())
  await act(() => answer(status, '', requests.at(-1)))
  const { call } = await act(() => answer(200, page(1, 51, 40)))
  expect(call).toMatch(/^GET \/users\/ann\/inventory\?page=1&.*per_page=40&/)
  expect(await loadMore(page(2, 91))).toBe('GET /inventory?from=91&page=2')
})
