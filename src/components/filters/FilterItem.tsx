import { Pressable, StyleSheet, View } from 'react-native'
import type { ColorSet } from '@/theme/colors'
import { selectedProps } from '@/components/primitives/accessibilityProps'
import { CustomCheckBox } from '@/components/forms/CustomCheckBox'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { formatCount } from '@/utils/formatCount'

type FilterItemProps = {
  title: string
  count?: number
  isSelected: boolean
  toggleItem: () => void
}

/** One value of a filter group. The whole row takes the tap. */
export function FilterItem({ title, count, isSelected, toggleItem }: FilterItemProps) {
  const styles = filterItemStyle(useThemeColors())
  return (
    <Pressable role="menuitem" {...selectedProps(isSelected)} onPress={toggleItem} style={styles.row}>
      <Text flex={1} fontSize={16} color="textPrimary">
        {title}
      </Text>
      {count !== undefined && (
        <View style={styles.count}>
          <Text variant="F400S12">{formatCount(count)}</Text>
        </View>
      )}
      <CustomCheckBox selected={isSelected} disabled />
    </Pressable>
  )
}

export const filterItemStyle = (colors: ColorSet) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 56, paddingHorizontal: 16 },
    count: {
      paddingHorizontal: 8,
      paddingVertical: 2,
      borderRadius: 12,
      backgroundColor: colors.backgroundBackground2,
    },
  })
