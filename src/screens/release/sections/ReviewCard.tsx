import dayjs from 'dayjs'
import { useState, type ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import { IconButton } from '@/components/buttons/IconButton'
import { TextLink } from '@/components/buttons/TextLink'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { useCardFrame } from '@/components/release/useCardFrame'
import { openScreen } from '@/components/routing/navigate'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { MessageIcon, ReplyIcon } from '@/icons'
import type { Review, ReviewReply } from '@/state/records'
import { counted } from '@/utils/counted'
import { formatReviewDate } from '@/utils/formatReviewDate'
import { joined } from '@/utils/joined'
import { row } from './Section'
import { Stars } from './Stars'

/** Where reviews are shown: on the release page, on the master page, or in the list of all. */
export type ReviewPlace = 'release' | 'master' | 'all'

type ReviewCardProps = {
  review: Review
  place: ReviewPlace
  /** What was reviewed, above the text. */
  subject?: ReactNode
  hasStars?: boolean
  /** Without it there is no reply button. */
  onReply?: (review: Review) => void
  /** For a list that recycles its cards, and so has to remember whose replies are open. */
  replies?: { areOpen: boolean; toggle: () => void }
}

/** A review with its replies. Key it by the review's id: it remembers what is unfolded. */
export function ReviewCard({ review, place, subject, hasStars, onReply, ...props }: ReviewCardProps) {
  const colors = useThemeColors()
  const frame = useCardFrame()
  const [isExpanded, setExpanded] = useState(false)
  const [isOpen, setOpen] = useState(false)
  const { areOpen, toggle } = props.replies ?? { areOpen: isOpen, toggle: () => setOpen(!isOpen) }
  const replies = review.replies?.filter((reply) => !!reply) ?? []
  const rating = review.rating?.value
  const name = review.reviewer?.username

  const text =
    place === 'all' ? (
      <Text variant="F400P14lh20">{review.content?.plain}</Text>
    ) : (
      <Pressable role="button" aria-expanded={isExpanded} onPress={() => setExpanded(!isExpanded)}>
        <Text variant="F400P14lh20" numberOfLines={isExpanded ? undefined : 3} style={{ minHeight: 24 }}>
          {review.content?.plain}
        </Text>
      </Pressable>
    )

  return (
    <View style={[frame, { borderRadius: 8 }]}>
      <View style={{ padding: 12, gap: 8 }}>
        <View style={{ flexDirection: 'row', alignItems: 'flex-start' }}>
          <View style={{ flex: 1 }}>{subject ?? text}</View>
          {place === 'release' && replies.length > 0 && (
            <IconButton
              label={joined(', ', counted(replies.length, 'reply', 'replies'), name)}
              aria-expanded={areOpen}
              onPress={toggle}
              style={[row, { columnGap: 4, marginVertical: -10 }]}
            >
              <MessageIcon width={16} height={16} color={colors.textPrimary} />
              <Text variant="F400S12">{replies.length}</Text>
            </IconButton>
          )}
          {onReply && (
            <IconButton
              label={name ? `Reply to ${name}’s review` : translate('Reply')}
              onPress={() => onReply(review)}
              style={{ marginVertical: -10, marginEnd: -10 }}
            >
              <ReplyIcon width={16} height={16} color={colors.textPrimary} />
            </IconButton>
          )}
        </View>
        {!!subject && text}
        {hasStars && !!rating && (
          <View style={{ alignSelf: 'flex-start' }}>
            <Stars rating={rating} starSize={16} />
          </View>
        )}
        {areOpen &&
          replies.map((reply, index) => (
            <View
              key={index}
              style={{ marginStart: 12, borderWidth: 1, borderRadius: 4, borderColor: colors.borderLight }}
            >
              <Text variant="F400P14lh20" style={{ padding: 12 }}>
                {reply.content?.plain}
              </Text>
              <Byline {...reply} place={place} />
            </View>
          ))}
        {place !== 'release' && replies.length > 0 && (
          <TextLink
            label={translate(areOpen ? 'HideReplies' : 'ShowReplies')}
            of={name}
            arrow={areOpen ? 'up' : 'down'}
            onPress={toggle}
            style={{ alignSelf: 'flex-start', marginBottom: -8 }}
          />
        )}
      </View>
      <Byline {...review} place={place} />
    </View>
  )
}

function Byline({ reviewer, created, place }: ReviewReply & { place: ReviewPlace }) {
  const { borderLight } = useThemeColors()
  return (
    <View
      style={[
        row,
        { justifyContent: 'space-between', minHeight: 44, paddingHorizontal: 12 },
        { borderTopWidth: 1, borderColor: borderLight },
      ]}
    >
      {!!reviewer?.username && (
        <Pressable
          role="button"
          onPress={() => openScreen(ROUTES.PUBLIC_PROFILE, { userName: reviewer.username })}
          style={[row, { minHeight: 44, flexShrink: 1 }]}
        >
          <CommonImage
            source={reviewer.avatarUrl}
            defaultSource={Images.User}
            style={{ width: 18, height: 18, borderRadius: 9 }}
          />
          <Text variant="F400S12" numberOfLines={1} flexShrink={1}>
            {reviewer.username}
          </Text>
        </Pressable>
      )}
      {!!created && (
        <Text variant="textSecondarySmall">
          {place === 'release' ? dayjs(created).format('MMM DD, YYYY') : formatReviewDate(created)}
        </Text>
      )}
    </View>
  )
}
