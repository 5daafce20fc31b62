import { Pressable as PlatformPressable, type PressableProps as PlatformPressableProps } from 'react-native'
import { useThemedProps, type BoxProps } from '@/theme/useThemedProps'
import { stateProps } from './accessibilityProps'

export type PressableProps = BoxProps & PlatformPressableProps

/** The themed touch area; a button unless it is given another role. */
export function Pressable({
  accessibilityRole = 'button',
  role,
  accessibilityState,
  style,
  ...props
}: PressableProps) {
  const [themed, others] = useThemedProps(props)
  return (
    <PlatformPressable
      {...(role ? { role } : { accessibilityRole })}
      {...(accessibilityState && stateProps(accessibilityState, role ?? accessibilityRole))}
      {...others}
      style={typeof style === 'function' ? (state) => [themed, style(state)] : [themed, style]}
    />
  )
}
