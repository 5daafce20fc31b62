import { address } from '@/core/address'
import { get, request, type Paging } from '../request'
import { action } from '../slice'
import { slices } from '../slices/slices'

type ListOptions = Paging & { sort?: string; type?: string }

export const getTrendingReleases = request({
  send: ({ sort, per_page, nextPage }: ListOptions) =>
    get(nextPage || address('/database/search', { sort, per_page })),
  into: slices.trendingRelease,
  keptByCaller: true,
  result: ({ data }) => data,
})
export const trendingReleaseClear = action('TRENDING_RELEASES_CLEAR')

export const getMostCollected = request({
  send: ({ sort, per_page, type, nextPage }: ListOptions) =>
    get(nextPage || address('/database/search', { sort, per_page, type })),
  into: slices.mostCollected,
  keptByCaller: true,
  result: ({ data }) => data,
})

export const getMostWanted = request({
  send: ({ sort, per_page, type, nextPage }: ListOptions) =>
    get(nextPage || address('/database/search', { sort, per_page, type })),
  into: slices.mostWanted,
  keptByCaller: true,
  result: ({ data }) => data,
})
