import { ScrollView, View } from 'react-native'
import { SimmerEffect } from '@/components/loading/SimmerEffect'
import { HEIGHT, WIDTH } from '@/constants/layout'
import { useTheme } from '@/theme/ThemeProvider'
import { Section } from '../sections/Section'
import { useTrackFrame } from '../sections/TrackLine'
import { TracksCreditsTabs } from '../sections/TracksCreditsTabs'

const DARK = ['#000', '#121212', '#222', '#121212'] as const
const LIGHT = ['#EBEBF4', '#D6D6E8', '#EBEBF4'] as const

/** Holds the place of the release page while it loads. */
export function ReleaseSimmer() {
  const { colors, isDark } = useTheme()
  const trackFrame = useTrackFrame()
  const block = (width: number, height: number, borderRadius: number, key?: number) => (
    <SimmerEffect
      key={key}
      width={width}
      height={height}
      shimmerColors={isDark ? DARK : LIGHT}
      shimmerStyle={{ borderRadius }}
    />
  )
  const rows = [0, 1, 2, 3, 4].map((key) => (
    <View key={key} style={[trackFrame, { gap: 10 }]}>
      <SimmerEffect width={WIDTH / 4} height={20} />
      <SimmerEffect width={WIDTH / 3} height={20} />
    </View>
  ))

  return (
    <ScrollView showsVerticalScrollIndicator={false}>
      <View accessible role="progressbar" aria-label="Loading" style={{ gap: 16, padding: 16 }}>
        {block(WIDTH / 3, 40, 20)}
        {block(WIDTH / 2.5, 20, 20)}
        <View style={{ gap: 32 }}>
          {block(WIDTH - 32, HEIGHT / 4, 5)}
          {block(WIDTH - 32, 80, 5)}
        </View>
      </View>
      <Section style={{ gap: 10 }}>
        <View
          style={{ gap: 32, padding: 16, borderRadius: 10, backgroundColor: colors.backgroundBackground1 }}
        >
          <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
            {[0, 1, 2].map((key) => block(80, 80, 5, key))}
          </View>
          {block(WIDTH - 64, 80, 5)}
        </View>
        {[0, 1, 2].map((key) => block(WIDTH - 32, 45, 20, key))}
      </Section>
      <Section>
        <TracksCreditsTabs tracks={rows} credits={rows} />
      </Section>
    </ScrollView>
  )
}
