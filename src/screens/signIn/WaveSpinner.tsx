import { View } from 'react-native'
import Animated from 'react-native-reanimated'

const BARS = [0, 1, 2, 3, 4]

const wave = {
  '0%': { transform: [{ scaleY: 0.4 }] },
  '20%': { transform: [{ scaleY: 1 }] },
  '40%': { transform: [{ scaleY: 0.4 }] },
  '100%': { transform: [{ scaleY: 0.4 }] },
}

export function WaveSpinner({ color, size = 64 }: { color: string; size?: number }) {
  return (
    <View
      role="progressbar"
      aria-label="Loading"
      style={{ width: size, height: size, flexDirection: 'row', justifyContent: 'space-between' }}
    >
      {BARS.map((bar) => (
        <Animated.View
          key={bar}
          style={{
            width: size / 8,
            height: size,
            backgroundColor: color,
            animationName: wave,
            animationDuration: '1200ms',
            animationDelay: `${bar * 100 - 1200}ms`,
            animationIterationCount: 'infinite',
            animationTimingFunction: 'ease-in-out',
          }}
        />
      ))}
    </View>
  )
}
