import { Pressable, View, type StyleProp, type ViewProps, type ViewStyle } from 'react-native'
import { RightIcon } from '@/icons'
import { useThemeColors } from '@/components/hooks/useThemeColors'

type CustomCheckBoxProps = {
  selected?: boolean
  onPress?: () => void
  disabled?: boolean
  style?: StyleProp<ViewStyle>
  testID?: string
}

/** The square check box. Screen readers and the keyboard skip it, and use the row or the label around it instead. */
export function CustomCheckBox({ selected = false, onPress, disabled, style, testID }: CustomCheckBoxProps) {
  const colors = useThemeColors()
  const box = {
    'aria-hidden': true,
    importantForAccessibility: 'no-hide-descendants',
    testID,
    style: [
      {
        width: 18,
        height: 18,
        alignItems: 'center',
        justifyContent: 'center',
        overflow: 'hidden',
        borderWidth: 2,
        borderRadius: 2,
        borderColor: colors.primaryMain,
        backgroundColor: selected ? colors.primaryMain : colors.primaryMainInverse,
      },
      style,
    ],
    children: selected && <RightIcon width={10} height={10} color={colors.primaryMainInverse} />,
  } satisfies ViewProps
  // If the box has no `onPress` of its own, the row around it takes the taps.
  if (!onPress || disabled) return <View {...box} />
  return (
    <Pressable
      {...box}
      role="checkbox"
      aria-checked={selected}
      tabIndex={-1}
      hitSlop={13}
      onPress={onPress}
    />
  )
}
