import { View } from 'react-native'
import { spacing } from '@/theme/themes'
import { useHomeStyles } from '@/components/home/homeStyles'
import { SkeletonBlock } from '@/components/loading/SkeletonBlock'

type HomeCarouselSkeletonProps = { showTitle?: boolean; tileCount?: number; testID?: string }

export function HomeCarouselSkeleton({
  showTitle = true,
  tileCount = 3,
  testID = 'home-carousel-skeleton',
}: HomeCarouselSkeletonProps) {
  const styles = useHomeStyles()
  return (
    <View testID={testID} style={{ overflow: 'hidden' }}>
      {showTitle && (
        <View style={styles.heading}>
          <SkeletonBlock width={120} height={22} />
        </View>
      )}
      <View style={{ flexDirection: 'row', gap: spacing.m, paddingStart: 16, paddingBottom: 6 }}>
        {Array.from({ length: tileCount }, (_, index) => (
          <View key={index}>
            <SkeletonBlock width={144} height={144} />
            <SkeletonBlock width={128} height={14} marginTop={8} />
            <SkeletonBlock width={96} height={12} marginTop={6} />
          </View>
        ))}
      </View>
    </View>
  )
}
