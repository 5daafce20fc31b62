import { graphqlClient } from '@/core/graphqlClient'
import { answer } from '@/state/testServer'
import { store } from '@/state/store'
import { syncCollection } from './collectionSync'
import { exampleCopy } from './exampleNodes'
import { loadFolders } from './loadFolders'
import { database } from './localDatabase'
import { useUpdateCollectionItem } from './singleItemHooks'

jest.mock('@/platform/outside', () => ({ callOutside: () => {} }))
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

/** The folder of each copy on the service. */
let service: number[] = []
const query = jest.spyOn(graphqlClient, 'query').mockImplementation(async ({ variables }) => {
  const copies = service
    .map((vellomiId, number) =>
      exampleCopy(number, { folder: { id: `folder-${vellomiId}`, vellomiId, name: 'Shelf', totalCount: 1 } }),
    )
    .filter(({ folder }) => !variables?.['folderId'] || folder?.vellomiId === variables['folderId'])
  const collectionItems = {
    totalCount: copies.length,
    edges: copies.map((node) => ({ node })),
    pageInfo: { hasNextPage: false },
  }
  return { data: { user: { collectionItems } } } as never
})

/** Loads the folders, and returns how often the collection was downloaded. */
const askFolders = async ({
  shown = 0,
  counts = [1, 5].map((id) => service.filter((at) => at === id).length),
}) => {
  query.mockClear()
  const loading = loadFolders('ann', shown)
  await answer(200, { folders: [1, 5].map((id, at) => ({ id, name: 'Shelf', count: counts[at] })) })
  await loading
  return query.mock.calls.filter(([{ variables }]) => variables?.['first'] && !variables['folderId']).length
}
const stored = () => database.objects('CollectionItem').map(({ folder }) => folder?.vellomiId)

beforeEach(async () => {
  store.dispatch({ type: 'GET_USER_PROFILE_SUCCESS', payload: { username: 'ann', curr_abbr: 'USD' } })
  service = [1, 5, 1]
  await syncCollection('ann', { isForced: true })
})

test('a copy that was moved to another folder elsewhere is moved here too, each time that it happens', async () => {
  expect(await askFolders({})).toBe(0)
  service = [5, 5, 1]
  expect(await askFolders({})).toBe(1)
  expect(stored()).toEqual([5, 5, 1])

  // Moved back on this device, and away again elsewhere.
  await useUpdateCollectionItem()({ instanceId: 1, folderId: 1 })
  expect(await askFolders({})).toBe(1)
  expect(stored()).toEqual([5, 5, 1])
})

test('copies that changed places elsewhere are noticed in the folder that is shown', async () => {
  service = [5, 1, 1]
  expect(await askFolders({})).toBe(0)
  expect(await askFolders({ shown: 5 })).toBe(1)
  expect(stored()).toEqual([5, 1, 1])
  expect(await askFolders({ shown: 1 })).toBe(0)
})

test('folder sizes that never match the list do not repeat the download for ever', async () => {
  // One more than the list gives: a copy that is not shown anywhere.
  expect(await askFolders({ counts: [3, 1] })).toBe(0)
  expect(await askFolders({ counts: [2, 0] })).toBe(1)
  expect(await askFolders({ counts: [2, 0] })).toBe(0)
})
