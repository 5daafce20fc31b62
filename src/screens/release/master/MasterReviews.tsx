import { useRef, useState } from 'react'
import { View } from 'react-native'
import { TextLink } from '@/components/buttons/TextLink'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { SectionBox, WhenLoaded } from '@/components/release/SectionBox'
import { openScreen } from '@/components/routing/navigate'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import {
  useMasterReleaseReviewQuery,
  type MasterReleaseReviewQueryData,
  type NodeOf,
} from '@/core/graphqlDocuments'
import { translate } from '@/i18n/translate'
import type { Master, Release, Review } from '@/state/records'
import { counted } from '@/utils/counted'
import { joined } from '@/utils/joined'
import { nodesOf } from '@/utils/nodesOf'
import { parseVellomiId } from '@/utils/parseVellomiId'
import { ReviewCard } from '../sections/ReviewCard'
import { ReviewSheet, type ReviewSheetHandle } from '../sections/ReviewSheet'
import { row } from '../sections/Section'
import { Stars } from '../sections/Stars'
import { withPosted, type PostedReply } from '../sections/withPosted'
import { Detail } from './CoverRow'

const SHOWN = 3

type MasterReview = NodeOf<NonNullable<MasterReleaseReviewQueryData['masterRelease']>['reviews']>

export const useMasterReviews = (vellomiId: number | undefined) =>
  useMasterReleaseReviewQuery({
    variables: { first: SHOWN, vellomiId, imagesFirst2: 1, after: null },
    fetchPolicy: 'cache-and-network',
    nextFetchPolicy: 'cache-first',
  })

type MasterReviewsProps = {
  query: ReturnType<typeof useMasterReviews>
  master: Master
  mainRelease: Release | null
}

/** The average rating and the first reviews of all versions, with the sheet to answer one. */
export function MasterReviews({ query, master, mainRelease }: MasterReviewsProps) {
  const sheet = useRef<ReviewSheetHandle>(null)
  const found = (query.data ?? query.previousData)?.masterRelease
  const { reviews, ratings } = found ?? {}
  const shown = nodesOf(reviews)
  const reload = () => void query.refetch().catch(() => {})
  useWhenChanged(['copies', 'reviews'], reload)

  const [posted, setPosted] = useState<readonly PostedReply[]>([])
  const addReply = (reply: Review, to?: number) => setPosted((others) => [...others, { reply, to }])

  const openAll = () =>
    openScreen(ROUTES.RELEASE_REVIEWS, {
      type: 'master',
      count: reviews?.totalCount ?? 0,
      selfRating: 0,
      releaseId: mainRelease?.id ?? parseVellomiId(master.main_release_url?.split('/').at(-1)) ?? 0,
      releaseData: mainRelease ?? undefined,
      initialReviews: shown.map((review) => withPosted(review, posted)),
    })

  return (
    <SectionBox title={translate('Reviews')}>
      <WhenLoaded
        part={{ isLoading: !found && query.loading, hasFailed: !found && !!query.error, retry: reload }}
        message="The reviews could not be loaded."
      >
        <View style={{ gap: 12, padding: 12 }}>
          <AverageRating average={ratings?.averageRating ?? 0} />
          <Text variant="F400S14lh20" textAlign="center">
            {`${counted(ratings?.totalCount ?? 0, 'rating')} • ${counted(reviews?.totalCount ?? 0, 'review')}`}
          </Text>
          {shown.slice(0, SHOWN).map((review) => (
            <ReviewCard
              key={review.vellomiId}
              review={withPosted(review, posted)}
              place="master"
              subject={<ReviewedRelease item={review.reviewItem} />}
              onReply={(answered) => sheet.current?.open(answered)}
            />
          ))}
          {shown.length > 0 && <TextLink label={translate('ReadAllReviews')} onPress={openAll} />}
        </View>
      </WhenLoaded>
      <ReviewSheet ref={sheet} place="master" masterId={master.id} onPosted={addReply} />
    </SectionBox>
  )
}

function AverageRating({ average }: { average: number }) {
  const colors = useThemeColors()
  const whole = Math.floor(average)
  return (
    <View style={[row, { flexWrap: 'wrap', justifyContent: 'center' }]}>
      <Text variant="F700S16">{translate('AverageRating')}</Text>
      <View
        accessible
        role="img"
        aria-label={`${average} rating`}
        style={[
          row,
          {
            paddingHorizontal: 12,
            paddingVertical: 6,
            borderRadius: 16,
            backgroundColor: colors.darkModeContent,
          },
        ]}
      >
        {whole > 0 && <Text variant="F500S14">{average}</Text>}
        <Stars rating={whole} />
      </View>
    </View>
  )
}

function ReviewedRelease({ item }: { item: MasterReview['reviewItem'] }) {
  const release = item && 'title' in item ? item : undefined
  const formats = release?.formats?.map((format) =>
    joined(' - ', format?.name ?? '', format?.description?.join(', ')),
  )
  return (
    <View style={row}>
      <CommonImage
        source={release?.images?.edges[0]?.node?.image?.sourceUrl}
        defaultSource={Images.User}
        style={{ width: 40, height: 40, borderRadius: 2 }}
      />
      <View style={{ flex: 1, gap: 2 }}>
        <Text variant="F500S14">{release?.title}</Text>
        <Detail text={joined(' • ', release?.released?.match(/\d{4}/)?.[0], formats?.join(' + '))} />
      </View>
    </View>
  )
}
