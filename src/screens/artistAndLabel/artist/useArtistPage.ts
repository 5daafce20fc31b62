import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { loadedQuery } from '@/components/loading/loadedQuery'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { useArtistListQuery, useArtistRecentReleasesQuery } from '@/core/graphqlDocuments'
import { getArtistWantAndCollectionCount, getVersionsAndReleases } from '@/state/actions/databasePages'
import type { ArtistRecord, UserCount } from '@/state/records'
import { getLatestForSale, nothingForSale } from '../shared/latestForSale'
import { searchArtistDataAPI, type ArtistTab } from './searchArtistDataAPI'

/** The artist's masters count as "releases", and their releases as "versions". */
export type ArtistCounts = { release?: number; version?: number; artistStatistics?: UserCount }

export type ArtistPage = ReturnType<typeof useArtistPage>

/** All that the artist page shows. It is loaded again each time the page comes to the front. */
export function useArtistPage(url: string) {
  const [openTab, setOpenTab] = useState<ArtistTab>('Release')
  const loaded = useArtist(url, setOpenTab)
  return { ...loaded, openTab, setOpenTab, ...useSections(loaded.artist) }
}

/** Not with `useLoaded`, which keeps the old record in sight: this page shows its loader at each reload. */
function useArtist(url: string, setOpenTab: (tab: ArtistTab) => void) {
  const [artist, setArtist] = useState<ArtistRecord>()
  const [error, setError] = useState<unknown>()
  const [isLoading, setLoading] = useState(true)
  const newest = useRef<symbol>(null)
  const wasLoaded = useRef(false)
  // A page stays with its artist, though a link back to it may spell the address another way.
  const [address] = useState(url)

  const load = useCallback(async () => {
    const request = Symbol()
    newest.current = request
    setLoading(true)
    const reply = await searchArtistDataAPI(address, setOpenTab)
    if (newest.current !== request) return
    setLoading(false)
    setError(reply.error)
    if (reply.artist) setArtist(reply.artist)
    else if (wasLoaded.current) showErrorMessage()
    if (reply.artist) wasLoaded.current = true
  }, [address, setOpenTab])

  useFocusEffect(useCallback(() => void load(), [load]))
  return { artist, error, isLoading, load }
}

/** These loads start one after another, so that none delays the first paint of the page. */
function useSections(artist: ArtistRecord | undefined) {
  const userName = useSignedInName()
  const [forSale, setForSale] = useState(nothingForSale)
  const [counts, setCounts] = useState<ArtistCounts>({})
  const [areListsReady, setListsReady] = useState(false)

  const vellomiId = artist?.id
  const options = { skip: !areListsReady, fetchPolicy: 'network-only' } as const
  const lists = useArtistListQuery({ ...options, variables: { first: 3, vellomiId } })
  const groups = useArtistRecentReleasesQuery({
    ...options,
    variables: { vellomiId, page: 1, sort_order: 'ASC', per_page: 5 },
  })
  const [firstSection] =
    (groups.data ?? groups.previousData)?.artist?.releases?.releaseGroups?.releaseGroupsByHeader ?? []
  const releaseGroups = loadedQuery(
    groups,
    firstSection?.releaseGroupDescriptions?.slice(0, 5).flatMap((group) => group?.keyRelease ?? []),
  )

  const loadQueries = useEffectEvent(() => (areListsReady ? releaseGroups.retry() : setListsReady(true)))
  useEffect(() => {
    if (!artist) return
    const { id } = artist
    const loadForSale = async () => {
      const search = { requestIdParams: 'm_artist_id', id, per_page: 3, facet_limit: 1 } as const
      setForSale((await getLatestForSale(search)) ?? nothingForSale)
    }
    const loadCounts = () => {
      const keep = (count: ArtistCounts) => setCounts((now) => ({ ...now, ...count }))
      const total = async (type: 'master' | 'release') =>
        (await getVersionsAndReleases(id, type)).data.pagination?.items
      void Promise.allSettled([
        total('master').then((release) => keep({ release })),
        total('release').then((version) => keep({ version })),
        userName
          ? getArtistWantAndCollectionCount(id).then(({ data }) => keep({ artistStatistics: data }))
          : undefined,
      ])
    }
    const timers = [
      userName ? setTimeout(() => void loadForSale(), 100) : undefined,
      setTimeout(loadCounts, 200),
      setTimeout(() => loadQueries(), 300),
    ]
    return () => timers.forEach(clearTimeout)
  }, [artist, userName])

  const userLists = loadedQuery(lists, lists.data?.artist?.lists)
  return {
    forSale: userName ? forSale : nothingForSale,
    counts,
    lists: userLists,
    releaseGroups: { ...releaseGroups, isLoading: !releaseGroups.data && (groups.loading || !areListsReady) },
  }
}
