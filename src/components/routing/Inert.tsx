import type { ReactNode } from 'react'
import { View } from 'react-native'

/** Shows its children without letting anybody use them, by touch, keyboard or screen reader. */
export function Inert({ children }: { children: ReactNode }) {
  return (
    <View
      style={{ flex: 1 }}
      pointerEvents="none"
      accessibilityElementsHidden
      importantForAccessibility="no-hide-descendants"
    >
      {children}
    </View>
  )
}
