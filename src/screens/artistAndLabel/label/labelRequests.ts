import { AlbumTypes } from '@/constants/entityTypes'
import { address } from '@/core/address'
import { currentSession } from '@/core/sessionEnd'
import { getServiceRecord } from '@/state/api/releaseRequests'
import type { LabelRecord, Page, SearchResult } from '@/state/records'
import { saveRecentlyViewed } from '@/state/saveRecentlyViewed'

type Outcome<Data> = { success: boolean; data?: Data; error?: unknown }

const outcomeOf = <Data>(url: string): Promise<Outcome<Data>> =>
  getServiceRecord<Data>(url).then(
    (data) => ({ success: true, data }),
    (error: unknown) => ({ success: false, error }),
  )

/** Loads a label and records the visit. */
export async function searchLabelData(url: string) {
  const session = currentSession()
  const outcome = await outcomeOf<LabelRecord>(url)
  if (outcome.data?.id && session === currentSession()) saveRecentlyViewed(outcome.data, AlbumTypes.LABEL)
  return outcome
}

/** The ten most collected masters and releases of a label. */
export const getLabelAlbums = (label_id: string) =>
  outcomeOf<Page<'results', SearchResult>>(
    address('/database/search?type=master,release', {
      label_id,
      page: 1,
      per_page: 10,
      sort: 'have',
      sort_order: 'desc',
    }),
  )

/** One row for each title: its last entry, at the place of its first. Titles that are whole numbers come first. */
export const onePerTitle = (results: readonly SearchResult[]) =>
  Object.values(Object.fromEntries(results.map((result) => [result.title, result]))).slice(0, 10)
