import { View } from 'react-native'
import { useDebouncedCallback } from '@/components/hooks/useDebouncedCallback'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { openRelease } from '@/components/routing/openPage'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { RecommendationCard, type RecommendedRelease } from './cardsIndex'
import { Section, type SectionFrame } from './Section'

type RecommendationsBlockProps = {
  releases: readonly RecommendedRelease[]
  /** Logged with the id of the release that is opened. */
  event: string
  titleLines?: number
  Frame?: SectionFrame
}

const Shaded: SectionFrame = (props) => (
  <Section {...props} style={{ backgroundColor: useThemeColors().backgroundBackground1 }} />
)

/** The grid of recommended releases; nothing when there are none. */
export function RecommendationsBlock({
  releases,
  event,
  titleLines,
  Frame = Shaded,
}: RecommendationsBlockProps) {
  const openRecommendation = useDebouncedCallback(({ vellomiId }: RecommendedRelease) => {
    void logEvent(event, { item_id: vellomiId })
    openRelease(vellomiId)
  }, 1000)

  if (!releases.length) return null
  return (
    <Frame title={translate('Recommendations')}>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap' }}>
        {releases.map((release, index) => (
          <RecommendationCard
            key={index}
            item={release}
            index={index}
            titleLines={titleLines}
            onPress={() => openRecommendation(release)}
          />
        ))}
      </View>
    </Frame>
  )
}
