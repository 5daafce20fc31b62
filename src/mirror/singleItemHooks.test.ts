import { renderHook, waitFor } from '@testing-library/react-native'
import { graphqlClient } from '@/core/graphqlClient'
import { tellChanged } from '@/state/changes'
import { ownMarks } from '@/state/ownMarks'
import { store } from '@/state/store'
import { syncCollection } from './collectionSync'
import { exampleCopy, exampleWant } from './exampleNodes'
import * as localDatabase from './localDatabase'
import { sanitizeCollectionReleaseData, sanitizeWantlistReleaseData } from './sanitizers'
import { sharedSyncState } from './sharedSyncState'
import {
  useAddSingleWantlistItemByDate,
  useRemoveCollectionItem,
  useRemoveWantlistItem,
  useSingleCollectionItemByDate,
  useUpdateCollectionItem,
} from './singleItemHooks'

jest.mock('@/platform/outside', () => ({ callOutside: () => {} }))

const { database } = localDatabase
const query = jest.spyOn(graphqlClient, 'query')

const repliesWith =
  (nodes: readonly unknown[]) =>
  async ({ variables }: { variables?: { first?: number } }) => {
    const edges = nodes.slice(0, variables?.first).map((node) => ({ node }))
    const list = { totalCount: nodes.length, edges, pageInfo: { hasNextPage: false, endCursor: null } }
    return { data: { user: { collectionItems: list, wantlist: list } } } as never
  }

/** The service's list, newest first. */
const answerWith = (...nodes: unknown[]) => void query.mockImplementation(repliesWith(nodes))

const operation = <T>(hook: () => T) => renderHook(hook).result.current
const copies = () => database.objects('CollectionItem').map(({ id }) => id)
const wants = () => database.objects('WantlistItem').map(({ id }) => id)

beforeEach(() => {
  store.dispatch({ type: 'GET_USER_PROFILE_SUCCESS', payload: { username: 'ann', curr_abbr: 'USD' } })
})

test('the newest copy is stored once, and removed by its instance id', async () => {
  const [add, remove] = [operation(useSingleCollectionItemByDate), operation(useRemoveCollectionItem)]
  answerWith(exampleCopy(7))
  expect([await add(), await add()]).toEqual([true, true])
  expect(copies()).toEqual(['copy-7'])

  query.mockResolvedValue({ data: { user: null } } as never)
  expect(await add()).toBe(false)
  answerWith(exampleCopy(8, { vellomiId: 0 }))
  expect(await add()).toBe(false)
  query.mockRejectedValue(new Error('offline'))
  expect(await add()).toBe(false)

  await remove('9')
  expect(copies()).toEqual(['copy-7'])
  await remove('8')
  expect(copies()).toEqual([])
})

test('the newest wantlist entry is stored once, removed by its release, and marked on other pages', async () => {
  const [add, remove] = [operation(useAddSingleWantlistItemByDate), operation(useRemoveWantlistItem)]
  const found = {}
  const isMarked = () => ownMarks(found, 1007)?.in_wantlist
  isMarked()
  answerWith(exampleWant(7))
  await add()
  await add()
  query.mockResolvedValue({ data: { user: null } } as never)
  await add()
  expect(wants()).toEqual(['want-7'])
  await waitFor(() => expect(isMarked()).toBe(1))

  await remove('8')
  expect(wants()).toEqual(['want-7'])
  await remove('1007')
  expect(wants()).toEqual([])
  await waitFor(() => expect(isMarked()).toBe(0))
})

test('a list that is emptied while its marks are counted leaves none', async () => {
  const found = {}
  ownMarks(found, 1007)
  jest.useFakeTimers()
  let time = 0
  const clock = jest.spyOn(performance, 'now').mockImplementation(() => (time += 100))
  database.write(() => database.create('CollectionItem', sanitizeCollectionReleaseData(exampleCopy(7))))
  jest.runOnlyPendingTimers()
  database.write(() => database.deleteAll())
  await jest.runAllTimersAsync()
  clock.mockRestore()
  jest.useRealTimers()
  expect(ownMarks(found, 1007)?.in_collection).toBe(0)
})

test.each([
  ['so many were added elsewhere that the newest do not meet the stored ones', 12, 3],
  ['others were removed elsewhere', 0, 3],
])('after an add the whole list is right, also when %s', async (_, added, removed) => {
  const numbers = (from: number, to: number) =>
    Array.from({ length: to - from }, (_, index) => exampleCopy(from + index))
  answerWith(...numbers(100, 130))
  await syncCollection('ann', { isForced: true })
  answerWith(...numbers(99 - added, 130 - removed))
  query.mockClear()
  expect(await operation(useSingleCollectionItemByDate)()).toBe(true)
  await waitFor(() =>
    expect(copies().sort()).toEqual(
      numbers(99 - added, 130 - removed)
        .map(({ id }) => id)
        .sort(),
    ),
  )
  await waitFor(() => expect(sharedSyncState.collectionCheckingSync).toBe(false))

  query.mockClear()
  answerWith(...numbers(98 - added, 130 - removed))
  await operation(useSingleCollectionItemByDate)()
  expect(query).toHaveBeenCalledTimes(1)
  database.write(() => database.deleteAll())
})

