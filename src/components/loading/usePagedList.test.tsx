import { act, renderHook, waitFor } from '@testing-library/react-native'
import type { ListPage } from './listPages'
import { useKeptRows } from './useKeptRows'
import { usePagedList } from './usePagedList'

type Reply = (page: ListPage<string, number>) => void

function setUp(
  useAround = (
    list: ReturnType<typeof usePagedList<string, number>>,
  ): typeof list | ReturnType<typeof useKeptRows<string>> => list,
) {
  const asked: { query: string; next?: number; rows?: number; reply: Reply; fail: () => void }[] = []
  const hook = renderHook(
    ({ query }: { query: string }) =>
      useAround(
        usePagedList<string, number>(
          query,
          (next, rows) =>
            new Promise((reply, reject) =>
              asked.push({ query, next, rows, reply, fail: () => reject(new Error('lost')) }),
            ),
        ),
      ),
    { initialProps: { query: 'a' } },
  )
  return { asked, hook }
}

test('pages follow one another, one at a time', async () => {
  const { asked, hook } = setUp()
  await act(async () => asked[0]?.reply({ items: ['1'], next: 2 }))
  act(() => {
    hook.result.current.loadMore()
    hook.result.current.loadMore()
  })
  expect(asked.map(({ next }) => next)).toEqual([undefined, 2])
  await act(async () => asked[1]?.reply({ items: ['2'] }))
  expect(hook.result.current.items).toEqual(['1', '2'])
  act(() => hook.result.current.loadMore())
  expect(asked).toHaveLength(2)
})

test('a late reply of the former query is dropped', async () => {
  const { asked, hook } = setUp()
  hook.rerender({ query: 'b' })
  await act(async () => asked[1]?.reply({ items: ['new'] }))
  await act(async () => asked[0]?.reply({ items: ['old'] }))
  expect(hook.result.current.items).toEqual(['new'])
})

test('a failure keeps the rows, and a retry asks for the same page', async () => {
  const { asked, hook } = setUp()
  await act(async () => asked[0]?.reply({ items: ['1'], next: 2 }))
  act(() => hook.result.current.loadMore())
  await act(async () => asked[1]?.fail())
  expect(hook.result.current).toMatchObject({ items: ['1'], hasFailed: true, isLoadingNext: false })
  act(() => hook.result.current.loadMore())
  expect(asked).toHaveLength(2)
  act(() => hook.result.current.retry())
  await act(async () => asked[2]?.reply({ items: ['2'] }))
  expect(asked[2]?.next).toBe(2)
  await waitFor(() => expect(hook.result.current).toMatchObject({ items: ['1', '2'], hasFailed: false }))
})

test('neither the rows nor the next page of the former query outlive it', async () => {
  const { asked, hook } = setUp()
  await act(async () => asked[0]?.reply({ items: ['old'], next: 2, total: 9 }))
  hook.rerender({ query: 'b' })
  await act(async () => asked[1]?.fail())
  act(() => hook.result.current.loadMore())
  expect(hook.result.current).toMatchObject({ items: [], total: undefined, failed: 'first' })
  expect(asked).toHaveLength(2)
})

test('kept rows outlast failed queries, take changes, and get no page of another order', async () => {
  const { asked, hook } = setUp(useKeptRows)
  await act(async () => asked[0]?.reply({ items: ['old'], next: 2, total: 9 }))
  hook.rerender({ query: 'b' })
  expect(hook.result.current).toMatchObject({ items: [], isLoading: true })
  await act(async () => asked[1]?.fail())
  act(() => hook.result.current.change((items) => items.map((item) => `${item}, marked`)))
  hook.rerender({ query: 'c' })
  await act(async () => asked[2]?.fail())
  act(() => hook.result.current.loadMore())
  expect(hook.result.current).toMatchObject({ items: ['old, marked'], total: 9, hasFailed: true })

  act(() => hook.result.current.retry())
  await act(async () => asked[3]?.reply({ items: ['new'] }))
  expect(asked.map(({ query, next }) => query + (next ?? ''))).toEqual(['a', 'b', 'c', 'c'])
  expect(hook.result.current).toMatchObject({ items: ['new'], hasFailed: false })
})

