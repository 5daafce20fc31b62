import { act, renderHook } from '@testing-library/react-native'
import { graphqlClient } from '@/core/graphqlClient'
import type { Review } from '@/state/records'
import { useReviewList } from './useReviewList'

const releaseData = { id: 7, title: 'Slow Corner', resource_url: '/releases/7' }
const edges = (...ids: number[]) => ids.map((vellomiId) => ({ node: { vellomiId } }))
const page = (ids: number[], endCursor?: string, totalCount = 3) => ({
  data: {
    release: {
      reviews: { totalCount, edges: edges(...ids), pageInfo: { hasNextPage: !!endCursor, endCursor } },
    },
  },
})

test('the initial reviews stay after a failure, and a new one by the user does not hide the last page', async () => {
  jest
    .spyOn(graphqlClient, 'query')
    .mockRejectedValueOnce(new Error('Offline'))
    .mockResolvedValueOnce(page([1, 2], 'second'))
    .mockResolvedValueOnce(page([3]))
  const { result } = renderHook(() =>
    useReviewList({
      type: 'release',
      releaseId: 7,
      releaseData,
      initialReviews: [{ vellomiId: 1 }],
      count: 3,
    }),
  )
  const rows = () => result.current.list.items.map(({ vellomiId }) => vellomiId)

  await act(async () => {})
  expect([rows(), result.current.list.hasFailed]).toEqual([[1], true])

  await act(async () => result.current.list.retry())
  act(() => result.current.addReview({ vellomiId: 9 }))
  act(() => result.current.addReply(2, { content: { plain: 'Quite so' } }))
  await act(async () => result.current.list.loadMore())
  expect([rows(), result.current.count]).toEqual([[9, 1, 2, 3], 4])
  expect(result.current.list.items.map(({ replies }) => replies?.length ?? 0)).toEqual([0, 0, 1, 0])
})

test('a new review or reply that the loaded list already has is shown only once', async () => {
  const reply = { content: { plain: 'Quite so' }, reviewer: { username: 'ann' } }
  const held: Review = { vellomiId: 1, replies: [reply] }
  jest.spyOn(graphqlClient, 'query').mockReturnValue(new Promise(() => {}))
  const { result } = renderHook(() =>
    useReviewList({ type: 'release', releaseId: 7, releaseData, initialReviews: [held, { vellomiId: 2 }] }),
  )
  act(() => result.current.addReview({ vellomiId: 2 }))
  act(() => result.current.addReply(1, { ...reply, created: '2026-06-17' }))
  act(() => result.current.addReply(1, { ...reply, content: { plain: 'And more' } }))
  expect(result.current.list.items).toEqual([
    { vellomiId: 1, replies: [reply, { ...reply, content: { plain: 'And more' } }] },
    { vellomiId: 2 },
  ])
})

test('a new review is counted once when the page that opened the list knew of none', async () => {
  jest
    .spyOn(graphqlClient, 'query')
    .mockResolvedValueOnce(page([1, 2], 'second'))
    .mockResolvedValueOnce(page([3], undefined, 4))
  const { result } = renderHook(() => useReviewList({ type: 'release', releaseId: 7, releaseData, count: 0 }))
  await act(async () => {})
  act(() => result.current.addReview({ vellomiId: 9 }))
  expect(result.current.count).toBe(4)
  await act(async () => result.current.list.loadMore())
  expect(result.current.count).toBe(4)
})
