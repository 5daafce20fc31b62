import { AlbumTypes } from '@/constants/entityTypes'
import { getVisitedRecord } from '@/state/api/releaseRequests'
import type { ArtistRecord } from '@/state/records'

export type ArtistTab = 'Release' | 'Groups'

type Reply = { artist?: ArtistRecord; error?: unknown }

/** Loads an artist and records the visit. Never rejects. */
export async function searchArtistDataAPI(
  url: string,
  setOpenTab?: (tab: ArtistTab) => void,
): Promise<Reply> {
  try {
    const artist = await getVisitedRecord<ArtistRecord>(url, AlbumTypes.ARTIST)
    if (!artist?.id) return {}
    if (!artist.groups?.length) setOpenTab?.('Release')
    return { artist }
  } catch (error) {
    return { error }
  }
}
