import type { ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'

/** Takes the room of its content and nothing else: it is not seen, not spoken and lets touches through. */
export function Spacer({ children, style }: { children?: ReactNode; style?: StyleProp<ViewStyle> }) {
  return (
    <View
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      style={[style, { opacity: 0, pointerEvents: 'none' }]}
    >
      {children}
    </View>
  )
}
