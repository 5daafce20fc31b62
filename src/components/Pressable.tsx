import { createBox } from '@shopify/restyle'
import type { ComponentProps } from 'react'
import { Pressable as PlatformPressable, type PressableProps as PlatformPressableProps } from 'react-native'
import type { AppTheme } from '@/theme/ThemeProvider'
import { stateProps } from './accessibilityProps'

const PressableBox = createBox<AppTheme, PlatformPressableProps>(PlatformPressable)

export type PressableProps = ComponentProps<typeof PressableBox>

/** The themed touch area; a button unless it is given another role. */
export function Pressable({
  accessibilityRole = 'button',
  role,
  accessibilityState,
  ...props
}: PressableProps) {
  return (
    <PressableBox
      {...(role ? { role } : { accessibilityRole })}
      {...(accessibilityState && stateProps(accessibilityState, role ?? accessibilityRole))}
      {...props}
    />
  )
}