test('a refresh drops the next page that is under way, and keeps the rows when it fails', async () => {
  const { asked, hook } = setUp()
  await act(async () => asked[0]?.reply({ items: ['1'], next: 2 }))
  act(() => hook.result.current.loadMore())
  act(() => void hook.result.current.refresh())
  await act(async () => asked[1]?.reply({ items: ['2'] }))
  await act(async () => asked[2]?.fail())
  expect(hook.result.current).toMatchObject({ items: ['1'], failed: 'refresh' })
  act(() => hook.result.current.retry())
  await act(async () => asked[3]?.reply({ items: ['0', '1'] }))
  expect(hook.result.current).toMatchObject({ items: ['0', '1'], hasFailed: false })
})

test('after a failed refresh, as of another sort, the earlier rows still have their next page', async () => {
  const { asked, hook } = setUp()
  await act(async () => asked[0]?.reply({ items: ['1'], next: 2 }))
  act(() => void hook.result.current.refresh())
  await act(async () => asked[1]?.fail())
  act(() => hook.result.current.loadMore())
  expect(asked[2]?.next).toBe(2)
})

test('a renewal asks for as many rows as are shown; after a failed one, so do a retry and the end of the list', async () => {
  const { asked, hook } = setUp()
  await act(async () => asked[0]?.reply({ items: ['1', '2'], next: 2 }))
  act(() => void (hook.result.current as ReturnType<typeof usePagedList<string, number>>).renew())
  await act(async () => asked[1]?.fail())
  for (const step of ['retry', 'loadMore', 'retry'] as const) {
    act(() => hook.result.current[step]())
    await act(async () => asked.at(-1)?.fail())
  }
  expect(hook.result.current).toMatchObject({ items: ['1', '2'], failed: 'next' })
  act(() => hook.result.current.retry())
  await act(async () => asked[5]?.reply({ items: ['2', '3', '4'], next: 9 }))
  expect(hook.result.current.items).toEqual(['2', '3', '4'])
  act(() => hook.result.current.loadMore())
  expect(asked.map(({ next, rows }) => next ?? rows)).toEqual([undefined, 2, 3, 3, 3, 3, 9])
})

test('a renewal loads page after page up to where the list was, unless another query starts', async () => {
  const { asked, hook } = setUp()
  const renew = () => void (hook.result.current as ReturnType<typeof usePagedList<string, number>>).renew()
  await act(async () => asked[0]?.reply({ items: ['1', '2'], next: 2 }))
  act(() => hook.result.current.loadMore())
  await act(async () => asked[1]?.reply({ items: ['3'], next: 3 }))
  act(renew)
  await act(async () => asked[2]?.reply({ items: ['0', '1'], next: 2, total: 9 }))
  expect(hook.result.current).toMatchObject({ items: ['1', '2', '3'], isRefreshing: true })
  await act(async () => asked[3]?.reply({ items: ['2', '3'], next: 3 }))
  expect(hook.result.current).toMatchObject({ items: ['0', '1', '2', '3'], total: 9, isRefreshing: false })
  act(renew)
  hook.rerender({ query: 'b' })
  await act(async () => asked[4]?.reply({ items: ['0', '1'], next: 2 }))
  expect(asked.map(({ query, next = '' }) => query + next)).toEqual(['a', 'a2', 'a', 'a2', 'a', 'b'])
})

test('a failed refresh is still reported after the next page has loaded', async () => {
  const { asked, hook } = setUp()
  await act(async () => asked[0]?.reply({ items: ['1'], next: 2 }))
  act(() => void hook.result.current.refresh())
  await act(async () => asked[1]?.fail())
  act(() => hook.result.current.loadMore())
  await act(async () => asked[2]?.reply({ items: ['2'] }))
  expect(hook.result.current).toMatchObject({ items: ['1', '2'], failed: 'refresh', isLoadingNext: false })
})

