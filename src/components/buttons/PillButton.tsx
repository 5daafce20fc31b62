import type { ReactNode } from 'react'
import {
  Pressable,
  View,
  type PressableProps,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native'
import { stateProps } from '@/components/primitives/accessibilityProps'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { PINNED_TEXT_GROWTH } from '@/constants/layout'

type PillButtonProps = Pick<
  PressableProps,
  'accessibilityLabel' | 'accessibilityRole' | 'accessibilityState' | 'testID' | 'onPress' | 'disabled'
> & {
  text?: string
  frontIcon?: ReactNode
  children?: ReactNode
  /** Draws the pill in inverted colours, as for a value that is applied. */
  close?: boolean
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
}

/** The rounded pill of filter and sort chips. */
export function PillButton({
  text,
  frontIcon,
  children,
  close,
  style,
  textStyle,
  accessibilityRole = 'button',
  accessibilityState,
  ...props
}: PillButtonProps) {
  const colors = useThemeColors()
  return (
    <Pressable
      accessible
      accessibilityRole={accessibilityRole}
      {...(accessibilityState && stateProps(accessibilityState, accessibilityRole))}
      hitSlop={{ top: 8, bottom: 8 }}
      {...props}
      style={[
        {
          flexDirection: 'row',
          alignItems: 'center',
          alignSelf: 'flex-start',
          minHeight: 32,
          paddingVertical: 6,
          paddingHorizontal: 12,
          marginHorizontal: 4,
          borderRadius: 24,
          backgroundColor: close ? colors.black : colors.defaultHoverFill,
        },
        style,
      ]}
    >
      {frontIcon}
      <Text
        color={close ? 'white' : 'textPrimary'}
        fontSize={14}
        maxFontSizeMultiplier={PINNED_TEXT_GROWTH}
        style={[children ? { marginEnd: 4 } : undefined, textStyle]}
      >
        {text}
      </Text>
      {children && <View>{children}</View>}
    </Pressable>
  )
}
