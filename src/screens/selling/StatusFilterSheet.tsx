import type { RefObject } from 'react'
import { SortItem } from '@/components/filters/SortItem'
import { ChoiceList } from '@/components/sheets/ChoiceList'
import { ChoiceSheet } from '@/components/sheets/ChoiceSheet'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { translate } from '@/i18n/translate'

type StatusFilterSheetProps = {
  ref: RefObject<SheetHandle | null>
  title: string
  statuses: readonly string[]
  applied: string
  onApply: (status: string) => void
  onTap?: (status: string) => void
  onCancel?: () => void
}

/** Narrows the listings or the offers received to one status. */
export function StatusFilterSheet({ statuses, onTap, ...sheet }: StatusFilterSheetProps) {
  return (
    <ChoiceSheet {...sheet}>
      {(chosen, choose) => (
        <ChoiceList heading={translate('Status')}>
          {statuses.map((status) => (
            <SortItem
              key={status}
              title={status}
              isActive={status === chosen}
              onPress={() => {
                choose(status)
                onTap?.(status)
              }}
            />
          ))}
        </ChoiceList>
      )}
    </ChoiceSheet>
  )
}
