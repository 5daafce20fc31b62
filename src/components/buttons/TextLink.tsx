import type { ReactNode } from 'react'
import { Pressable, View, type PressableProps, type StyleProp, type ViewStyle } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { ArrowLeftNewIcon } from '@/icons'
import { joined } from '@/utils/joined'

const turns = { left: '0deg', up: '90deg', right: '180deg', down: '-90deg' }

export function Arrow({ points, color }: { points: keyof typeof turns; color?: string }) {
  const { textPrimary } = useThemeColors()
  return (
    <View aria-hidden style={{ transform: [{ rotate: turns[points] }] }}>
      <ArrowLeftNewIcon width={14} height={14} color={color ?? textPrimary} />
    </View>
  )
}

type TextLinkProps = Omit<PressableProps, 'style' | 'children'> & {
  label: string
  /** Spoken after the label, where a list repeats the button for each entry. */
  of?: string | null
  /** Before the label. */
  icon?: ReactNode
  /** After the label; "right" unless there is an icon. */
  arrow?: keyof typeof turns
  style?: StyleProp<ViewStyle>
}

/** An underlined button, such as "See all 12 credits". */
export function TextLink({
  label,
  of,
  icon,
  arrow = icon ? undefined : 'right',
  style,
  ...props
}: TextLinkProps) {
  return (
    <Pressable role="button" aria-label={joined(', ', label, of)} {...props} style={[link, style]}>
      {icon}
      <Text variant="F400P14lh20" textDecorationLine="underline" flexShrink={1}>
        {label}
      </Text>
      {arrow && <Arrow points={arrow} />}
    </Pressable>
  )
}

const link: ViewStyle = {
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'center',
  columnGap: 8,
  minHeight: 44,
}