test('a list that was complete and has grown is complete after its renewal', async () => {
  const { asked, hook } = setUp()
  await act(async () => asked[0]?.reply({ items: ['1', '2'] }))
  act(() => void (hook.result.current as ReturnType<typeof usePagedList<string, number>>).renew())
  await act(async () => asked[1]?.reply({ items: ['0', '1'], next: 2 }))
  await act(async () => asked[2]?.reply({ items: ['2'] }))
  expect(hook.result.current).toMatchObject({ items: ['0', '1', '2'], hasMore: false })
})

test('after a renewal that was replaced by a failed refresh, the end of the list asks for all rows again', async () => {
  const { asked, hook } = setUp()
  await act(async () => asked[0]?.reply({ items: ['1', '2'], next: 2 }))
  act(() => void (hook.result.current as ReturnType<typeof usePagedList<string, number>>).renew())
  act(() => void hook.result.current.refresh())
  await act(async () => asked[2]?.fail())
  act(() => hook.result.current.loadMore())
  expect(asked.map(({ next, rows }) => next ?? rows)).toEqual([undefined, 2, undefined, 3])
})

test('a change stays, and is made once, whether or not the reply under way knows of it', async () => {
  const { asked, hook } = setUp()
  const { change } = hook.result.current as ReturnType<typeof usePagedList<string, number>>
  await act(async () => asked[0]?.reply({ items: ['1', '2'], next: 2, total: 3 }))
  act(() => hook.result.current.loadMore())
  act(() => change((items) => items.map((item) => `${item}, marked`)))
  await act(async () => asked[1]?.reply({ items: ['3'], total: 3 }))
  expect(hook.result.current.items).toEqual(['1, marked', '2, marked', '3'])

  act(() => void hook.result.current.refresh())
  act(() => change((items) => items.slice(1)))
  await act(async () => asked[2]?.reply({ items: ['1', '2', '3'], total: 3 }))
  expect(hook.result.current).toMatchObject({ items: ['2, marked', '3'], total: 2, isRefreshing: true })
  await act(async () => asked[3]?.reply({ items: ['2', '3'], total: 2 }))
  expect(hook.result.current).toMatchObject({ items: ['2', '3'], total: 2, isRefreshing: false })
})

test('a row that stands on two pages counts once when it is removed', async () => {
  const { asked, hook } = setUp()
  const { change } = hook.result.current as ReturnType<typeof usePagedList<string, number>>
  await act(async () => asked[0]?.reply({ items: ['1', '2'], next: 2, total: 4 }))
  act(() => hook.result.current.loadMore())
  await act(async () => asked[1]?.reply({ items: ['2', '3'], next: 3, total: 4 }))
  act(() => change((items) => items.filter((item) => item !== '2')))
  expect(hook.result.current).toMatchObject({ items: ['1', '3'], total: 3 })
})

test('an empty page is skipped, but a service that sends only empty pages is not asked forever', async () => {
  const { asked, hook } = setUp()
  await act(async () => asked[0]?.reply({ items: ['1'], next: 2 }))
  act(() => hook.result.current.loadMore())
  await act(async () => asked[1]?.reply({ items: [], next: 3 }))
  await act(async () => asked[2]?.reply({ items: ['2'], next: 4 }))
  expect(hook.result.current).toMatchObject({ items: ['1', '2'], hasMore: true })

  act(() => void (hook.result.current as ReturnType<typeof usePagedList<string, number>>).renew())
  await act(async () => asked[3]?.reply({ items: ['1'], next: 2 }))
  for (let page = 4; page < 50; page++) await act(async () => asked[page]?.reply({ items: [], next: page }))
  expect(hook.result.current).toMatchObject({ items: ['1'], hasMore: false, isRefreshing: false })
})

test('a first page that was handed over is not asked for', async () => {
  const load = jest.fn(async () => ({ items: ['2'] }))
  const { result } = renderHook(() => usePagedList('a', load, { items: ['1'], next: 'link' }))
  await act(async () => result.current.loadMore())
  expect(load.mock.calls).toEqual([['link']])
  expect(result.current.items).toEqual(['1', '2'])
})
