// The page in which mirror.bench.ts measures the local mirror.
import { registerRootComponent } from 'expo'
import { useEffect } from 'react'
import { FilterSortCollectionDocument } from '@/core/graphqlDocuments'
import { setItem } from '@/core/storage'
import { askService } from '@/mirror/askService'
import { syncCollection } from '@/mirror/collectionSync'
import { collectionView } from '@/mirror/views/collectionView'
import { runToEnd } from '@/mirror/runInChunks'
import { PAGE_SIZE } from '@/mirror/listSync'
import { database, openDatabase, saveDatabase } from '@/mirror/localDatabase'
import { openBlockStore } from '@/mirror/storage/openBlockStore'
import type { CollectionItem } from '@/mirror/schema'
import { useCollectionDataStore } from '@/mirror/useCollectionDataStore'
import { useSections } from '@/mirror/views/useSections'
import { collectionSections } from '@/screens/collection/collectionSections'
import { store } from '@/state/store'
import type { MirrorPage } from './mirrorPage'

const username = 'bench'

async function timed<T>(work: () => T) {
  const start = performance.now()
  await work()
  return performance.now() - start
}

/** The best of several rounds, which leaves out what else the machine did. */
async function best(work: () => unknown, rounds = 7) {
  const times: number[] = []
  while (times.length < rounds) times.push(await timed(work))
  return Math.min(...times)
}

/** The database is saved only while somebody is signed in. */
const signIn = () => setItem('UserIdentity', JSON.stringify({ id: 1, username }))

/** The pages of the download, and nothing done with them. */
async function fetchPages(after = ''): Promise<void> {
  const { data } = await askService(FilterSortCollectionDocument, {
    username,
    orderBy: { direction: 'DESC', field: 'ADDED' },
    toCurrency: 'USD',
    after,
    first: PAGE_SIZE,
    imagesFirst2: 1,
  })
  const info = data?.user?.collectionItems?.pageInfo
  if (info?.hasNextPage && info.endCursor) await fetchPages(info.endCursor)
}

/** Reads and parses what lies on the device, and nothing more. */
async function readBlocks() {
  const blocks = await openBlockStore()
  const keys = await blocks.keys()
  const lists = await Promise.all(keys.map(async (key) => JSON.parse((await blocks.read(key)) ?? '')))
  return lists.length
}

const chosen = { search: 'a', genre: 'rock', format: 'vinyl' }

/** The same search, facets and sort, written out for a plain array. */
function plainView(items: readonly CollectionItem[]) {
  return items
    .filter(({ release }) => {
      const texts = [release?.title, ...(release?.primaryArtists.map((a) => a.displayName) ?? [])]
      return (
        texts.some((text) => text?.toLowerCase().includes(chosen.search)) &&
        release?.genres.some((genre) => genre?.toLowerCase() === chosen.genre) &&
        release.formats.some(({ name }) => name?.toLowerCase() === chosen.format)
      )
    })
    .sort((a, b) => {
      const [one, other] = [a.release?.artistString ?? '', b.release?.artistString ?? '']
      if (one !== other) return one < other ? -1 : 1
      const [title, otherTitle] = [a.release?.title.toLowerCase() ?? '', b.release?.title.toLowerCase() ?? '']
      return title === otherTitle ? 0 : title < otherTitle ? -1 : 1
    })
}

const view = {
  searchText: chosen.search,
  filters: [
    { title: 'Genre', value: chosen.genre },
    { title: 'Format', value: chosen.format },
  ],
  sortField: 'Artist',
  sortOrder: 'ASC',
}

let onShown = (_rows: readonly (string | CollectionItem)[]) => {}

const byArtist = { sortField: 'Artist', sortOrder: 'ASC' }

function ShownList() {
  const { formattedData, formattedView } = useCollectionDataStore(undefined, byArtist)
  const { flatData } = useSections(formattedData, formattedView, collectionSections).sections
  useEffect(() => onShown(flatData), [flatData])
  return null
}

/** Writes one copy, and waits until the rows that a screen shows hold it. */
async function showCopy(fields: Partial<CollectionItem>) {
  const copy = { ...fields, addedAt: String(Math.random()) }
  const isShown = new Promise<void>((resolve) => {
    onShown = (rows) => {
      if (rows.some((row) => typeof row !== 'string' && row.addedAt === copy.addedAt)) resolve()
    }
  })
  database.write(() => database.create('CollectionItem', copy))
  await isShown
}

/** Downloads the collection. Returns the time, and that of the longest task on the script thread until it was saved. */
async function download() {
  const longTasks: number[] = []
  const observer = new PerformanceObserver((list) => {
    longTasks.push(...list.getEntries().map(({ duration }) => duration))
  })
  observer.observe({ entryTypes: ['longtask'] })
  const time = await timed(() => syncCollection(username, { isForced: true }))
  await saveDatabase()
  observer.disconnect()
  return { time, longestTask: Math.max(0, ...longTasks) }
}

/** Splits long work into as many chunks as on a phone, whose engine is about ten times slower. */
function hurryClock() {
  const now = performance.now.bind(performance)
  performance.now = () => 10 * now()
}

const copies = () => database.objects('CollectionItem')

const bench: MirrorPage = {
  signIn,
  fetchPages,
  download,
  saved: saveDatabase,
  openDatabase,
  readBlocks,
  count: () => copies().length,
  plainView: () => best(() => plainView(copies())),
  view: () => best(() => runToEnd(collectionView(copies(), view))),
  changeOneCopy: () => best(() => showCopy({ id: copies()[30_000]?.id })),
  addOneCopy: () => best(() => showCopy({ ...copies()[30_000], id: `added ${copies().length}` })),
  hurryClock,
  timed,
}

store.dispatch({ type: 'GET_USER_PROFILE_SUCCESS', payload: { username, curr_abbr: 'USD' } })
Object.assign(window, { bench })
registerRootComponent(ShownList)
