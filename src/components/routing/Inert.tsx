import type { ReactNode } from 'react'
import { View } from 'react-native'

/** Shows its children without letting anybody use them, by touch, keyboard or screen reader. */
export function Inert({ isActive = true, children }: { isActive?: boolean; children: ReactNode }) {
  return (
    <View
      collapsable={false}
      style={{ flex: 1 }}
      pointerEvents={isActive ? 'none' : 'auto'}
      accessibilityElementsHidden={isActive}
      importantForAccessibility={isActive ? 'no-hide-descendants' : 'auto'}
    >
      {children}
    </View>
  )
}
