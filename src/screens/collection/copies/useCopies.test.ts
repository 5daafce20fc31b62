import { act, renderHook } from '@testing-library/react-native'
import { syncCollection } from '@/mirror/collectionSync'
import { exampleCopy } from '@/mirror/exampleNodes'
import { database } from '@/mirror/localDatabase'
import { sanitizeCollectionReleaseData } from '@/mirror/sanitizers'
import { answer, requests } from '@/state/testServer'
import { useCopies } from './useCopies'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)
jest.mock('@/mirror/collectionSync', () => ({ syncCollection: jest.fn() }))

test('what was changed elsewhere in the copies of a release comes into the stored collection', async () => {
  database.write(() => database.create('CollectionItem', sanitizeCollectionReleaseData(exampleCopy(7))))
  const { result } = renderHook(() => useCopies(1007, 'ann'))
  const copy = { instance_id: 8, folder_id: 5, basic_information: {} }
  await act(() => answer(200, { releases: [copy], pagination: { pages: 1, items: 1 } }))
  expect(result.current.copies).toMatchObject([copy])
  expect(database.objects('CollectionItem')[0]?.folder?.vellomiId).toBe(5)
  expect(syncCollection).not.toHaveBeenCalled()

  void result.current.reload()
  await act(() => answer(200, { releases: [], pagination: { pages: 1, items: 0 } }))
  expect(syncCollection).toHaveBeenCalledWith('ann')
})

test('a reply that is overtaken by a newer one changes nothing in the stored collection', async () => {
  database.write(() => database.create('CollectionItem', sanitizeCollectionReleaseData(exampleCopy(7))))
  const { result } = renderHook(() => useCopies(1007, 'ann'))
  void result.current.reload()
  const copyIn = (folder_id: number) => ({
    releases: [{ instance_id: 8, folder_id, basic_information: {} }],
    pagination: { pages: 1, items: 1 },
  })
  await act(() => answer(200, copyIn(6), requests[1]))
  await act(() => answer(200, copyIn(5)))
  expect(result.current.copies).toMatchObject([{ folder_id: 6 }])
  expect(database.objects('CollectionItem')[0]?.folder?.vellomiId).toBe(6)
})
