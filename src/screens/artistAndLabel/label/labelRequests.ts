import { AlbumTypes } from '@/constants/entityTypes'
import { address } from '@/core/address'
import { getServiceRecord, getVisitedRecord } from '@/state/api/releaseRequests'
import type { LabelRecord, PagedReply, SearchResult } from '@/state/records'

type Outcome<Data> = { success: boolean; data?: Data; error?: unknown }

const outcomeOf = <Data>(record: Promise<Data>): Promise<Outcome<Data>> =>
  record.then(
    (data) => ({ success: true, data }),
    (error: unknown) => ({ success: false, error }),
  )

/** Loads a label and records the visit. */
export const searchLabelData = (url: string) =>
  outcomeOf(getVisitedRecord<LabelRecord>(url, AlbumTypes.LABEL))

/** The ten most collected masters and releases of a label. */
export const getLabelAlbums = (label_id: string) =>
  outcomeOf(
    getServiceRecord<PagedReply<'results', SearchResult>>(
      address('/database/search?type=master,release', {
        label_id,
        page: 1,
        per_page: 10,
        sort: 'have',
        sort_order: 'desc',
      }),
    ),
  )

/** One row for each title: its last entry, at the place of its first. Titles that are whole numbers come first. */
export const onePerTitle = (results: readonly SearchResult[]) =>
  Object.values(Object.fromEntries(results.map((result) => [result.title, result]))).slice(0, 10)
