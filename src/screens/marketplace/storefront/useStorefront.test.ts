import { act, renderHook } from '@testing-library/react-native'
import { answer, requests } from '@/state/testServer'
import { useStorefront } from './useStorefront'

jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

beforeEach(() => {
  requests.length = 0
  jest.useFakeTimers({ doNotFake: ['setImmediate'] })
})
afterEach(() => jest.useRealTimers())

const calls = () => requests.map(({ call }) => call)
const reply = (to: string, status: number, data?: unknown) =>
  act(
    async () =>
      void (await answer(
        status,
        data,
        requests.findLast(({ call }) => call.includes(to)),
      )),
  )
const listed = (id: number) => ({
  listings: [{ id, seller: { uid: 9 }, release: {} }],
  pagination: { items: 1 },
})
const inventory = (query: string, order: string, sort: string) =>
  `GET /users/a%2Fb/inventory?page=1&query=${query}&per_page=50&sort_order=${order}&sort=${sort}&status=For%20Sale`
const wanted = (sort: string, order: string) =>
  `GET /marketplace/mywants?seller_uid=9&status=For%20Sale&facet_limit=50&sort=${sort}&order=${order}`

async function open() {
  const { result } = renderHook(() => useStorefront({ username: 'a/b' }, false))
  await reply('/inventory', 200, listed(1))
  await reply('mywants', 200, { items: [{ id: 2 }], pagination: { items: 1 } })
  requests.length = 0
  return result
}

test('the wanted items wait for the seller’s id, and come in the order that the pill names', async () => {
  renderHook(() => useStorefront({ username: 'a/b' }, true))
  expect(calls()).toEqual(['GET /users/a%2Fb', inventory('', 'desc', 'listed')])
  await reply('/inventory', 200, { listings: [] })
  expect(calls()).toEqual(['GET /users/a%2Fb'])
  await reply('/users', 200, { id: 9, username: 'a/b' })
  expect(calls()).toEqual([wanted('posted', 'desc')])
})

test('the view that appears is loaded with the applied sort, and a waiting search is dropped', async () => {
  const view = await open()
  act(() => view.current.changeText('dub'))
  act(() => view.current.toggleView())
  act(() => void jest.advanceTimersByTime(700))
  expect(calls()).toEqual([])

  act(() => view.current.applySort({ by: 'item', order: 'asc' }))
  act(() => view.current.toggleView())
  expect(calls()).toEqual([wanted('title', 'asc'), inventory('', 'asc', 'item')])
})

test('a failed sort keeps the rows and puts the earlier sort back; an overtaken reply is dropped', async () => {
  const view = await open()
  act(() => view.current.changeText('r&b'))
  act(() => void jest.advanceTimersByTime(700))
  act(() => view.current.applySort({ by: 'price', order: 'asc' }))
  expect(calls()).toEqual([inventory('r%26b', 'desc', 'listed'), inventory('r%26b', 'asc', 'price')])
  expect(view.current.sort.by).toBe('price')

  await reply('sort=price', 401)
  await reply('sort=listed', 200, listed(3))
  expect(calls()).toEqual([])
  expect(view.current.sort).toEqual({ by: 'listed', order: 'desc' })
  expect(view.current.listings).toMatchObject({ hasFailed: true, items: [{ id: 1 }] })
})

test('a failed load is repeated, also by a renewal and after the end of the list was reached', async () => {
  const view = await open()
  act(() => view.current.changeText('dub'))
  act(() => void jest.advanceTimersByTime(700))
  await reply('query=dub', 401)
  requests.length = 0
  act(() => view.current.listings.loadMore())
  act(() => view.current.listings.retry())
  expect(calls()).toEqual([inventory('dub', 'desc', 'listed')])
  await reply('query=dub', 401)
  act(() => void view.current.listings.renew())
  expect(calls()).toEqual([expect.stringContaining('query=dub')])
})

test('after a sort that failed during a renewal, the end of the list goes on with the earlier one', async () => {
  const view = await open()
  act(() => void view.current.listings.renew())
  act(() => view.current.applySort({ by: 'price', order: 'asc' }))
  await reply('sort=price', 401)
  requests.length = 0
  act(() => view.current.listings.loadMore())
  expect(calls()).toEqual([inventory('', 'desc', 'listed')])
})
