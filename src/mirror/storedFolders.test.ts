import { exampleCopy } from '@/mirror/exampleNodes'
import { database } from '@/mirror/localDatabase'
import { sanitizeCollectionReleaseData } from '@/mirror/sanitizers'
import { storedFolders } from './storedFolders'

test('without the service the folders come from the stored copies', () => {
  const jazz = { id: 'folder-5', vellomiId: 5, name: 'Jazz shelf', totalCount: 2 }
  database.write(() => {
    for (const copy of [exampleCopy(0, { folder: jazz }), exampleCopy(1), exampleCopy(2, { folder: jazz })])
      database.create('CollectionItem', sanitizeCollectionReleaseData(copy))
  })
  expect(storedFolders(database.objects('CollectionItem'))).toEqual([
    { id: 0, name: 'All', count: 3 },
    { id: 1, name: 'Uncategorized', count: 1 },
    { id: 5, name: 'Jazz shelf', count: 2 },
  ])
})
