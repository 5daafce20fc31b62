import { openKeyValueStore } from '@/platform/keyValueStore'
import { onSessionEnd } from '@/core/sessionEnd'
import { database } from './localDatabase'
import type { CollectionItem } from './schema'

const LATEST = 25
const RANDOM = 100

/** The home-screen widget reads its two lists from here. */
export const widgetStore = openKeyValueStore('widget-storage')

const widgetRecord = ({ release }: CollectionItem) => ({
  vellomiId: release?.vellomiId,
  title: release?.title ?? '-',
  artist: release?.primaryArtists[0]?.displayName || '-',
  thumbnail: release?.images?.edges[0]?.node?.thumbnail?.sourceUrl ?? null,
})

const pickRandom = (items: readonly CollectionItem[], count: number) => {
  const picked = new Set<CollectionItem>()
  while (picked.size < Math.min(count, items.length))
    picked.add(items[Math.floor(Math.random() * items.length)]!)
  return [...picked]
}

const pickNewest = (items: readonly CollectionItem[], count: number) => {
  const newest: CollectionItem[] = []
  for (const item of items) {
    const oldest = newest[count - 1]
    if (oldest && item.addedAt <= oldest.addedAt) continue
    const place = newest.findIndex(({ addedAt }) => addedAt < item.addedAt)
    newest.splice(place < 0 ? newest.length : place, 0, item)
    newest.length = Math.min(newest.length, count)
  }
  return newest
}

const storeLists = (items: readonly CollectionItem[]) => {
  const write = (key: string, list: readonly CollectionItem[]) =>
    widgetStore.set(key, JSON.stringify(list.map(widgetRecord)))
  write('collectionItemsLatestMMKV', pickNewest(items, LATEST))
  write('collectionItemsRandomMMKV', pickRandom(items, RANDOM))
}

/** Writes the newest copies of the collection, and some at random, for the home-screen widget. */
export const storeWidgetLists = () => storeLists(database.objects('CollectionItem'))

/** Runs at the start. From then on the widget is cleared when the collection becomes empty or the session ends. */
export function clearWidgetWithCollection() {
  onSessionEnd(() => storeLists([]))
  database.addListener('CollectionItem', (items) => {
    if (!items.length) storeLists([])
  })
}
