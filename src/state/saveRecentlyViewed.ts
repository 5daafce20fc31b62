import type { AlbumType } from '@/constants/entityTypes'
import { storedList } from '@/core/storedList'

export type ViewedRecord = {
  id: number
  title?: string
  name?: string
  artists?: { name: string }[]
  resource_url?: string
  year?: number
}

export type RecentlyViewedItem = {
  id: number
  type: AlbumType
  title?: string
  artist?: string
  date: string
  uri?: string
  year?: number
}

/** The pages of the database that the user has seen, the newest first. */
export const recentlyViewed = storedList<RecentlyViewedItem>('recentlyViewedItems')

export const saveRecentlyViewed = (record: ViewedRecord, type: AlbumType) =>
  recentlyViewed.prepend({
    id: record.id,
    type,
    title: record.title || record.name,
    artist: record.artists?.[0]?.name,
    date: new Date().toISOString(),
    uri: record.resource_url,
    year: record.year,
  })
