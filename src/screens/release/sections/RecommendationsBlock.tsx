import { View } from 'react-native'
import { useDebouncedCallback } from '@/components/hooks/useDebouncedCallback'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { openRelease } from '@/components/routing/openPage'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { RecommendationCard, type RecommendationEdge } from './cardsIndex'
import { Section, type SectionFrame } from './Section'

type RecommendationsBlockProps = {
  edges: readonly RecommendationEdge[] | null | undefined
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
  edges,
  event,
  titleLines,
  Frame = Shaded,
}: RecommendationsBlockProps) {
  const openRecommendation = useDebouncedCallback(({ node }: RecommendationEdge) => {
    if (!node) return
    void logEvent(event, { item_id: node.vellomiId })
    openRelease(node.vellomiId)
  }, 1000)

  if (!edges?.length) return null
  return (
    <Frame title={translate('Recommendations')}>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap' }}>
        {edges.map((edge, index) => (
          <RecommendationCard
            key={index}
            item={edge}
            index={index}
            titleLines={titleLines}
            onPress={() => openRecommendation(edge)}
          />
        ))}
      </View>
    </Frame>
  )
}
