import type { ReactElement } from 'react'
import { ActivityIndicator, Pressable, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import { useTheme, type AppTheme } from '@/theme/ThemeProvider'
import type { BoxProps } from '@/theme/useThemedProps'
import { Text, type TextProps } from '@/components/primitives/Text'
import { View } from '@/components/primitives/View'

export type ButtonProps = BoxProps & {
  label?: string
  /** What a screen reader says, when that is more than the label. */
  accessibilityLabel?: string
  onPress?: () => void
  /** Shows a spinner in place of the caption. The button still takes taps; set `disable` as well when it must not. */
  loading?: boolean
  /** Not "secondary": in the light theme its caption can't be read. */
  variant?: Exclude<keyof AppTheme['buttonVariants'], 'defaults' | 'secondary'>
  disable?: boolean
  style?: StyleProp<ViewStyle>
  nativeID?: string
  testID?: string
  spinnerTestID?: string
  textProps?: TextProps
  textStyle?: StyleProp<TextStyle>
  icon?: ReactElement
  rightIcon?: ReactElement
}

export function Button({
  label,
  accessibilityLabel = label,
  onPress,
  loading = false,
  variant = 'primary',
  disable = false,
  nativeID,
  testID,
  spinnerTestID,
  textProps,
  textStyle,
  icon,
  rightIcon,
  ...box
}: ButtonProps) {
  const { buttonVariants } = useTheme()
  return (
    <Pressable
      role="button"
      aria-label={accessibilityLabel}
      aria-busy={loading}
      disabled={disable}
      nativeID={nativeID}
      testID={testID}
      onPress={onPress}
      style={({ pressed }) => pressed && { opacity: 0.4 }}
    >
      <View
        borderRadius={44}
        flexDirection="row"
        paddingVertical="m"
        paddingHorizontal="xxl"
        marginVertical="s"
        alignItems="center"
        justifyContent="center"
        {...buttonVariants[variant]}
        {...box}
      >
        {loading ? (
          <ActivityIndicator size="small" aria-hidden testID={spinnerTestID} />
        ) : (
          <View flexDirection="row" alignItems="center" justifyContent="center" flexShrink={1}>
            {icon && <View marginRight="s">{icon}</View>}
            <Text
              variant={`button_${variant}`}
              textAlign="center"
              flexShrink={1}
              style={textStyle}
              {...textProps}
            >
              {label}
            </Text>
            {rightIcon && <View marginLeft="s">{rightIcon}</View>}
          </View>
        )}
      </View>
    </Pressable>
  )
}

/** Makes a `Button` low enough to stand among the rows of a page. */
export const compact = { marginVertical: 'zero', paddingVertical: 'sm', paddingHorizontal: 'm' } as const
