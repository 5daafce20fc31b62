import type { ReactNode } from 'react'
import { View } from 'react-native'

/** The mark at the head of a notice: an icon in a ring. */
export const RingedIcon = ({ color, children }: { color: string; children: ReactNode }) => (
  <View
    style={{
      width: 20,
      height: 20,
      borderRadius: 10,
      borderWidth: 2,
      borderColor: color,
      alignItems: 'center',
      justifyContent: 'center',
    }}
  >
    {children}
  </View>
)
