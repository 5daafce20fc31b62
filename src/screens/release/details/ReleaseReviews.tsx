import { useRef, useState } from 'react'
import { View } from 'react-native'
import { StarRating } from '@/components/forms/StarRating'
import { CommonCountHeader } from '@/components/lists/CommonCountHeader'
import { PagedList } from '@/components/lists/PagedList'
import { Page } from '@/components/loading/Page'
import { useRouteParams } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { colors } from '@/theme/colors'
import { counted } from '@/utils/counted'
import { ReviewCard } from '../sections/ReviewCard'
import { ReviewSheet, type ReviewSheetHandle } from '../sections/ReviewSheet'
import { row } from '../sections/Section'
import { AddReviewButton, RatingValue, StarPill } from '../sections/ratingControls'
import { TitleBand } from '../sections/TitleBand'
import { useOwnRating } from '@/components/release/useOwnRating'
import { useReviewList } from './useReviewList'

/** All reviews of a release, or of all versions of a master. */
export function ReleaseReviews() {
  const params = useRouteParams(ROUTES.RELEASE_REVIEWS)
  const { type } = params
  const { list, count, release, releaseId, addReview, addReply } = useReviewList(params)
  const rating = useOwnRating(releaseId, Number(params.selfRating) || 0)
  const sheet = useRef<ReviewSheetHandle>(null)
  const [openReplies, setOpenReplies] = useState<{ [reviewId: number]: boolean }>({})
  const isOpenToAll = !release?.blocked_from_sale

  return (
    <Page>
      <TitleBand title={release?.title} subject="Reviews" />
      <PagedList
        list={list}
        keyOf={({ vellomiId }) => vellomiId}
        gap={12}
        contentContainerStyle={{ paddingHorizontal: 16 }}
        loadingNextText={translate('LoadingMoreReviews')}
        empty={null}
        header={
          <View style={{ gap: 16, paddingVertical: 16 }}>
            {count !== undefined && <CommonCountHeader header={counted(count, 'review')} />}
            {type === 'release' && isOpenToAll && <AddReviewButton onPress={() => sheet.current?.open()} />}
          </View>
        }
        renderItem={(review) => (
          <ReviewCard
            review={review}
            place="all"
            hasStars={type === 'release'}
            onReply={isOpenToAll ? () => sheet.current?.open(review) : undefined}
            replies={{
              areOpen: !!openReplies[review.vellomiId],
              toggle: () => setOpenReplies((now) => ({ ...now, [review.vellomiId]: !now[review.vellomiId] })),
            }}
          />
        )}
      />
      <ReviewSheet
        ref={sheet}
        place="all"
        releaseId={releaseId}
        masterId={type === 'master' ? release?.master_id : undefined}
        onPosted={(posted, repliedTo) =>
          repliedTo === undefined
            ? addReview({ ...posted, rating: { value: rating.value } })
            : addReply(repliedTo, posted)
        }
        rating={
          <View style={row}>
            <StarPill>
              <StarRating
                rating={rating.value}
                starSize={20}
                emptyStarColor={colors.grey1}
                selectedStar={rating.rate}
              />
            </StarPill>
            <RatingValue value={rating.value} />
          </View>
        }
      />
    </Page>
  )
}
