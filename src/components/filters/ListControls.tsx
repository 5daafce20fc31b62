import { Children, type ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { useOrientation } from '@/components/hooks/useOrientation'

type ListControlsProps = { children: ReactNode; style?: StyleProp<ViewStyle> }

/** Rows that stay above a list. In landscape they are placed side by side, or the list would have no room. */
export function ListControls({ children, style }: ListControlsProps) {
  const isTurned = useOrientation() === 'LANDSCAPE'
  return (
    <View style={[style, isTurned && { flexDirection: 'row', alignItems: 'center' }]}>
      {Children.map(children, (child) => child && <View style={isTurned && { flex: 1 }}>{child}</View>)}
    </View>
  )
}
