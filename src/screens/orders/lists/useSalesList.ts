import { useEffect, useEffectEvent, useRef } from 'react'
import { useStore } from 'react-redux'
import type { SortOption } from '@/components/filters/sortOptions'
import { restPage } from '@/components/loading/listPages'
import { useFailureBanner } from '@/components/loading/useFailureBanner'
import { usePagedList } from '@/components/loading/usePagedList'
import { useQuestion } from '@/components/loading/useQuestion'
import type { statusFilterValues } from '@/constants/orderStatus'
import { address } from '@/core/address'
import { logAppError, type ErrorOptions } from '@/core/logAppError'
import { getAPIRequest } from '@/core/restClient'
import type { Identifier, Pagination } from '@/state/records'
import type { RootState } from '@/state/store'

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
  path: string
  member: Member
  report: ErrorOptions
  /** Where the page of one sale puts the record that it reads. */
  openedSale: (state: RootState) => Sale | null
}
type Reply<Member extends string, Sale> = Partial<Record<Member, (Sale | null)[]>> & {
  pagination?: Pagination
}

/** The purchases or the orders of the user, five at a time, with their filter and sort. */
export function useSalesList<Sale extends { id: Identifier }, Member extends string>(
  side: Side<Member, Sale>,
) {
  const { question, query, ask } = useQuestion({ ...NO_FILTER, by: 'last_activity', order: 'desc' })
  const afterLoad = useRef<() => void>(undefined)
  const { status, archived, by, order } = question

  const list = usePagedList<Sale>(query, (next) => {
    const firstPage = { page: 1, per_page: 5, archived, status, sort: by, sort_order: order }
    const done = afterLoad.current
    afterLoad.current = undefined
    return fetchPage<Sale, Member>(next ?? address(side.path, firstPage), side).finally(done)
  })
  useFailureBanner(list.failed)
  useOpenedSale(side.openedSale, (sale) =>
    list.change((sales) => sales.map((each) => (String(each.id) === String(sale.id) ? sale : each))),
  )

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

/** Calls `onRead` with each record that the page of a sale reads, also while the list is out of sight. */
function useOpenedSale<Sale>(select: (state: RootState) => Sale | null, onRead: (sale: Sale) => void) {
  const store = useStore<RootState>()
  const read = useEffectEvent(onRead)
  const current = useEffectEvent(() => select(store.getState()))
  useEffect(() => {
    let last = current()
    return store.subscribe(() => {
      const sale = current()
      if (sale && sale !== last) read(sale)
      last = sale
    })
  }, [store])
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
