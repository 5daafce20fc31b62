import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { View } from 'react-native'
import { translate } from '@/i18n/translate'
import { Button } from './Button'
import { ChoiceList } from './ChoiceList'
import { Sheet, type SheetHandle } from './Sheet'
import { SortItem } from './SortItem'
import type { SortOption } from './sortOptions'

type Sort<By extends string, Order extends string> = { by: By; order: Order }

type SortSheetProps<By extends string, Order extends string> = {
  ref: Ref<SheetHandle>
  sortBy: readonly SortOption<By>[]
  sortOrder: readonly SortOption<Order>[]
  /** The applied sort; it is marked whenever the sheet opens. */
  applied: Sort<By, Order>
  onApply: (sort: Sort<By, Order>) => void
}

/** The sort sheet of all lists. A choice counts once it is applied. */
export function SortSheet<By extends string, Order extends string>({
  ref,
  sortBy,
  sortOrder,
  applied,
  onApply,
}: SortSheetProps<By, Order>) {
  const sheet = useRef<SheetHandle>(null)
  const [chosen, setChosen] = useState(applied)

  useImperativeHandle(ref, () => ({
    open: () => {
      setChosen(applied)
      sheet.current?.open()
    },
    close: () => sheet.current?.close(),
  }))

  const apply = () => {
    sheet.current?.close()
    onApply(chosen)
  }

  return (
    <Sheet
      ref={sheet}
      isFull
      title={translate('Sort')}
      footer={<Button label={translate('Apply')} onPress={apply} marginVertical="zero" />}
    >
      <View style={{ gap: 16, padding: 8 }}>
        <ChoiceList heading={translate('Order')}>
          {sortOrder.map(({ id, name, value }) => (
            <SortItem
              key={id}
              isSortOrder
              title={name}
              isActive={value === chosen.order}
              onPress={() => setChosen({ ...chosen, order: value })}
            />
          ))}
        </ChoiceList>
        <ChoiceList heading={translate('SortBy')}>
          {sortBy.map(({ id, name, value }) => (
            <SortItem
              key={id}
              title={name}
              isActive={value === chosen.by}
              onPress={() => setChosen({ ...chosen, by: value })}
            />
          ))}
        </ChoiceList>
      </View>
    </Sheet>
  )
}
