import { View } from 'react-native'
import { translate } from '@/i18n/translate'
import { ThumbFilledIcon, ThumbIcon } from '@/icons'
import type { FeedbackRating } from '@/state/records'
import { colors as fixed } from '@/theme/colors'
import { palette } from '@/theme/palettes'
import { useTheme } from '@/theme/ThemeProvider'

export const ratingKinds: readonly FeedbackRating[] = ['positive', 'neutral', 'negative']

export const kindOf = (rating: number): FeedbackRating =>
  rating < 0 ? 'negative' : rating > 0 ? 'positive' : 'neutral'

/** `ink` goes on the kind's `ground`, which is light in both schemes; `plainInk` on the page's own. */
export function useRatingLooks() {
  const { colors, isDark } = useTheme()
  return {
    positive: {
      word: translate('Positive'),
      ink: colors.green00800B,
      ground: colors.greenShadow,
      plainInk: isDark ? colors.green78BB5E : colors.green00800B,
    },
    neutral: {
      word: translate('Neutral'),
      ink: isDark ? colors.white : colors.gray6C6B68,
      ground: colors.greyF5F4ED,
      plainInk: colors.textSecondary,
    },
    negative: {
      word: translate('Negative'),
      ink: colors.red,
      ground: colors.redShadow,
      plainInk: isDark ? palette.red[200] : colors.red,
    },
  } satisfies Record<FeedbackRating, Record<string, string>>
}

/** A thumb up or down, or a bar for neither. */
export function RatingIcon({ kind, isFilled }: { kind: FeedbackRating; isFilled?: boolean }) {
  const Thumb = isFilled ? ThumbFilledIcon : ThumbIcon
  if (kind !== 'neutral') return <Thumb positive={kind === 'positive'} />
  const grey = fixed.grey7F7F7F
  return (
    <View
      style={{
        width: 12,
        height: 6,
        borderWidth: 1,
        borderRadius: 1,
        borderColor: grey,
        backgroundColor: isFilled ? grey : undefined,
      }}
    />
  )
}
