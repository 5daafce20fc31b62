import type { RefObject } from 'react'
import { translate } from '@/i18n/translate'
import { ChoiceList } from '@/components/sheets/ChoiceList'
import { ChoiceSheet } from '@/components/sheets/ChoiceSheet'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { SortItem } from './SortItem'
import type { SortOption } from './sortOptions'

type Sort<By extends string, Order extends string> = { by: By; order: Order }

type SortSheetProps<By extends string, Order extends string> = {
  ref: RefObject<SheetHandle | null>
  sortBy: readonly SortOption<By>[]
  sortOrder: readonly SortOption<Order>[]
  /** The applied sort; it is marked whenever the sheet opens. */
  applied: Sort<By, Order>
  onApply: (sort: Sort<By, Order>) => void
  /** As in `ChoiceSheet`. */
  onCancel?: () => void
  orderHeading?: string
  /** Called with each row that is tapped, before anything is applied. */
  onTap?: (row: Partial<Sort<By, Order>>) => void
}

/** The sort sheet of all lists. */
export function SortSheet<By extends string, Order extends string>({
  sortBy,
  sortOrder,
  orderHeading = translate('Order'),
  onTap,
  ...sheet
}: SortSheetProps<By, Order>) {
  return (
    <ChoiceSheet {...sheet} title={translate('Sort')}>
      {(chosen, choose) => (
        <>
          <ChoiceList heading={orderHeading}>
            {sortOrder.map(({ id, name, value }) => (
              <SortItem
                key={id}
                isSortOrder
                title={name}
                isActive={value === chosen.order}
                onPress={() => {
                  choose({ ...chosen, order: value })
                  onTap?.({ order: value })
                }}
              />
            ))}
          </ChoiceList>
          <ChoiceList heading={translate('SortBy')}>
            {sortBy.map(({ id, name, value }) => (
              <SortItem
                key={id}
                title={name}
                isActive={value === chosen.by}
                onPress={() => {
                  choose({ ...chosen, by: value })
                  onTap?.({ by: value })
                }}
              />
            ))}
          </ChoiceList>
        </>
      )}
    </ChoiceSheet>
  )
}
