import { address } from '@/core/address'
import { getAPIRequest } from '@/core/restClient'
import type { ListEntry, Pagination, UserList } from '@/state/records'

type ListReply = { list?: UserList & { items?: ListEntry[] }; pagination?: Pagination }

/** The first page of a list, or the page behind the link. */
export const getListData = (id: number, nextPage?: string) =>
  getAPIRequest<ListReply>(nextPage || address('/lists/{id}', { id, page: 1, per_page: 10 }))
