import type { ReactNode } from 'react'
import { Pressable, View, type StyleProp, type ViewStyle } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { Text, type TextProps } from '@/components/primitives/Text'
import { Images } from '@/constants/images'
import { DefaultProfileIcon } from '@/icons'

/** The bordered box in which the pages of a sale group their parts. */
export function Box({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) {
  const borderColor = useThemeColors().borderLight
  return (
    <View style={[{ gap: 12, padding: 12, borderWidth: 1, borderRadius: 8, borderColor }, style]}>
      {children}
    </View>
  )
}

export const Heading = ({ children }: { children: string }) => (
  <Text variant="F700S16" lineHeight={22} accessibilityRole="header" flexShrink={1}>
    {children}
  </Text>
)

type TextButtonProps = {
  label: string
  onPress?: () => void
  role?: 'button' | 'link'
  color?: TextProps['color']
  icon?: ReactNode
}

/** An underlined text that can be pressed. */
export const TextButton = ({
  label,
  onPress,
  role = 'button',
  color = 'textPrimary',
  icon,
}: TextButtonProps) => (
  <Pressable
    role={role}
    onPress={() => onPress?.()}
    style={{ flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44, minWidth: 44 }}
  >
    <Text variant="F400P14lh20" color={color} textDecorationLine="underline" flexShrink={1}>
      {label}
    </Text>
    {icon}
  </Pressable>
)

export function Avatar({ source, size }: { source: string | undefined; size: number }) {
  const color = useThemeColors().textSecondary
  if (!source) return <DefaultProfileIcon width={size} height={size} color={color} />
  return (
    <CommonImage
      source={source}
      defaultSource={Images.common_user}
      resizeMode="cover"
      style={{ width: size, height: size, borderRadius: size / 2 }}
    />
  )
}

/** The look and state of a `Button` that waits for an input or a reply. */
export const disabledWhile = (isDisabled: boolean, opacity = 0.4) => ({
  disable: isDisabled,
  style: isDisabled && { opacity },
})

/** The row at the bottom of a sheet: a text button at its start, the main one at its end. */
export const footerRow = {
  flexDirection: 'row',
  flexWrap: 'wrap',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: 8,
  paddingHorizontal: 4,
} as const
