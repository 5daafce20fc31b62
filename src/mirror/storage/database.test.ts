import { Database } from './database'
import { exampleCopy, exampleWant } from '../exampleNodes'
import { sanitizeCollectionReleaseData, sanitizeWantlistReleaseData } from '../sanitizers'

const copy = (number: number) => sanitizeCollectionReleaseData(exampleCopy(number))

const databaseWith = (...numbers: number[]) => {
  const database = new Database()
  database.write(() => numbers.forEach((number) => database.create('CollectionItem', copy(number))))
  return database
}

const ids = (database: Database) => database.objects('CollectionItem').map(({ id }) => id)

test('a write in which one record is refused changes nothing', () => {
  const database = databaseWith(1, 2, 3)
  const before = database.objects('CollectionItem')
  const heard = jest.fn()
  database.addListener('CollectionItem', heard)

  expect(() =>
    database.write(() => {
      database.delete('CollectionItem', 'copy-1')
      database.create('CollectionItem', { id: 'copy-2', addedAt: 'changed' })
      database.create('CollectionItem', copy(4))
      database.deleteAll()
      database.create('CollectionItem', copy(5))
      database.create('CollectionItem', { ...copy(6), vellomiId: undefined })
    }),
  ).toThrow('whole number')

  expect(database.objects('CollectionItem')).toBe(before)
  expect(before.map(({ id }) => database.objectForPrimaryKey('CollectionItem', id))).toEqual(before)
  expect(database.objectForPrimaryKey('CollectionItem', 'copy-4')).toBeNull()
  expect(heard).not.toHaveBeenCalled()
  expect(() => database.delete('CollectionItem', 'copy-1')).toThrow('inside `write`')
})

test('listeners hear of each transaction once, with what it changed', () => {
  const database = databaseWith(1, 2, 3)
  const [first, second] = database.objects('CollectionItem')
  const heard = jest.fn()
  database.addListener('CollectionItem', heard)

  database.write(() => {
    database.delete('CollectionItem', 'copy-1')
    database.create('CollectionItem', { id: 'copy-2', folder: { vellomiId: 16_777_217, name: 'Jazz' } })
    database.create('CollectionItem', copy(3))
    database.create('CollectionItem', copy(4))
  })

  expect(ids(database)).toEqual(['copy-2', 'copy-3', 'copy-4'])
  const changed = database.objectForPrimaryKey('CollectionItem', 'copy-2')
  expect(changed?.folder?.vellomiId).toBe(16_777_217)
  expect(changed?.release).toEqual(second?.release)
  const added = database.objectForPrimaryKey('CollectionItem', 'copy-4')
  expect(heard.mock.calls).toEqual([
    [database.objects('CollectionItem'), { deleted: [first], inserted: [added], modified: [changed] }],
  ])
  expect([first?.isValid(), second?.isValid(), first?.release?.title]).toEqual([false, true, 'blue 1'])

  database.write(() => database.create('CollectionItem', copy(4)))
  expect(heard).toHaveBeenCalledTimes(1)
})

test('a record keeps the fields of its type, whatever else comes with them', () => {
  const database = databaseWith(1)
  const item = database.objects('CollectionItem')[0]
  expect(item?.folder).toEqual({ vellomiId: 1, name: 'Uncategorized' })
  expect(item?.release?.images?.edges[0]?.node).toEqual({
    tiny: null,
    thumbnail: { sourceUrl: 'https://images.example/1.jpeg' },
  })

  const want = sanitizeWantlistReleaseData(exampleWant(1))
  database.write(() => {
    if (want)
      database.create('WantlistItem', { ...want, release: { ...want.release, lowestForSalePrice: null } })
    database.create('UserCounts', { _id: 1, collectionCount: 7 })
    database.create('UserCounts', { _id: 1, wantlistCount: 9 })
  })
  expect(database.objects('WantlistItem')[0]?.release?.lowestForSalePrice).toBeNull()
  expect(database.objectForPrimaryKey('UserCounts', 1)).toEqual({
    _id: 1,
    collectionCount: 7,
    wantlistCount: 9,
  })
})
