import { waitFor } from '@testing-library/react-native'
import { IDBFactory } from 'fake-indexeddb'
import 'fake-indexeddb/auto'
import type { BlockStore } from './blockStore'
import { Database } from './database'
import { exampleCopy, exampleWant } from '../exampleNodes'
import { openBlockStore as openSqlite } from './openBlockStore'
import { openBlockStore as openIndexedDb } from './openBlockStore.web'
import { sanitizeCollectionReleaseData, sanitizeWantlistReleaseData } from '../sanitizers'
import { SavedDatabase } from './savedDatabase'

const indexedDb = () => {
  globalThis.indexedDB = new IDBFactory()
  return openIndexedDb()
}

/** A device on which the app starts again and again. */
const device = (store: BlockStore) => {
  const failures: unknown[] = []
  return {
    failures,
    async start(owner: string | null = 'ann', database = new Database()) {
      const saved = new SavedDatabase(
        database,
        store,
        () => owner,
        (error) => failures.push(error),
      )
      await saved.open()
      return {
        database,
        saved,
        ids: () => database.objects('CollectionItem').map(({ vellomiId }) => vellomiId),
      }
    },
  }
}

const fill = (database: Database, numbers: number[]) => {
  const list = database.newList('CollectionItem')
  for (const number of numbers) list.add(sanitizeCollectionReleaseData(exampleCopy(number - 1)))
  database.write(() => database.replaceAll('CollectionItem', list))
}

const numbers = (count: number) => Array.from({ length: count }, (_, index) => index + 1)

