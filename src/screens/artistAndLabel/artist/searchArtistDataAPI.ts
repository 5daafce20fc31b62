import { AlbumTypes } from '@/constants/entityTypes'
import { failureStatus } from '@/core/restClient'
import { getVisitedRecord } from '@/state/api/releaseRequests'
import type { ArtistRecord } from '@/state/records'

export type ArtistTab = 'Release' | 'Groups'

/** Loads an artist and records the visit. Gives null after a failure; a 401 gets one more try. */
export async function searchArtistDataAPI(url: string, setOpenTab?: (tab: ArtistTab) => void) {
  const ask = () => getVisitedRecord<ArtistRecord>(url, AlbumTypes.ARTIST)
  const artist = await ask().catch((error: unknown) =>
    failureStatus(error) === 401 ? ask().catch(() => null) : null,
  )
  if (!artist?.id) return null
  if (!artist.groups?.length) setOpenTab?.('Release')
  return { artist }
}
