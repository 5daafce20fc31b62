import { useRef } from 'react'
import type { SortOption } from '@/components/filters/sortOptions'
import { useOpenedRecord } from '@/components/lists/useOpenedRecord'
import { restPage } from '@/components/loading/listPages'
import { useFailureBanner } from '@/components/loading/useFailureBanner'
import { usePagedList } from '@/components/loading/usePagedList'
import { useListCriteria } from '@/components/loading/useListCriteria'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import type { statusFilterValues } from '@/constants/orderStatus'
import { address } from '@/core/address'
import { logAppError, type ErrorOptions } from '@/core/logAppError'
import { getAPIRequest } from '@/core/restClient'
import type { Identifier, Pagination } from '@/state/records'
import type { Creator } from '@/state/slice'

export type SalesFilter = { status: (typeof statusFilterValues)[number]; archived: boolean }
export type SalesSort = { by: string; order: string }

export const NO_FILTER: SalesFilter = { status: 'All', archived: false }

export const sortOrders: SortOption[] = [
  { id: 2, name: 'Descending', value: 'desc', isSelected: true },
  { id: 1, name: 'Ascending', value: 'asc', isSelected: false },
]

/** The sorts of a list, the last of them by the other side's name. */
export const sortFields = (other: Pick<SortOption, 'name' | 'value'>): SortOption[] => [
  { id: 1, name: 'Date created', value: 'created', isSelected: false },
  { id: 2, name: 'Last activity', value: 'last_activity', isSelected: true },
  { id: 3, ...other, isSelected: false },
]

type Side<Member, Sale> = {
  kind: 'orders' | 'purchases'
  path: string
  member: Member
  report: ErrorOptions
  /** The action with which a sale's own page has loaded it. */
  opened: Creator<Sale>
}
type Reply<Member extends string, Sale> = Partial<Record<Member, (Sale | null)[]>> & {
  pagination?: Pagination
}

const PAGE = 5

/** The purchases or the orders of the user, with their filter and sort. */
export function useSalesList<Sale extends { id: Identifier; status?: string }, Member extends string>(
  side: Side<Member, Sale>,
) {
  const { criteria, query, ask } = useListCriteria({ ...NO_FILTER, by: 'last_activity', order: 'desc' })
  const afterLoad = useRef<() => void>(undefined)
  const { status, archived, by, order } = criteria

  const list = usePagedList<Sale>(query, (next, rows = PAGE) => {
    const per_page = Math.max(PAGE, rows)
    const firstPage = { page: 1, per_page, archived, status, sort: by, sort_order: order }
    const done = afterLoad.current
    afterLoad.current = undefined
    return fetchPage<Sale, Member>(next ?? address(side.path, firstPage), side).finally(done)
  })
  useFailureBanner(list.failed)
  const renewOnReturn = useWhenChanged(side.kind, list.renew)
  useOpenedRecord(side.opened, list, renewOnReturn)

  return {
    list,
    filter: { status, archived },
    sort: { by, order },
    /** `onLoaded` is called once the first page has come or failed. */
    apply(choice: SalesFilter | SalesSort, onLoaded?: () => void) {
      afterLoad.current = onLoaded
      ask(choice)
    },
  }
}

async function fetchPage<Sale, Member extends string>(
  path: string,
  { member, report }: Pick<Side<Member, Sale>, 'member' | 'report'>,
) {
  try {
    const { data } = await getAPIRequest<Reply<Member, Sale> | null>(path)
    const sales = data?.[member]
    return restPage(Array.isArray(sales) ? sales.filter((sale) => sale !== null) : [], data?.pagination)
  } catch (error) {
    logAppError(error, report)
    throw error
  }
}
