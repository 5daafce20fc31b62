import { renderHook } from '@testing-library/react-native'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { graphqlClient } from '@/core/graphqlClient'
import { exampleCopy } from '@/mirror/exampleNodes'
import { database } from '@/mirror/localDatabase'
import { store } from '@/state/store'
import { answer, requests } from '@/state/testServer'
import { useReleaseMarks, type MarkChange } from './useReleaseMarks'

const mockRemoveCopy = jest.fn()
jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)
jest.mock('@/core/storedIdentity', () => ({
  ...jest.requireActual('@/core/storedIdentity'),
  storedIdentity: () => ({ username: 'ann' }),
}))
jest.mock('@/components/notices/flashMessages')
jest.mock('@/components/collection/useRemoveCopy', () => ({ useRemoveCopy: () => mockRemoveCopy }))
jest.mock('@/state/hooks', () => ({
  useAppDispatch: () => jest.requireActual('@/state/store').store.dispatch,
}))

const query = jest.spyOn(graphqlClient, 'query')
const writes = () => requests.filter(({ call }) => !call.startsWith('GET'))

function setUp() {
  const changes: MarkChange[] = []
  const changeMark = renderHook(() => useReleaseMarks((change) => changes.push(change))).result.current
  return { changes, changeMark }
}

beforeEach(() => {
  jest.clearAllMocks()
  requests.length = 0
  store.dispatch({ type: 'GET_USER_PROFILE_SUCCESS', payload: { username: 'ann', curr_abbr: 'USD' } })
})

test('a double tap adds one copy, which is counted once and reaches the mirror', async () => {
  const collectionItems = { edges: [{ node: exampleCopy(7) }] }
  query.mockResolvedValue({ data: { user: { collectionItems } } } as never)
  const { changes, changeMark } = setUp()
  const taps = Promise.all([changeMark('addToCollection', 7), changeMark('addToCollection', 7)])
  await answer(201)
  expect(await taps).toEqual([true, false])
  expect(writes()).toEqual([])
  expect(changes.map(({ update }) => update({ in_collection: 1 }))).toEqual([{ in_collection: 2 }])
  expect(database.objects('CollectionItem')).toHaveLength(1)
})

test('add, remove, add are sent in order, also when the mirror fails; a refused one changes no mark', async () => {
  query.mockRejectedValue(new Error('offline'))
  const { changes, changeMark } = setUp()
  const actions = ['addToWantlist', 'removeFromWantlist', 'addToWantlist'] as const
  const taps = Promise.all(actions.map((action) => changeMark(action, 8)))
  for (const [method, status] of [
    ['PUT', 201],
    ['DELETE', 204],
    ['PUT', 422],
  ] as const) {
    expect(writes()).toMatchObject([{ call: `${method} /users/ann/wants/8` }])
    await answer(status, '', writes()[0])
  }
  expect(await taps).toEqual([true, true, false])
  expect(changes.map(({ update }) => update().in_wantlist)).toEqual([1, 0])
})

test.each([
  ['one of three copies goes', 3, 'done', [2]],
  ['no copy was left', 0, 'done', [0]],
  ['the service refuses', 3, 'refused', []],
  ['the look-up fails', undefined, 'done', []],
])('removing from the collection: %s', async (_, totalCount, end, marks) => {
  const edges = totalCount ? [{ node: { vellomiId: 55 } }] : []
  if (totalCount === undefined) query.mockRejectedValue(new Error('offline'))
  else query.mockResolvedValue({ data: { collectionItems: { totalCount, edges } } } as never)
  mockRemoveCopy.mockResolvedValue(end)
  const { changes, changeMark } = setUp()
  await changeMark('removeFromCollection', 9)
  expect(mockRemoveCopy.mock.calls).toEqual(totalCount ? [[9, 55]] : [])
  expect(changes.map(({ update }) => update({ in_collection: 1 }).in_collection)).toEqual(marks)
  expect(showErrorMessage).toHaveBeenCalledTimes(marks.length ? 0 : 1)
})
