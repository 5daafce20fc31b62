import { useEffect } from 'react'
import { useLoaded } from '@/components/loading/useLoaded'
import { AlbumTypes } from '@/constants/entityTypes'
import { address } from '@/core/address'
import { getServiceRecord } from '@/state/api/releaseRequests'
import type { Master, PagedReply, Release, UserCount, Version } from '@/state/records'
import { saveRecentlyViewed } from '@/state/saveRecentlyViewed'
import { parseVellomiId } from '@/utils/parseVellomiId'
import { loadNewestCopies } from '../sections/copiesForSale'

type VersionsPage = PagedReply<'versions', Version> & {
  /** How many versions have each value. */
  filters?: { available?: { [Facet in 'format' | 'label' | 'country']?: Record<string, number> } }
}

type MasterSource = {
  master_url: string
  urlId: string
  masterAlbumData?: { master_id?: number } | null
  userName?: string
}

export type MasterReleaseData = ReturnType<typeof useMasterReleaseData>

/** What the master page takes from the REST API. Only the master record is essential; each other part comes and fails alone. */
export function useMasterReleaseData({ master_url, urlId, masterAlbumData, userName }: MasterSource) {
  const master = useLoaded(master_url, () => loadMaster(master_url))
  const masterRelease = master.data ?? null
  const { id, main_release_url, videos = [] } = masterRelease ?? {}

  const versions = useLoaded(`${urlId} ${userName}`, () => loadVersions(parseVellomiId(urlId)))
  const saleId = masterAlbumData?.master_id ?? parseVellomiId(urlId)
  const forSale = useLoaded(`${saleId} ${userName}`, async () =>
    userName && saleId ? loadNewestCopies('master', saleId) : null,
  )
  const mainRelease = useLoaded(main_release_url ?? '', async () =>
    main_release_url ? getServiceRecord<Release>(main_release_url) : null,
  )
  const counts = useLoaded(`${id} ${userName}`, async () =>
    userName && id ? getServiceRecord<UserCount>(address('/user/count/master/{id}', { id })) : null,
  )

  useEffect(() => {
    if (userName && masterRelease) saveRecentlyViewed(masterRelease, AlbumTypes.MASTER)
  }, [userName, masterRelease])

  // Two tiles fill a row, so of one or three videos the first is shown large.
  const isTripleFormat = videos?.length === 1 || videos?.length === 3
  const parts = { master, versions, forSale, mainRelease }
  return {
    masterReleaseData: {
      masterRelease,
      masterReleaseCount: counts.data ?? 0,
      mainReleaseData: mainRelease.data ?? null,
    },
    masterReleaseVersionData: {
      versions: versions.data?.versions ?? [],
      totalCount: versions.data?.pagination?.items ?? 0,
      allData: versions.data,
    },
    searchItemForSaleData: {
      items: forSale.data?.items ?? [],
      totalItems: forSale.data?.pagination?.items ?? 0,
    },
    videoListData: videos?.slice(isTripleFormat ? 1 : 0) ?? [],
    isTripleFormat,
    loading: master.isLoading,
    /** The loading state of each part. */
    parts,
    retry: () => Object.values(parts).forEach((part) => part.hasFailed && void part.retry()),
  }
}

async function loadMaster(url: string) {
  const master = await getServiceRecord<Master>(url)
  if (!master?.id) throw new Error('The reply is no master.')
  return master
}

/** A master without notes of its own shows those of its main release. */
export function notesOf(master: Master, mainRelease: Release | null | undefined) {
  const notes = master.notes_html || master.notes || mainRelease?.notes_html || mainRelease?.notes
  return notes ? { html: `<p>${notes}</p>` } : undefined
}

export async function loadVersions(id: number | undefined) {
  if (!id) return null
  return getServiceRecord<VersionsPage>(
    address('/masters/{id}/versions', { id, per_page: 5, sort_order: 'asc', sort: 'year' }),
  )
}
