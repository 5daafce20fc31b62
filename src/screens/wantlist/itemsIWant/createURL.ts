import type { SortOption } from '@/components/filters/sortOptions'
import { requestURL } from '@/core/requestURL'
import type { Facet } from '@/state/records'

/** A facet's value may come with percent-escapes or without. */
function encodedOnce(text: string) {
  try {
    return encodeURIComponent(decodeURIComponent(text))
  } catch {
    return encodeURIComponent(text)
  }
}

/** The first page of the wanted items for sale, narrowed to the facets' selected values. */
export function createFilterURL(
  query: string,
  facets: readonly Facet[],
  sort: string | undefined,
  order: string,
) {
  const filters = facets.flatMap(({ id, values }) =>
    values
      .filter(({ selected }) => selected)
      .map(({ value }) => `${encodeURIComponent(id)}=${encodedOnce(value)}`),
  )
  const pieces = [
    'page=1&per_page=20&facet_limit=50',
    ...filters,
    query && `q=${encodedOnce(query)}`,
    sort && `sort=${sort}`,
    `order=${order}`,
  ]
  return `${requestURL.GET_MY_WANTS}?${pieces.filter(Boolean).join('&')}`
}

/** The same with the marked one of the sort options. */
export const createURL = (
  query: string,
  facets: readonly Facet[],
  sorts: readonly SortOption[],
  order: string,
) => createFilterURL(query, facets, sorts.find(({ isSelected }) => isSelected)?.value, order)