describe.each([
  ['SQLite', openSqlite],
  ['IndexedDB', indexedDb],
])('saved in %s', (_, openStore) => {
  test('a change saves its own block, and the next start finds everything in its order', async () => {
    const store = await openStore()
    const phone = device(store)
    const first = await phone.start()
    fill(first.database, numbers(1234))
    await first.saved.save()

    const write = jest.spyOn(store, 'write')
    first.database.write(() => {
      first.database.create('CollectionItem', { id: 'copy-700', addedAt: 'changed' })
    })
    await first.saved.save()
    const written = write.mock.calls.flatMap(([texts]) => [...texts]).filter(([, text]) => text !== null)
    expect(written).toHaveLength(2)
    expect(written[0]?.[1]).toContain('changed')

    first.database.write(() => {
      first.database.delete('CollectionItem', 'copy-0')
      first.database.delete('CollectionItem', 'copy-500')
      first.database.create('CollectionItem', sanitizeCollectionReleaseData(exampleCopy(5000)))
    })
    await first.saved.save()
    const second = await phone.start()
    expect(second.database.objects('CollectionItem')).toEqual(first.database.objects('CollectionItem'))
    expect(second.ids()).toEqual([...numbers(1234).filter((id) => id !== 1 && id !== 501), 5001])
    expect(second.database.objects('CollectionItem')[0]?.isValid()).toBe(true)
    expect(phone.failures).toEqual([])
  })

  test('a save that is cut at any step leaves the state before or after it', async () => {
    for (let step = 0; step < 6; step++) {
      const store = await openStore()
      const phone = device(store)
      const first = await phone.start()
      fill(first.database, numbers(150))
      await first.saved.save()

      // The app is killed: from this step on nothing reaches the device any more.
      let writes = 0
      const cut: BlockStore = {
        ...store,
        write: async (texts) => (writes++ < step ? store.write(texts) : Promise.reject(new Error('full'))),
      }
      const killed = await device(cut).start()
      fill(killed.database, numbers(275).reverse())
      await killed.saved.save()

      const next = await phone.start()
      expect([150, 275]).toContain(next.ids().length)
      expect(next.ids()).toEqual(next.ids().length === 150 ? numbers(150) : numbers(275).reverse())
      const keys = await store.keys()
      expect(keys).toHaveLength(next.ids().length === 150 ? 3 : 4)
    }
  })

  test('an emptied database is removed from a full disk, too', async () => {
    const store = await openStore()
    const { database, saved } = await device(store).start()
    fill(database, numbers(3))
    await saved.save()

    const { write } = store
    store.write = (texts) =>
      [...texts.values()].some(Boolean) ? Promise.reject(new Error('full')) : write(texts)
    database.write(() => database.deleteAll())
    await saved.save()
    expect(await store.keys()).toEqual([])
  })

  test('another user, another schema or a damaged block open an empty database', async () => {
    const store = await openStore()
    const phone = device(store)
    const first = await phone.start()
    fill(first.database, numbers(3))
    await first.saved.save()
    expect((await phone.start()).ids()).toEqual([1, 2, 3])

    const header = (await store.read('header')) ?? ''
    await store.write(new Map([['header', header.replace('[10,', '[9,')]]))
    expect((await phone.start()).ids()).toEqual([])

    fill(first.database, numbers(2))
    await first.saved.save()
    expect((await phone.start('bob')).ids()).toEqual([])
    expect((await phone.start()).ids()).toEqual([])
    expect(phone.failures).toEqual([])

    const signedOut = await phone.start(null)
    fill(signedOut.database, numbers(2))
    await signedOut.saved.save()
    expect((await phone.start(null)).ids()).toEqual([])

    fill(first.database, numbers(4))
    await first.saved.save()
    const block = (await store.keys()).find((key) => key !== 'header') ?? ''
    await store.write(new Map([[block, null]]))
    expect((await phone.start()).ids()).toEqual([])
    expect(phone.failures).toEqual([new Error(`The block ${block} of the local database is missing.`)])

    await store.write(new Map([['header', '{']]))
    const damaged = await phone.start()
    expect(damaged.ids()).toEqual([])
    fill(damaged.database, numbers(5))
    await damaged.saved.save()
    expect((await phone.start()).ids()).toEqual(numbers(5))
  })

  test('what the device can not read now is there again at a later start', async () => {
    const store = await openStore()
    const first = await device(store).start()
    // Enough blocks for two of them to collide if their keys were too alike.
    fill(first.database, numbers(20_000))
    await first.saved.save()

    let reads = 0
    const read = (key: string) => (reads++ ? Promise.reject(new Error('busy')) : store.read(key))
    expect((await device({ ...store, read }).start()).ids()).toEqual([])
    expect((await device(store).start()).ids()).toEqual(numbers(20_000))
  })

  test('a short list is there while a long one is still read, and what changes meanwhile stays', async () => {
    const store = await openStore()
    const first = await device(store).start()
    fill(first.database, numbers(600))
    const addWant = (number: number) =>
      first.database.create('WantlistItem', sanitizeWantlistReleaseData(exampleWant(number))!)
    first.database.write(() => [1, 2].forEach(addWant))
    await first.saved.save()

    // Beside the header and the wants, nothing can be read yet.
    let [reads, release] = [0, () => {}]
    const released = new Promise<void>((resolve) => (release = resolve))
    const read = async (key: string) => {
      if (++reads > 2) await released
      return store.read(key)
    }
    const phone = device({ ...store, read })
    const database = new Database()
    const starting = phone.start('ann', database)
    const wants = () => database.objects('WantlistItem').map(({ id }) => id)
    await waitFor(() => expect(wants()).toEqual(['want-1', 'want-2']))
    database.write(() => database.delete('WantlistItem', 'want-1'))

    release()
    const { saved, ids } = await starting
    expect(ids()).toEqual(numbers(600))
    await saved.save()
    const next = await device(store).start()
    expect(next.ids()).toEqual(numbers(600))
    expect(next.database.objects('WantlistItem')).toHaveLength(1)
    expect(phone.failures).toEqual([])
  })

  test('two windows do not damage what the other one saved', async () => {
    const browser = device(await openStore())
    const first = await browser.start()
    fill(first.database, numbers(1100))
    await first.saved.save()

    const windows = [first, await browser.start()]
    for (const id of ['copy-700', 'copy-100']) {
      for (const { database, saved, ids } of windows) {
        database.write(() => database.delete('CollectionItem', id))
        await saved.save()
        expect((await browser.start()).ids()).toEqual(ids())
      }
    }
    expect(browser.failures).toEqual([])
  })
})
