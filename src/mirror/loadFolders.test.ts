import { graphqlClient } from '@/core/graphqlClient'
import { answer } from '@/state/testServer'
import { store } from '@/state/store'
import { syncCollection } from './collectionSync'
import { exampleCopy } from './exampleNodes'
import { loadFolders } from './loadFolders'
import { database } from './localDatabase'

// Nobody outside hears of it.
jest.mock('@/platform/outside', () => ({ callOutside: () => {} }))
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

const jazz = { id: 'folder-5', vellomiId: 5, name: 'Jazz', totalCount: 1 }
let copies = [exampleCopy(0), exampleCopy(1)]
const query = jest.spyOn(graphqlClient, 'query').mockImplementation(async () => {
  const collectionItems = {
    totalCount: copies.length,
    edges: copies.map((node) => ({ node })),
    pageInfo: { hasNextPage: false },
  }
  return { data: { user: { collectionItems } } } as never
})

const askFolders = async (uncategorized: number, inJazz: number) => {
  const loading = loadFolders('ann')
  await answer(200, {
    folders: [
      { id: 0, name: 'All', count: uncategorized + inJazz },
      { id: 1, name: 'Uncategorized', count: uncategorized },
      { id: 5, name: 'Jazz', count: inJazz },
    ],
  })
  await loading
}
const folders = () => database.objects('CollectionItem').map(({ folder }) => folder?.vellomiId)

test('a copy that was moved to another folder elsewhere is moved here too, by one download', async () => {
  store.dispatch({ type: 'GET_USER_PROFILE_SUCCESS', payload: { username: 'ann', curr_abbr: 'USD' } })
  await syncCollection('ann')
  query.mockClear()
  // One more than the list gives: a copy that is not shown anywhere.
  await askFolders(3, 0)
  expect(query).not.toHaveBeenCalled()

  copies = [exampleCopy(0), exampleCopy(1, { folder: jazz })]
  await askFolders(1, 1)
  expect(folders()).toEqual([1, 5])
  expect(query).toHaveBeenCalledTimes(2)

  // Numbers that the list never agrees with do not repeat the download for ever.
  await askFolders(2, 0)
  await askFolders(2, 0)
  expect(query).toHaveBeenCalledTimes(4)
})
