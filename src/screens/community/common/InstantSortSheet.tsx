import type { RefObject } from 'react'
import { Pressable, View } from 'react-native'
import { userContributionSortOrder, type SortOption } from '@/components/filters/sortOptions'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { selectedProps } from '@/components/primitives/accessibilityProps'
import { Text } from '@/components/primitives/Text'
import { ChoiceList } from '@/components/sheets/ChoiceList'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { translate } from '@/i18n/translate'
import { CheckNewIcon } from '@/icons'

export type Sort<By extends string> = { by: By; order: 'asc' | 'desc' }

type InstantSortSheetProps<By extends string> = {
  ref: RefObject<SheetHandle | null>
  sortBy: readonly SortOption<By>[]
  sort: Sort<By>
  onChoose: (sort: Sort<By>) => void
}

/** A sort sheet without "Apply": each choice counts at once. */
export function InstantSortSheet<By extends string>({
  ref,
  sortBy,
  sort,
  onChoose,
}: InstantSortSheetProps<By>) {
  return (
    <Sheet ref={ref} title={translate('Sort')}>
      <View style={{ gap: 16, paddingVertical: 12 }}>
        <ChoiceList heading={translate('SortOrder')}>
          {userContributionSortOrder.map(({ id, name, value: order }) => (
            <Choice
              key={id}
              name={name}
              isSelected={order === sort.order}
              onPress={() => onChoose({ ...sort, order })}
            />
          ))}
        </ChoiceList>
        <ChoiceList heading={translate('SortBy')}>
          {sortBy.map(({ id, name, value: by }) => (
            <Choice
              key={id}
              name={name}
              isSelected={by === sort.by}
              onPress={() => onChoose({ ...sort, by })}
            />
          ))}
        </ChoiceList>
      </View>
    </Sheet>
  )
}

function Choice({ name, isSelected, onPress }: { name: string; isSelected: boolean; onPress: () => void }) {
  const colors = useThemeColors()
  return (
    <Pressable
      role="menuitem"
      {...selectedProps(isSelected)}
      onPress={onPress}
      style={{ flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingHorizontal: 16 }}
    >
      <Text variant={isSelected ? 'F700S16' : 'F400S16'} flex={1}>
        {name}
      </Text>
      {isSelected && <CheckNewIcon width={16} height={16} color={colors.textPrimary} />}
    </Pressable>
  )
}
