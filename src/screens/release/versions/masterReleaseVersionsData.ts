import axios from 'axios'
import type { FilterOption } from '@/components/collection/produceFilterOption'
import { URLs } from '@/constants/URLs'
import { address } from '@/core/address'
import { failureStatus } from '@/core/restClient'
import { userAgentHeader } from '@/core/userAgentHeader'
import { withoutNulls } from '@/core/withoutNulls'
import { parseVellomiId } from '@/utils/parseVellomiId'
import { capitalised } from '@/utils/textFunctions'

// The web site, not the API, knows which versions of a master match a sort, a search and filters.

type Bucket = { key: string | number; doc_count: number; name: string }

export type VersionIds = {
  /** In the order of the sort. */
  results?: { id: number }[]
  /** An empty facet may come as an empty record. */
  aggregations?: { facets?: Record<string, Bucket[] | Record<string, unknown>> }
}

type VersionsRequest = {
  urlId: string
  return_field: 'id'
  query?: string
  sort?: string
  sort_order?: string
  /** From `buildFinalUrl`; it takes the place of the three above. */
  nextPage?: string
}

const TIME_LIMIT = 30_000

/** The ids and facets of a master's versions; nothing when the request fails. It carries no access token. */
export async function masterReleaseVersionsData(request: VersionsRequest): Promise<VersionIds | undefined> {
  const { urlId, return_field, query = '', sort, sort_order, nextPage } = request
  const id = parseVellomiId(urlId)
  if (id === undefined) return undefined

  const start = `${URLs.masterRelease}${id}/as_json?filter=1&is_mobile=0`
  const url = nextPage
    ? address(start + nextPage, { return_field })
    : address(start, { sort, sort_order, query, return_field })

  const get = async () => {
    const { status, data } = await axios.get<VersionIds>(url, {
      headers: { Accept: 'application/vnd.vellomi.v2.html+json', ...userAgentHeader },
      timeout: TIME_LIMIT,
      // A page that is no JSON would otherwise pass for a master without versions.
      responseType: 'json',
      transitional: { silentJSONParsing: false },
    })
    return status === 200 ? withoutNulls(data) : undefined
  }
  return get().catch((error: unknown) => (failureStatus(error) === 401 ? get() : undefined))
}

export type VersionFilter = { title: string; value: string }

/** The tail of the request. Several values of one facet repeat its name. */
export function buildFinalUrl(
  order: string,
  sort: string,
  query = '',
  filters: readonly VersionFilter[] = [],
) {
  const pair = (name: string, value: string) => `&${encodeURIComponent(name)}=${encodeURIComponent(value)}`
  return [
    pair('sort_order', order.toLowerCase()),
    pair('sort', sort.toLowerCase()),
    query && pair('query', query),
    ...filters.map(({ title, value }) => pair(title.toLowerCase(), value)),
  ].join('')
}

const hiddenWhenEmpty = ['year', 'format', 'label', 'country']

/** The groups of the filter sheet; nothing when the reply has none, as when no version is found. */
export function formatAPIData({ aggregations }: VersionIds): FilterOption[] | undefined {
  if (!aggregations?.facets) return undefined
  const groups = Object.entries(aggregations.facets).flatMap(([facet, buckets]) => {
    const isEmpty = Object.keys(buckets).length === 0
    if (facet === 'unified_format' || (isEmpty && hiddenWhenEmpty.includes(facet))) return []
    return {
      title: capitalised(facet),
      values: Array.isArray(buckets)
        ? buckets.map(({ key, name, doc_count }) => ({ title: name, count: doc_count, value: key }))
        : [],
      allows_multiple_values: true,
    }
  })
  return groups.length > 0 ? groups : undefined
}
