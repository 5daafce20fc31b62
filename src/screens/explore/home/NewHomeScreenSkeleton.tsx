import { View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { WIDTH } from '@/constants/layout'
import { HomeCarouselSkeleton } from './HomeCarouselSkeleton'
import { useHomeStyles } from '@/components/home/homeStyles'
import { SkeletonBlock } from '@/components/loading/SkeletonBlock'

const row = { flexDirection: 'row', alignItems: 'center' } as const

/** Holds the place of the home while nothing is known of the user. */
export function NewHomeScreenSkeleton() {
  return (
    <View testID="new-home-screen-skeleton">
      <ProfileSkeleton />
      <HomeCarouselSkeleton />
      <HomeCarouselSkeleton />
      <SellingSkeleton />
      <PurchasesSkeleton />
    </View>
  )
}

function ProfileSkeleton() {
  const colors = useThemeColors()
  const styles = useHomeStyles()
  return (
    <View style={{ gap: 12 }}>
      <View style={{ alignItems: 'center' }}>
        <SkeletonBlock width={WIDTH} height={72} radius={0} />
        <View
          style={{ marginTop: -35, borderRadius: 39, borderWidth: 4, borderColor: colors.backgroundDefault }}
        >
          <SkeletonBlock width={70} height={70} radius={35} />
        </View>
        <SkeletonBlock width={140} height={24} radius={6} marginTop={12} />
        <SkeletonBlock width={200} height={14} marginTop={8} />
      </View>
      <View style={[styles.card, row, { paddingVertical: 16 }]}>
        <RatingSkeleton />
        <View style={{ width: 1, height: 40, backgroundColor: colors.borderLight }} />
        <RatingSkeleton />
      </View>
      <View style={[styles.card, { padding: 16 }]}>
        <SkeletonBlock width={140} height={18} />
        {[
          { widths: [32, 48, 32], height: 12, marginTop: 16 },
          { widths: [48, 48, 48], height: 16, marginTop: 12 },
        ].map(({ widths, ...bar }) => (
          <View key={bar.height} style={[row, { justifyContent: 'space-between' }]}>
            {widths.map((width, index) => (
              <SkeletonBlock key={index} width={width} {...bar} />
            ))}
          </View>
        ))}
      </View>
    </View>
  )
}

function RatingSkeleton() {
  return (
    <View style={{ flex: 1, alignItems: 'center' }}>
      <SkeletonBlock width={90} height={16} />
      <SkeletonBlock width={70} height={14} marginTop={8} />
    </View>
  )
}

function SellingSkeleton() {
  const colors = useThemeColors()
  const styles = useHomeStyles()
  return (
    <View>
      <Title width={100} />
      <View style={styles.card}>
        <View style={[row, { gap: 12, padding: 16 }]}>
          <SkeletonBlock width={32} height={32} radius={16} />
          <SkeletonBlock width={120} height={16} />
        </View>
        {[0, 1, 2].map((index) => (
          <View
            key={index}
            style={[row, { gap: 12, padding: 16, borderTopWidth: 1, borderTopColor: colors.borderLight }]}
          >
            <SkeletonBlock width={20} height={20} />
            <SkeletonBlock width={100} height={16} />
          </View>
        ))}
      </View>
    </View>
  )
}

function PurchasesSkeleton() {
  const styles = useHomeStyles()
  const room = WIDTH - 124
  return (
    <View>
      <Title width={120} />
      <View style={[styles.card, row, { gap: 12, padding: 12 }]}>
        <SkeletonBlock width={64} height={64} />
        <View>
          <SkeletonBlock width={Math.round(0.8 * room)} height={16} />
          <SkeletonBlock width={Math.round(0.5 * room)} height={14} marginTop={6} />
        </View>
      </View>
    </View>
  )
}

function Title({ width }: { width: number }) {
  const styles = useHomeStyles()
  return (
    <View style={styles.heading}>
      <SkeletonBlock width={width} height={22} />
    </View>
  )
}
