import type { SortOption } from '@/components/filters/sortOptions'
import { requestURL } from '@/core/requestURL'
import type { Facet } from '@/state/records'
import { encodeOnce } from '@/utils/encodeOnce'

/** The first page of the wanted items for sale, narrowed to the facets' selected values. */
export function createFilterURL(
  query: string,
  facets: readonly Facet[],
  sort: string | undefined,
  order: string,
) {
  const filters = facets.flatMap(({ id = '', values }) =>
    values
      .filter(({ selected }) => selected)
      .map(({ value }) => `${encodeURIComponent(id)}=${encodeOnce(value)}`),
  )
  const pieces = [
    'page=1&per_page=20&facet_limit=50',
    ...filters,
    query && `q=${encodeOnce(query)}`,
    sort && `sort=${sort}`,
    `order=${order}`,
  ]
  return `${requestURL.GET_MY_WANTS}?${pieces.filter(Boolean).join('&')}`
}

/** The same, with the selected sort option. */
export const createURL = (
  query: string,
  facets: readonly Facet[],
  sorts: readonly SortOption[],
  order: string,
) => createFilterURL(query, facets, sorts.find(({ isSelected }) => isSelected)?.value, order)
