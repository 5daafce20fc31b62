import { View, type StyleProp, type ViewStyle } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { WaveAnimation } from './WaveAnimation'

/** Marks the track that is playing. */
export function AudioWave({
  wrapperStyle,
  isStill = false,
}: {
  wrapperStyle?: StyleProp<ViewStyle>
  isStill?: boolean
}) {
  const { backgroundDefault } = useThemeColors()
  return (
    <View
      style={[
        { flexGrow: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: backgroundDefault },
        wrapperStyle,
      ]}
    >
      <WaveAnimation isStill={isStill} />
    </View>
  )
}
