import { address } from '@/core/address'
import { failureStatus, getAPIRequest } from '@/core/restClient'
import type { Listing, Page } from '@/state/records'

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

/** A page of a seller's listings. A 401 gets one more try; the error's `cause` is the failed request. */
export async function getInventoryData(params: FirstPage | { nextPage: string }) {
  const url = 'nextPage' in params ? params.nextPage : addressOf(params)
  const ask = () => getAPIRequest<Page<'listings', Listing>>(url)

  let isRepeat = false
  const { status, data } = await ask()
    .catch((error: unknown) => {
      if (failureStatus(error) !== 401) throw error
      isRepeat = true
      return ask()
    })
    .catch((cause: unknown) => {
      const message = cause instanceof Error && cause.message
      throw new Error(message || (isRepeat ? 'Unauthorized' : 'Failed to fetch inventory'), { cause })
    })
  if (status !== 200)
    throw new Error(`${isRepeat ? 'Retry failed with status' : 'Unexpected response'}: ${status}`)
  return data
}