test.each([
  [
    'the newest copy could not be read after an add',
    () => {
      // After a network failure, too.
      query.mockResolvedValueOnce({ data: undefined, error: new Error('offline') })
      return operation(useSingleCollectionItemByDate)()
    },
  ],
  ['nobody knows whether a write was carried out', () => tellChanged(['copies'], true)],
  [
    'that is unknown, and a download has begun before',
    () => {
      for (let request = 0; request < 2; request++)
        query.mockImplementationOnce(repliesWith([exampleCopy(6)]))
      void syncCollection('ann', { isForced: true })
      tellChanged(['copies'], true)
    },
  ],
])('the stored list is compared with the service when %s', async (_, change) => {
  answerWith(exampleCopy(7))
  await change()
  await waitFor(() => expect(copies()).toEqual(['copy-7']))
  await waitFor(() => expect(sharedSyncState.collectionCheckingSync).toBe(false))
  database.write(() => database.deleteAll())
})

test('of several adds under way all copies are stored, but none that was removed meanwhile', async () => {
  const [add, remove] = [operation(useSingleCollectionItemByDate), operation(useRemoveCollectionItem)]
  const replies: ((reply: unknown) => void)[] = []
  query.mockImplementation(() => new Promise((resolve) => replies.push(resolve)) as never)
  const adds = [add(), add(), add()]
  await waitFor(() => expect(replies).toHaveLength(3))
  // An add is answered here later than the removal of its copy.
  await remove(8)

  const edges = [6, 7, 8, 9].map((number) => ({ node: exampleCopy(number) }))
  for (const reply of replies) reply({ data: { user: { collectionItems: { edges } } } })
  await Promise.all(adds)
  expect(copies()).toEqual(['copy-9', 'copy-8', 'copy-6'])
  for (const id of [7, 9, 10]) await remove(id)
})

test('a copy that was moved carries the name of its new folder', async () => {
  store.dispatch({
    type: 'GET_COLLECTION_FOLDERS_LIST_SUCCESS',
    payload: { folders: [{ id: 5, name: 'Jazz shelf', count: 0 }] },
  })
  answerWith(exampleCopy(6))
  await operation(useSingleCollectionItemByDate)()
  await operation(useUpdateCollectionItem)({ instanceId: 7, folderId: 5 })
  expect(database.objects('CollectionItem')[0]?.folder).toEqual({ vellomiId: 5, name: 'Jazz shelf' })
  await operation(useRemoveCollectionItem)(7)
})

test('an update that can not be stored whole changes nothing', async () => {
  answerWith(exampleCopy(7, { folder: null }))
  await operation(useSingleCollectionItemByDate)()
  const update = operation(useUpdateCollectionItem)
  expect(await update({ instanceId: 8, rating: 3, folderId: 2 })).toBe(false)
  expect(database.objects('CollectionItem')[0]?.release?.rating).toBeNull()
  expect(await update({ instanceId: 8, rating: 3 })).toBe(true)
  expect(database.objects('CollectionItem')[0]?.release?.rating).toEqual({ value: 3 })
  expect(await update({ instanceId: 99, rating: 3 })).toBe(true)
})

test('edits and removals wait for the stored lists that are still being read', async () => {
  database.write(() => database.deleteAll())
  let open = () => {}
  const opening = jest
    .spyOn(localDatabase, 'openList')
    .mockReturnValue(new Promise((resolve) => (open = resolve)))
  const changes = [
    operation(useUpdateCollectionItem)({ instanceId: 2, rating: 5 }),
    operation(useRemoveCollectionItem)(3),
    operation(useRemoveWantlistItem)(1001),
  ]
  database.write(() => {
    for (const number of [1, 2])
      database.create('CollectionItem', sanitizeCollectionReleaseData(exampleCopy(number)))
    database.create('WantlistItem', sanitizeWantlistReleaseData(exampleWant(1))!)
  })
  open()
  await Promise.all(changes)
  opening.mockRestore()
  expect(database.objects('CollectionItem')).toMatchObject([
    { id: 'copy-1', release: { rating: { value: 5 } } },
  ])
  expect(wants()).toEqual([])
})
