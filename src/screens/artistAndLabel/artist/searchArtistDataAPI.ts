import { AlbumTypes } from '@/constants/entityTypes'
import { getVisitedRecord } from '@/state/api/releaseRequests'
import type { ArtistRecord } from '@/state/records'

export type ArtistTab = 'Release' | 'Groups'

/** Loads an artist and records the visit. Gives null after a failure. */
export async function searchArtistDataAPI(url: string, setOpenTab?: (tab: ArtistTab) => void) {
  const artist = await getVisitedRecord<ArtistRecord>(url, AlbumTypes.ARTIST).catch(() => null)
  if (!artist?.id) return null
  if (!artist.groups?.length) setOpenTab?.('Release')
  return { artist }
}
