import { useRef } from 'react'
import { View, type ViewStyle } from 'react-native'
import { IconButton } from '@/components/buttons/IconButton'
import { TextLink } from '@/components/buttons/TextLink'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { ErrorNotice } from '@/components/loading/ErrorNotice'
import { Text } from '@/components/primitives/Text'
import { Images } from '@/constants/images'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { CloseIcon } from '@/icons'
import type { Release } from '@/state/records'
import { counted } from '@/utils/counted'
import { nodesOf } from '@/utils/nodesOf'
import type { OwnRating } from '@/components/release/useOwnRating'
import { AddReviewButton, RatingValue, StarPill } from '../sections/ratingControls'
import { ReviewCard } from '../sections/ReviewCard'
import { ReviewSheet, type ReviewSheetHandle } from '../sections/ReviewSheet'
import { row, Section } from '../sections/Section'
import { Stars } from '../sections/Stars'
import type { ReleasePageData } from './useReleasePage'

type ReviewsSectionProps = {
  release: Release
  reviews: ReleasePageData['reviews']
  rating: OwnRating
  onOpenAll: () => void
}

/** The user's own rating, the average, and the first reviews. */
export function ReviewsSection({ release, reviews: loaded, rating, onOpenAll }: ReviewsSectionProps) {
  const username = useSignedInName()
  const sheet = useRef<ReviewSheetHandle>(null)
  const { reviews, ratings } = loaded.data ?? {}
  const shown = nodesOf(reviews)
  const isOpenToAll = !release.blocked_from_sale
  // Nobody can rate it, and nobody has.
  if (!isOpenToAll && shown.length === 0 && !loaded.hasFailed) return null
  const openAll = () => {
    void logEvent(AnalyticsGeneralEventKey.RELEASE_CLICK_REVIEWS, { item_id: release.id })
    onOpenAll()
  }

  return (
    <Section
      title="Reviews"
      action={isOpenToAll && <AddReviewButton onPress={() => sheet.current?.open()} />}
    >
      {isOpenToAll && (
        <>
          <Text role="heading" variant="F500S14">
            My rating
          </Text>
          <View style={wrapping}>
            <StarPill isPadded={!username}>
              <Stars
                rating={rating.value}
                starSize={20}
                emptyStar={Images.star_outline}
                selectedStar={username ? rating.rate : undefined}
              />
            </StarPill>
            <RemoveRating rating={rating} />
          </View>
          <Text role="heading" variant="F500S14">
            Average rating
          </Text>
          <View style={wrapping}>
            <StarPill isPadded>
              {!!ratings?.averageRating && (
                <Text variant="F700S14" color="lockedBlack">
                  {ratings.averageRating}{' '}
                </Text>
              )}
              <Stars rating={release.community?.rating?.average ?? 0} />
            </StarPill>
            {loaded.data && (
              <Text variant="F400P14lh20">
                {`${counted(ratings?.totalCount ?? 0, 'rating')} • ${counted(reviews?.totalCount ?? 0, 'review')}`}
              </Text>
            )}
          </View>
        </>
      )}
      {loaded.hasFailed && <ErrorNotice message="The reviews could not be loaded." onRetry={loaded.retry} />}
      {shown.map((review) => (
        <ReviewCard
          key={review.vellomiId}
          review={review}
          place="release"
          hasStars
          onReply={isOpenToAll ? (answered) => sheet.current?.open(answered) : undefined}
        />
      ))}
      {shown.length > 0 && <TextLink label={translate('SeeAllReviews')} onPress={openAll} />}

      <ReviewSheet
        key={username}
        ref={sheet}
        place="release"
        releaseId={release.id}
        rating={
          <View style={wrapping}>
            <StarPill>
              <Stars rating={rating.value} starSize={20} selectedStar={rating.rate} />
            </StarPill>
            <RatingValue value={rating.value} />
            <RemoveRating rating={rating} />
          </View>
        }
      />
    </Section>
  )
}

const wrapping: ViewStyle = { ...row, flexWrap: 'wrap', rowGap: 8 }

function RemoveRating({ rating }: { rating: OwnRating }) {
  const { textPrimary } = useThemeColors()
  return (
    rating.value > 0 && (
      <IconButton label="Remove rating" onPress={rating.remove}>
        <CloseIcon width={18} height={18} color={textPrimary} />
      </IconButton>
    )
  )
}
