import type { ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import { CountBadge } from './CountBadge'

export type HeaderIconButtonProps = {
  children: ReactNode
  label?: string
  badge?: number
  onPress?: () => void
  testID?: string
  nativeID?: string
}

/** A button of a screen's header: an icon with an optional count. */
export function HeaderIconButton({
  children,
  label,
  badge,
  onPress,
  testID,
  nativeID,
}: HeaderIconButtonProps) {
  return (
    <View>
      <Pressable
        role="button"
        aria-label={label}
        onPress={onPress}
        testID={testID}
        nativeID={nativeID}
        style={{ minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' }}
      >
        {children}
      </Pressable>
      <CountBadge count={badge} />
    </View>
  )
}
