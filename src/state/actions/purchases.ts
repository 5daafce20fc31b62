import { address } from '@/core/address'
import { getAPIRequest } from '@/core/restClient'
import { messageIn } from '../api/saleMessages'
import type { Identifier, MarketplacePurchase } from '../records'
import { get, givesEnd, post, request, type Paging } from '../request'
import { action } from '../slice'
import { slices } from '../slices/slices'

type PurchaseQuery = Paging & { archived?: boolean; status?: string; sort?: string; sort_order?: string }

/** The first page of purchases, newest first. */
export const fetchNewPurchasesParams = {
  archived: false,
  page: 1,
  per_page: 25,
  status: 'All',
  sort: 'created',
  sort_order: 'desc',
}

const purchasesPath = ({ page, per_page, archived, status, sort, sort_order }: PurchaseQuery) =>
  address('/purchases', {
    page,
    per_page,
    archived,
    status: status || 'All',
    sort: sort || 'last_activity',
    sort_order: sort_order || 'asc',
  })

export const getUserPurchases = request({
  send: ({ nextPage, refresh, archived = false, ...query }: PurchaseQuery & { refresh?: boolean }) =>
    get((!refresh && nextPage) || purchasesPath({ ...query, archived })),
  into: slices.userPurchase,
  keptByCaller: true,
  result: ({ data }) => data,
})
export const clearUserPurchases = action('CLEAR_USER_PURCHASE')

export const filteredUserPurchase = request({
  send: ({ nextPage, archived, ...query }: PurchaseQuery, _onEnd?: () => void) =>
    get(nextPage || purchasesPath({ ...query, archived: archived || undefined })),
  into: slices.userFilteredPurchase,
  after: ({ args: [, onEnd] }) => onEnd?.(),
  failed: ({ args: [, onEnd] }) => onEnd?.(),
})
export const clearFilteredUserPurchases = action('CLEAR_USER_FILTERED_PURCHASE')

export const getUserPurchaseDetail = request({
  send: ({ purchaseId }: { purchaseId: Identifier }) =>
    get(address('/purchases/{purchaseId}', { purchaseId })),
  into: slices.userPurchaseDetail,
  keptByCaller: true,
  result: ({ data }) => data,
})
export const clearUserPurchaseDetail = action('CLEAR_USER_PURCHASE_DETAIL')

export const getUserPurchaseDetailTimeLine = request({
  send: ({ purchaseId }: { purchaseId: Identifier }) =>
    get(address('/purchases/{purchaseId}/timeline', { purchaseId })),
  into: slices.userPurchaseTimeLine,
  keptByCaller: true,
  result: ({ data }) => data,
})

const timelinePath = (id: Identifier) => address('/purchases/{id}/timeline', { id })

/** The buyer's message to the seller. */
export const sellerMessageCreate = request({
  send: ({ order_id, message }: { order_id: Identifier; message: string }) =>
    post(timelinePath(order_id), { order_id, message }),
  into: slices.sellerMessage,
  expects: 201,
  inDoubt: {
    place: 'the history of this purchase',
    changes: ['purchases'],
    adds: ([{ order_id, message }]) => messageIn(timelinePath(order_id), message),
  },
  result: ({ status }) => status,
  banner: true,
})
export const sellerMessageClear = action('SELLER_MESSAGE_CLEAR')

export const reportSellerNotResponding = request({
  send: ({ id }: { id: Identifier }) => post(address('/purchases/{id}/seller_not_responding', { id })),
  expects: 'any success',
  inDoubt: {
    place: 'this purchase',
    changes: ['purchases'],
    isDone: async ([{ id }]) => {
      const path = address('/purchases/{id}', { id })
      const { data } = await getAPIRequest<MarketplacePurchase>(path)
      return data.seller_not_responding?.pending
    },
  },
  banner: 'Failed to submit Seller Not Responding report.',
  ...givesEnd,
})
export const postSellerNotRespondingReportSuccess = action('SELLER_NOT_RESPONDING_REPORT_SUCCESS')
