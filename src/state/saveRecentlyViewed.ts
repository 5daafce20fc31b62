import type { AlbumType } from '@/constants/entityTypes'
import { getItem, setItem } from '@/core/storage'

const KEY = 'recentlyViewedItems'

type ViewedRecord = {
  id: number
  title?: string
  name?: string
  artists?: { name: string }[]
  resource_url?: string
  year?: number
}

/** Notes a page of the database as the newest of those that the user has seen. */
export function saveRecentlyViewed(record: ViewedRecord, type: AlbumType) {
  const entry = {
    id: record.id,
    type,
    title: record.title || record.name,
    artist: record.artists?.[0]?.name,
    date: new Date(),
    uri: record.resource_url,
    year: record.year,
  }
  // The list is kept as JSON text, which `setItem` encodes once more.
  void setItem(KEY, JSON.stringify([entry, ...storedEntries()]))
}

function storedEntries(): unknown[] {
  try {
    const entries: unknown = JSON.parse(String(getItem(KEY)))
    return Array.isArray(entries) ? entries : []
  } catch {
    return []
  }
}
