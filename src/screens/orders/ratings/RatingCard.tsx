import { StackActions, useNavigation } from '@react-navigation/native'
import { Pressable, View } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import type { Feedback } from '@/state/records'
import { formatDate } from '@/utils/formatDate'
import { Box } from '../parts'
import { kindOf, RatingIcon, useRatingLooks } from './ratingKinds'

const row = { flexDirection: 'row', alignItems: 'center', gap: 8 } as const

/** What one trading partner has said. */
export function RatingCard({
  entry: { rating, comment, ts, user },
  isToday,
}: {
  entry: Feedback
  isToday: boolean
}) {
  const kind = kindOf(rating)
  const { word, ink, ground } = useRatingLooks()[kind]
  const navigation = useNavigation()
  // A new screen, also when the stack holds that profile already: Back must lead to these ratings.
  const openAuthor = () => {
    if (navigation.isFocused())
      navigation.dispatch(StackActions.push(ROUTES.PUBLIC_PROFILE, { userName: user?.username }))
  }
  return (
    <Box style={{ gap: 0, marginBottom: 8, paddingBottom: 0 }}>
      <View style={[row, { flexWrap: 'wrap', alignItems: 'flex-start' }]}>
        <Text variant="F400P14lh20" flexGrow={1} maxWidth="100%" style={{ flexBasis: 140 }}>
          {comment}
        </Text>
        <View
          style={[
            row,
            { gap: 4, minHeight: 26, paddingHorizontal: 10, borderRadius: 13, backgroundColor: ground },
          ]}
        >
          <RatingIcon kind={kind} />
          <Text variant="F500S12" style={{ color: ink }}>
            {word}
          </Text>
        </View>
      </View>
      <View style={[row, { justifyContent: 'space-between', minHeight: 44 }]}>
        {!!user?.username && (
          <Pressable role="button" onPress={openAuthor} style={[row, { flexShrink: 1, minHeight: 44 }]}>
            <CommonImage
              source={user.avatar_url}
              defaultSource={Images.common_user}
              resizeMode="cover"
              style={{ width: 18, height: 18, borderRadius: 9 }}
            />
            <Text variant="textSecondarySmall" flexShrink={1}>
              {user.username}
            </Text>
          </Pressable>
        )}
        <Text variant="textSecondarySmall">{formatDate(ts, isToday ? 'hh: mm' : 'MMM DD[,] YYYY')}</Text>
      </View>
    </Box>
  )
}
