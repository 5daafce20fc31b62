import { ScrollView, View } from 'react-native'
import { SimmerEffect } from '@/components/loading/SimmerEffect'
import { SkeletonBlock } from '@/components/loading/SkeletonBlock'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { HEIGHT, WIDTH } from '@/constants/layout'
import { Section } from '../sections/Section'
import { useTrackFrame } from '../sections/TrackLine'
import { TracksCreditsTabs } from '../sections/TracksCreditsTabs'

/** The skeleton of the release page while it loads. */
export function ReleaseSimmer() {
  const colors = useThemeColors()
  const trackFrame = useTrackFrame()
  const rows = [0, 1, 2, 3, 4].map((key) => (
    <View key={key} style={[trackFrame, { gap: 10 }]}>
      <SimmerEffect width={WIDTH / 4} height={20} />
      <SimmerEffect width={WIDTH / 3} height={20} />
    </View>
  ))

  return (
    <ScrollView showsVerticalScrollIndicator={false}>
      <View accessible role="progressbar" aria-label="Loading" style={{ gap: 16, padding: 16 }}>
        <SkeletonBlock width={WIDTH / 3} height={40} radius={20} />
        <SkeletonBlock width={WIDTH / 2.5} height={20} radius={20} />
        <View style={{ gap: 32 }}>
          <SkeletonBlock width={WIDTH - 32} height={HEIGHT / 4} radius={5} />
          <SkeletonBlock width={WIDTH - 32} height={80} radius={5} />
        </View>
      </View>
      <Section style={{ gap: 10 }}>
        <View
          style={{ gap: 32, padding: 16, borderRadius: 10, backgroundColor: colors.backgroundBackground1 }}
        >
          <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
            {[0, 1, 2].map((key) => (
              <SkeletonBlock key={key} width={80} height={80} radius={5} />
            ))}
          </View>
          <SkeletonBlock width={WIDTH - 64} height={80} radius={5} />
        </View>
        {[0, 1, 2].map((key) => (
          <SkeletonBlock key={key} width={WIDTH - 32} height={45} radius={20} />
        ))}
      </Section>
      <Section>
        <TracksCreditsTabs tracks={rows} credits={rows} />
      </Section>
    </ScrollView>
  )
}
