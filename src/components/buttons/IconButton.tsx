import type { ReactNode } from 'react'
import { Pressable, View, type PressableProps, type StyleProp, type ViewStyle } from 'react-native'
import { badgeSize, CountBadge, SMALL_BADGE } from './CountBadge'
import { useFontScale } from '@/components/hooks/useFontScale'

export type IconButtonProps = Omit<PressableProps, 'style' | 'children'> & {
  /** What screen readers say, the count included. */
  label: string | undefined
  /** A count over the icon's corner. */
  badge?: number
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** A button that shows only its icon, with the room that a thumb needs. */
export function IconButton({ label, badge, style, ...props }: IconButtonProps) {
  const fontScale = useFontScale()
  // A larger badge widens the button, so that the icon stays in sight.
  const growth = Math.max(0, badgeSize(badge ?? 0, fontScale) - SMALL_BADGE)
  const button = (
    <Pressable
      role="button"
      aria-label={label}
      disabled={!props.onPress}
      {...props}
      style={[
        {
          minWidth: 44 + growth,
          minHeight: 44,
          paddingEnd: growth,
          alignItems: 'center',
          justifyContent: 'center',
        },
        style,
      ]}
    />
  )
  if (badge === undefined) return button
  // Beside the button, since the text "99+" inside it would contradict its label.
  return (
    <View>
      {button}
      <CountBadge count={badge} />
    </View>
  )
}
