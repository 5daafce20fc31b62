import { act, renderHook } from '@testing-library/react-native'
import { answer, requests } from '@/state/testServer'
import { filterParameters } from './filterParameters'
import { entityOf, useCopiesSearch } from './useCopiesSearch'

jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

test.each([
  [{ title: 'Genres', backendValue: 'Funk%20%2F%20Soul' }, '&m_genre=Funk%20%2F%20Soul'],
  [{ title: 'Style', backendValue: 'R&B' }, '&m_style=R%26B'],
  [{ title: 'Media Condition', backendValue: '', displayValue: '100% (VG+)' }, '&condition=100%25%20(VG%2B)'],
  [{ title: 'Box  Set&x' }, '&box_set%26x='],
])('%j is sent as %s', (filter, sent) => {
  expect(filterParameters([filter])).toBe(sent)
})

test('only a known key with digits is searched for', () => {
  expect(entityOf('master_id', '12')).toEqual({ requestIdParams: 'master_id', id: 12 })
  expect(entityOf('master_id', '12&x=1')).toBeUndefined()
  expect(entityOf('seller_uid', 12)).toBeUndefined()
})

test('copies that are counted but not listed are reported after the last page, until a new search has more', async () => {
  const reply = (id: number, pages: number) =>
    act(async () => void (await answer(200, { items: [{ id }], pagination: { items: 7, pages } })))
  const { result } = renderHook(() => useCopiesSearch({ requestIdParams: 'release_id', id: 5 }))
  await reply(1, 2)
  expect(result.current.withheld).toBe(0)

  act(() => result.current.list.loadMore())
  act(() => result.current.list.loadMore())
  expect(requests.map(({ call }) => call)).toEqual([
    'GET /marketplace/search?page=2&release_id=5&sort=posted&order=desc&per_page=20&facet_limit=50&include_shipping_is_blocked=true',
  ])
  await reply(2, 2)
  expect(result.current.withheld).toBe(5)

  act(() => result.current.apply({ sort: { by: 'price', order: 'asc' } }))
  expect(result.current.withheld).toBe(0)
  await reply(3, 2)
  expect(result.current.withheld).toBe(0)
})

test('renewed after a purchase, the list holds as many copies as before, and goes on after them', async () => {
  const reply = (count: number) =>
    act(async () => {
      const items = Array.from({ length: count }, (_, id) => ({ id }))
      await answer(200, { items, pagination: { items: 90, pages: 5 } })
    })
  const asked = () => requests.at(-1)?.call.match(/\bpage=\d|per_page=\d+/g)
  const { result } = renderHook(() => useCopiesSearch({ requestIdParams: 'release_id', id: 5 }))
  await reply(20)
  act(() => result.current.list.loadMore())
  await reply(20)
  act(() => void result.current.list.renew())
  expect(asked()).toEqual(['page=1', 'per_page=40'])
  await reply(40)
  act(() => result.current.list.loadMore())
  expect(asked()).toEqual(['page=2', 'per_page=40'])
})

test('a renewal of several pages reloads the filters, too, and those without values are left out', async () => {
  requests.length = 0
  const values = [{ title: 'Dub', count: 1 }]
  const reply = (count: number, title: string) =>
    act(async () => {
      const items = Array.from({ length: count }, (_, id) => ({ id }))
      const pagination = { items: 101, pages: 2 }
      await answer(200, { items, filter_facets: [{ title: 'Format' }, { title, values }], pagination })
    })
  const { result } = renderHook(() => useCopiesSearch({ requestIdParams: 'release_id', id: 5 }))
  await reply(101, 'Genre')
  act(() => void result.current.list.renew())
  await reply(100, 'Style')
  await reply(1, 'Style')
  expect(result.current.facets).toEqual([{ title: 'Style', values }])
})
