import { useRef, type RefObject } from 'react'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { loadedQuery } from '@/components/loading/loadedQuery'
import { useLoaded } from '@/components/loading/useLoaded'
import { useCopiesForSale } from '@/components/release/useCopiesForSale'
import { AlbumTypes } from '@/constants/entityTypes'
import { AppleMusicTrackListQuery, StreamingServiceQuery } from '@/core/graphql/ReleaseDocumentsIndex'
import { useGetReleaseRecsQuery, useReleaseListsQuery, useReleaseReviewQuery } from '@/core/graphqlDocuments'
import { askService } from '@/mirror/askService'
import { getVisitedRecord } from '@/state/api/releaseRequests'
import type { AppleMusicTrack, Release } from '@/state/records'
import { nodesOf } from '@/utils/nodesOf'

export type ReleasePageData = ReturnType<typeof useReleasePage>

/** What the release page shows to everybody. Only the release itself is waited for; the rest comes beside it. */
export function useReleasePage(url: string, vellomiId: number | undefined) {
  const isShown = useRef(false)
  const release = useLoaded('release', () => getReleaseData(url, isShown))
  // It counts who has, wants and rates it.
  useWhenChanged(['copies', 'wants'], release.reload)
  const isThere = !!release.data
  const previews = useLoaded(String(isThere), async () => (isThere ? getAppleMusicTracks(vellomiId) : []))

  const skip = vellomiId === undefined
  const reviews = useReleaseReviewQuery({
    variables: { vellomiId, first: 3 },
    fetchPolicy: 'cache-and-network',
    nextFetchPolicy: 'cache-first',
    skip,
  })
  // They come with the number of ratings.
  useWhenChanged(['copies', 'reviews'], () => reviews.refetch().catch(() => {}))
  const forSale = useCopiesForSale(vellomiId, 'cache-and-network')
  const lists = useReleaseListsQuery({
    variables: { vellomiId, first: 3, orderBy: { direction: 'ASC', field: 'MODIFIED' } },
    fetchPolicy: 'no-cache',
    skip,
  })
  const recommendations = useGetReleaseRecsQuery({ variables: { vellomiId: vellomiId ?? 0 }, skip })

  return {
    releaseData: release.data,
    isLoading: release.isLoading,
    hasFailed: release.hasFailed && !release.data,
    error: release.error,
    /** Whatever made the release fail has usually made the rest fail, too. */
    retry() {
      for (const query of [reviews, lists, recommendations]) if (query.error) query.refetch().catch(() => {})
      forSale.retry()
      return release.retry()
    },
    appleMusicTracks: previews.data,
    reviews: loadedQuery(reviews, (reviews.data ?? reviews.previousData)?.release),
    forSale,
    lists: lists.data?.release?.lists,
    recommendations: nodesOf(recommendations.data?.release?.recommendations),
  }
}

/** Once the release is shown, a reload does not count as a visit. */
async function getReleaseData(url: string, isShown: RefObject<boolean>) {
  const release = await getVisitedRecord<Release>(url, AlbumTypes.RELEASE, () => !isShown.current)
  // The sign-in page of a public network answers with 200 too.
  if (!release?.id) throw new Error('The reply is no release.')
  isShown.current = true
  return release
}

async function getAppleMusicTracks(vellomiId: number | undefined): Promise<AppleMusicTrack[]> {
  if (vellomiId === undefined) return []
  const album = await askService(StreamingServiceQuery, { vellomiId, streamingServiceName: 'APPLE_MUSIC' })
  const albumId = album.data?.release?.streamingService?.id
  if (!albumId) return []
  const { data } = await askService(AppleMusicTrackListQuery, { appleMusicId: Number(albumId) })
  return (data?.appleMusicTrackList?.tracks ?? [])
    .filter((track) => !!track)
    .map((track) => ({
      id: track.id ?? '',
      name: track.name ?? '',
      artistName: track.artistName ?? '',
      previews: track.previews ?? '',
      durationInMillis: track.durationInMillis ?? 0,
      trackNumber: track.trackNumber ?? 0,
      playParamsId: track.playParamsId ?? '',
    }))
}
