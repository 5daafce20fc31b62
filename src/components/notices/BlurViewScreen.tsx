import { useEffect, useState, type ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { accessibility } from '@/platform/accessibility'

/** Dims the screen behind a notice. */
export function BlurViewScreen({ children, style }: { children?: ReactNode; style?: StyleProp<ViewStyle> }) {
  const [reduceTransparency, setReduceTransparency] = useState(false)

  useEffect(() => {
    void accessibility.reduceTransparency().then(setReduceTransparency)
  }, [])

  return (
    <View
      style={[
        {
          flex: 1,
          justifyContent: 'center',
          paddingHorizontal: 24,
          backgroundColor: `rgba(0, 0, 0, ${reduceTransparency ? 0.8 : 0.6})`,
        },
        style,
      ]}
    >
      {children}
    </View>
  )
}
