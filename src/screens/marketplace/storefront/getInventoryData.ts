import { address } from '@/core/address'
import { getAPIRequest } from '@/core/restClient'
import type { Listing, PagedReply } from '@/state/records'

/** Values are plain; they are encoded here. */
type FirstPage = {
  seller: string
  page?: number
  query?: string
  per_page?: number
  sort_order?: string
  sort?: string
  status?: string
}

const addressOf = ({
  seller,
  page = 1,
  query = '',
  per_page = 20,
  sort_order = 'asc',
  sort = 'listed',
  status = 'For Sale',
}: FirstPage) =>
  address('/users/{seller}/inventory', { seller, page, query, per_page, sort_order, sort, status })

/** A page of a seller's listings. The error's `cause` is the failed request. */
export async function getInventoryData(params: FirstPage | { nextPage: string }) {
  const url = 'nextPage' in params ? params.nextPage : addressOf(params)
  const { status, data } = await getAPIRequest<PagedReply<'listings', Listing>>(url).catch(
    (cause: unknown) => {
      const message = cause instanceof Error && cause.message
      throw new Error(message || 'Failed to fetch inventory', { cause })
    },
  )
  if (status !== 200) throw new Error(`Unexpected response: ${status}`)
  return data
}
