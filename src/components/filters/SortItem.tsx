import { Pressable, View } from 'react-native'
import { ArrowRightNewIcon, RadioIcon } from '@/icons'
import { selectedProps } from '@/components/primitives/accessibilityProps'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { formatCount } from '@/utils/formatCount'

type SortItemProps = {
  title: string
  isActive: boolean
  onPress: () => void
  /** Draws the arrow of a direction: up for "Ascending", else down. */
  isSortOrder?: boolean
  count?: number | string
  testIdBase?: string
}

/** One row of a sort sheet or of another list with a single choice. Put such rows into a `ChoiceList`. */
export function SortItem({ title, isActive, onPress, isSortOrder, count = 0, testIdBase }: SortItemProps) {
  const colors = useThemeColors()
  return (
    <Pressable
      role="menuitem"
      {...selectedProps(isActive)}
      onPress={onPress}
      testID={testIdBase}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 8,
        minHeight: 48,
        paddingHorizontal: 16,
        paddingVertical: 8,
        borderRadius: 8,
        borderWidth: 1,
        borderColor: isActive ? colors.primaryMain : 'transparent',
      }}
    >
      {isSortOrder && (
        <View style={{ transform: [{ rotate: title === 'Ascending' ? '-90deg' : '90deg' }] }}>
          <ArrowRightNewIcon width={16} height={16} color={colors.textPrimary} />
        </View>
      )}
      <Text
        testID={testIdBase && `${testIdBase}-title`}
        flex={1}
        fontSize={16}
        fontWeight={isActive ? '500' : '400'}
        color="textPrimary"
      >
        {title}
      </Text>
      {Number(count) !== 0 && (
        <View
          style={{
            paddingHorizontal: 8,
            paddingVertical: 2,
            borderRadius: 12,
            backgroundColor: colors.backgroundBackground2,
          }}
        >
          <Text testID={testIdBase && `${testIdBase}-count`} variant="F400S12">
            {formatCount(Number(count))}
          </Text>
        </View>
      )}
      <RadioIcon isActive={isActive} color={isActive ? colors.black0f0f0f : colors.grey6E6E6E} />
    </Pressable>
  )
}
