import { requestURL } from '@/core/requestURL'
import { getAPIRequest } from '@/core/restClient'
import { address } from '@/core/address'
import type { Facet, Pagination, SearchResult } from '@/state/records'
import { encodeOnce } from '@/utils/encodeOnce'

export type SearchSortOption = { id: number; name: string; value?: string; selected: boolean }
export type SearchTypeChip = { label: string; value: string; selected: boolean }
export type SearchFilter = { title: string; value: string }
export type SearchFacet = Facet & { allows_multiple_values?: boolean }

export type DatabaseSearchPage = {
  results?: SearchResult[]
  pagination?: Partial<Pagination>
  filter_facets?: SearchFacet[]
}

/** The address of a search's first page. A facet may occur several times, which `address` cannot say. */
export function createURL(
  query: string,
  sortOptions: readonly SearchSortOption[],
  typeChips: readonly SearchTypeChip[],
  filters: readonly SearchFilter[],
): string {
  const sort = sortOptions.find(({ selected }) => selected)?.value
  const type = typeChips.find(({ selected }) => selected)?.value
  return [
    `${requestURL.DATABASE_SEARCH}?page=1&per_page=20`,
    ...filters.map(({ title, value }) => `${encodeURIComponent(title.toLowerCase())}=${encodeOnce(value)}`),
    query && `q=${encodeURIComponent(query)}`,
    // Not encoded: a sort may bring its order along as a second key.
    sort && `sort=${sort}`,
    type && `type=${type}`,
  ]
    .filter(Boolean)
    .join('&')
}

type PageRequest = { page?: number; per_page?: number; nextPage?: string }

export async function getAllSearchQuery({ page, per_page, nextPage }: PageRequest) {
  const path = nextPage || address(requestURL.DATABASE_SEARCH, { page, per_page })
  const reply = await getAPIRequest<DatabaseSearchPage>(path)
  if (reply.status !== 200) throw reply
  return reply.data
}
