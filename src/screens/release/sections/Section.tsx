import type { ComponentType, ReactNode } from 'react'
import { Pressable, View, type PressableProps, type StyleProp, type ViewStyle } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { ArrowLeftNewIcon } from '@/icons'

type SectionProps = {
  title?: string
  /** Stands beside the title. */
  action?: ReactNode
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** Draws the title and the box around a block, where a page has a look of its own. */
export type SectionFrame = ComponentType<{ title: string; children: ReactNode }>

/** A part of the release or the master page, below a rule. */
export function Section({ title, action, style, children }: SectionProps) {
  const { borderLight } = useThemeColors()
  return (
    <View
      style={[
        { gap: 12, paddingHorizontal: 16, paddingVertical: 20, borderTopWidth: 1, borderColor: borderLight },
        style,
      ]}
    >
      {!!title && (
        <View style={[row, { justifyContent: 'space-between', flexWrap: 'wrap' }]}>
          <Text role="heading" variant="F700S18">
            {title}
          </Text>
          {action}
        </View>
      )}
      {children}
    </View>
  )
}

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
  /** Before the label. */
  icon?: ReactNode
  /** After the label; "right" unless there is an icon. */
  arrow?: keyof typeof turns
  style?: StyleProp<ViewStyle>
}

/** An underlined button, such as "See all 12 credits". */
export function TextLink({
  label,
  icon,
  arrow = icon ? undefined : 'right',
  style,
  ...props
}: TextLinkProps) {
  return (
    <Pressable role="button" {...props} style={[row, { minHeight: 44, justifyContent: 'center' }, style]}>
      {icon}
      <Text variant="F400P14lh20" textDecorationLine="underline" flexShrink={1}>
        {label}
      </Text>
      {arrow && <Arrow points={arrow} />}
    </Pressable>
  )
}

export const row = { flexDirection: 'row', alignItems: 'center', columnGap: 8 } as const satisfies ViewStyle
