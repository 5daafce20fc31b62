import { AlbumTypes } from '@/constants/entityTypes'
import { failureStatus } from '@/core/restClient'
import { currentSession } from '@/core/sessionEnd'
import { getServiceRecord } from '@/state/api/releaseRequests'
import type { ArtistRecord } from '@/state/records'
import { saveRecentlyViewed } from '@/state/saveRecentlyViewed'

export type ArtistTab = 'Release' | 'Groups'

/** Loads an artist and records the visit. Gives null after a failure; a 401 gets one more try. */
export async function searchArtistDataAPI(url: string, setOpenTab?: (tab: ArtistTab) => void) {
  const session = currentSession()
  const ask = () => getServiceRecord<ArtistRecord | undefined>(url)
  const artist = await ask().then(
    (record) => {
      if (record?.id && session === currentSession()) saveRecentlyViewed(record, AlbumTypes.ARTIST)
      return record
    },
    (error: unknown) => (failureStatus(error) === 401 ? ask().catch(() => null) : null),
  )
  if (!artist?.id) return null
  if (!artist.groups?.length) setOpenTab?.('Release')
  return { artist }
}
