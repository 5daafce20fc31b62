import type { RefObject } from 'react'
import { optionName, type SortOption } from '@/components/filters/sortOptions'
import { SortSheet } from '@/components/filters/SortSheet'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { logEvent } from '@/core/logEvent'
import { sortOrders, type SalesSort } from './useSalesList'

type SalesSortSheetProps = {
  ref: RefObject<SheetHandle | null>
  fields: readonly SortOption[]
  orderHeading?: string
  /** Logged at each tap on a row, with that row and the other half of the applied sort. */
  event: Parameters<typeof logEvent>[0]
  applied: SalesSort
  onApply: (sort: SalesSort) => void
}

export function SalesSortSheet({ fields, event, ...sheet }: SalesSortSheetProps) {
  const logTap = (tapped: Partial<SalesSort>) => {
    const { by, order } = { ...sheet.applied, ...tapped }
    void logEvent(event, { sort_by: optionName(fields, by), sort_order: optionName(sortOrders, order) })
  }
  return <SortSheet {...sheet} sortBy={fields} sortOrder={sortOrders} onTap={logTap} />
}
