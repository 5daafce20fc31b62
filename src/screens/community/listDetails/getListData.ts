import { address } from '@/core/address'
import { getAPIRequest } from '@/core/restClient'
import type { ListEntry, Pagination, UserList } from '@/state/records'

type ListReply = { list?: UserList & { items?: ListEntry[] }; pagination?: Pagination }

/** The first page of a list, with at least so many rows, or the page behind the link. */
export const getListData = (id: number, nextPage?: string, rows = 0) =>
  getAPIRequest<ListReply>(nextPage || address('/lists/{id}', { id, page: 1, per_page: Math.max(10, rows) }))
