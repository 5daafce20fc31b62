import { openMaster, openRelease } from '@/components/routing/openPage'
import { counted } from '@/utils/counted'

/** The release that stands for all versions of a recording in a discography. */
type KeyRelease = {
  __typename?: string
  vellomiId: number
  masterRelease: { vellomiId: number } | null
  primaryArtists: readonly ({ displayName: string | null } | null)[] | null
  images: {
    edges: readonly ({ node: { thumbnail: { webpUrl: string | null } | null } | null } | null)[]
  } | null
}

export const coverOf = ({ images }: KeyRelease) => images?.edges[0]?.node?.thumbnail?.webpUrl
export const artistOf = ({ primaryArtists }: KeyRelease) => primaryArtists?.[0]?.displayName

/** The link to a group's versions. */
export const versionsText = (count: number | null) => (count ? counted(count, 'version') : 'versions')

export function openReleaseGroup({ __typename, vellomiId, masterRelease }: KeyRelease) {
  if (masterRelease) openMaster(masterRelease.vellomiId)
  else if (__typename === 'Release') openRelease(vellomiId)
}
