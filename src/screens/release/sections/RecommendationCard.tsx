import { Pressable } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { Images } from '@/constants/images'

export type RecommendedRelease = {
  vellomiId: number
  title?: string | null
  primaryArtists?: readonly ({ displayName?: string | null } | null)[] | null
  images?: {
    edges: readonly ({ node?: { thumbnail?: { sourceUrl?: string | null } | null } | null } | null)[]
  } | null
}

type RecommendationCardProps = {
  item: RecommendedRelease
  index?: number
  titleLines?: number
  onPress: () => void
}

/** A recommended release; two stand side by side in a wrapping row. */
export function RecommendationCard({ item, index, titleLines = 2, onPress }: RecommendationCardProps) {
  const { title, primaryArtists, images } = item
  return (
    <Pressable
      role="button"
      testID={index === undefined ? 'recommendation-card' : `recommendation-card-${index}`}
      onPress={onPress}
      style={{ width: '50%', alignItems: 'center', gap: 4, padding: 8 }}
    >
      <CommonImage
        source={images ? images.edges[0]?.node?.thumbnail?.sourceUrl : Images.DefaultLabel}
        defaultSource={Images.DefaultRelease}
        resizeMode="cover"
        style={{ width: 104, height: 104, borderRadius: 2, marginBottom: 4 }}
      />
      <Text variant="F400S14LH18" textAlign="center" numberOfLines={titleLines}>
        {title}
      </Text>
      <Text variant="textSecondarySmall" textAlign="center" numberOfLines={2}>
        {primaryArtists?.[0]?.displayName}
      </Text>
    </Pressable>
  )
}
