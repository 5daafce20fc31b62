import { address } from '@/core/address'
import { get, request, type Paging } from '../request'
import { action } from '../slice'
import { slices } from '../slices/slices'

export const getAllSearchQuery = request({
  send: ({ page, per_page, nextPage }: Paging) =>
    get(nextPage || address('/database/search', { page, per_page })),
  into: slices.searchAllQuery,
  result: (reply) => reply,
})

export const searchQueryClear = action('SEARCH_CLEAR_ALL_SEARCH_QUERY')
export const clearSearchQuery = searchQueryClear
