import { act, screen } from '@testing-library/react-native'
import { PagedList } from '@/components/lists/PagedList'
import { renderScreen } from '@/components/testing/renderScreen'
import { deleteInventoryDetails, getInventoryDetails } from '@/state/actions/inventory'
import { store } from '@/state/store'
import { answer, requests } from '@/state/testServer'
import { SelfInventory } from './SelfInventory'

jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

/** A page of twenty listings, from this id on. */
const page = (number: number, firstId: number) => ({
  listings: Array.from({ length: 20 }, (_, place) => ({ id: firstId + place, status: 'Draft' })),
  pagination: { page: number, items: 100, urls: { next: `/inventory?page=${number + 1}` } },
})

async function loadMore(reply: unknown) {
  act(() => screen.UNSAFE_getByType(PagedList).props['list'].loadMore())
  return (await act(() => answer(200, reply))).call
}

test.each([
  ['here', deleteInventoryDetails({ item_id: 3 }), 204],
  ['elsewhere', getInventoryDetails({ item_id: 3 }), 404],
])('after a removal %s the listing that has moved up is not skipped', async (_, action, status) => {
  await renderScreen(SelfInventory, { user: 'ann' })
  await act(() => answer(200, page(1, 1)))
  expect(await loadMore(page(2, 21))).toBe('GET /inventory?page=2')

  await act(async () => void store.dispatch(action))
  await act(() => answer(status, '', requests.at(-1)))
  expect(await loadMore(page(2, 22))).toMatch(/^GET \/users\/ann\/inventory\?page=2&/)
  expect(await loadMore(page(3, 42))).toBe('GET /inventory?page=3')
  const ids = new Set(store.getState().selfInventory.getSelfInventorySuccess.map(({ id }) => id))
  expect([ids.size, ids.has(3)]).toEqual([60, false])
})
