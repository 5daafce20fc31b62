import { act, renderHook, waitFor } from '@testing-library/react-native'
import { graphqlClient } from '@/core/graphqlClient'
import { endSession } from '@/core/sessionEnd'
import { storage } from '@/core/storage'
import { store } from '@/state/store'
import { exampleCopy } from './exampleNodes'
import { COLLECTION_TOP, database } from './localDatabase'
import { sanitizeCollectionReleaseData } from './sanitizers'
import { sharedSyncState } from './sharedSyncState'
import { useUpdateCollectionItem } from './singleItemHooks'
import { useCollectionDataStore } from './useCollectionDataStore'
import { countOf, keepCollectionTop } from './useCollectionTop'
import { clearWidgetWithCollection, widgetStore } from './widgetStore'

jest.mock('@/platform/outside', () => ({ callOutside: () => {} }))

const widgetIds = (key: string) => {
  const records: { vellomiId: number }[] = JSON.parse(widgetStore.getString(key) ?? '[]')
  return records.map(({ vellomiId }) => vellomiId)
}

const storeCopies = () =>
  database.write(() => {
    // Stored in another order than that of adding.
    for (let number = 59; number >= 0; number--)
      database.create('CollectionItem', sanitizeCollectionReleaseData(exampleCopy(number)))
  })

beforeEach(async () => {
  await endSession()
  sharedSyncState.isAppLoading = false
  storeCopies()
})

test('a copy that moves to another folder leaves the list of its old one', async () => {
  const view = { selectedFolder: { id: 1 }, sortField: 'Date Added', sortOrder: 'DESC' }
  const { result, rerender } = renderHook(
    (syncOnly: boolean) => useCollectionDataStore('ann', view, { syncOnly }),
    { initialProps: false },
  )
  const ids = () => result.current.formattedData.map(({ vellomiId }) => vellomiId)
  await waitFor(() => expect(ids().slice(0, 3)).toEqual([1, 2, 3]))

  const update = renderHook(useUpdateCollectionItem).result.current
  await act(async () => expect(await update({ instanceId: '2', folderId: 5, rating: 0 })).toBe(true))
  await waitFor(() => expect(ids().slice(0, 3)).toEqual([1, 3, 4]))
  expect(database.objectForPrimaryKey('CollectionItem', 'copy-1')).toMatchObject({
    folder: { vellomiId: 5, name: 'Uncategorized' },
    release: { rating: { value: 0 } },
  })

  rerender(true)
  await act(async () => expect(await update({ instanceId: 3, folderId: 5 })).toBe(true))
  expect(ids().slice(0, 3)).toEqual([1, 3, 4])
  rerender(false)
  await waitFor(() => expect(ids().slice(0, 3)).toEqual([1, 4, 5]))
})

test('the widget shows the newest copies, and nothing once the collection is empty or its owner gone', async () => {
  const { result } = renderHook(() => useCollectionDataStore('ann'))
  clearWidgetWithCollection()
  await result.current.storeCollectionItemsInMMKV()
  expect(widgetIds('collectionItemsLatestMMKV')).toEqual(
    Array.from({ length: 25 }, (_, index) => 1000 + index),
  )
  expect(new Set(widgetIds('collectionItemsRandomMMKV')).size).toBe(60)

  await act(endSession)
  await waitFor(() => expect(result.current.formattedData).toEqual([]))
  expect(widgetIds('collectionItemsLatestMMKV')).toEqual([])
  expect(widgetIds('collectionItemsRandomMMKV')).toEqual([])
})

test('the first copies are there until the stored ones are read and sorted, for their owner alone', async () => {
  sharedSyncState.collectionChecked = false
  const view = { sortField: 'Date Added', sortOrder: 'DESC' }
  const before = renderHook(() => useCollectionDataStore('ann', view))
  await waitFor(() => expect(before.result.current.formattedView).toBe(view))
  const newest = before.result.current.formattedData.slice(0, 20)
  before.unmount()
  keepCollectionTop('ann', view, ['2026', ...newest], 60)

  const atStart = (username: string) => {
    const { result, unmount } = renderHook(() => useCollectionDataStore(username, view))
    unmount()
    return result.current
  }
  const kept = storage.getString(COLLECTION_TOP)!
  database.write(() => database.deleteAll())
  expect(atStart('ann').formattedData).toEqual([])

  // The copies were not removed; they are not read yet.
  storage.set(COLLECTION_TOP, kept)
  const { formattedData: top } = atStart('ann')
  expect(top).toEqual(newest)
  expect(countOf(top)).toBe(60)
  expect(atStart('bob').formattedData).toEqual([])

  const counts: number[] = []
  const { unmount } = renderHook(() => counts.push(useCollectionDataStore('ann', view).formattedData.length))
  act(storeCopies)
  unmount()
  expect(new Set(counts)).toEqual(new Set([20, 60]))

  storage.set(COLLECTION_TOP, kept)
  await endSession()
  expect(atStart('ann').formattedData).toEqual([])
})

test('an empty collection counts as loading until a check has told that it is empty', async () => {
  await endSession()
  store.dispatch({ type: 'GET_USER_PROFILE_SUCCESS', payload: { username: 'ann', curr_abbr: 'USD' } })
  jest.spyOn(graphqlClient, 'query').mockRejectedValue(new Error('offline'))
  const { result } = renderHook(() => useCollectionDataStore('ann'))
  expect(result.current).toMatchObject({ loading: true, error: null })

  const done = jest.fn()
  await act(() => result.current.checkAndSync(false, done, 'AppStart'))
  expect(result.current).toMatchObject({ loading: false, error: 'Failed to check sync status' })
  expect(done).toHaveBeenCalledTimes(1)
})
