import { Pressable, View } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'
import { useFontScale } from '@/components/hooks/useFontScale'
import { openScreen } from '@/components/routing/navigate'
import { openRelease } from '@/components/routing/openPage'
import { Text } from '@/components/primitives/Text'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { clearPublicProfile, clearUserFriends } from '@/state/actions/community'
import { useAppDispatch } from '@/state/hooks'
import type { Activity } from '@/state/records'
import { formatDate } from '@/utils/formatDate'
import { activityText } from '@/utils/getReleaseStatus'
import { HomeHeading } from './HomeHeading'
import { useHomeStyles } from './homeStyles'

const SHOWN = 3
/** With less room for the title, the date goes below. */
const LEAST_TITLE = 90

/** What friends have done last. */
export function NewHomeFriendsSection({ activity }: { activity?: readonly Activity[] | null }) {
  const dispatch = useAppDispatch()
  if (!activity?.length) return null

  const openFriends = () => {
    void logEvent(AnalyticsGeneralEventKey.HOME_CLICK_FRIENDS)
    dispatch(clearUserFriends())
    openScreen(ROUTES.FRIENDS)
  }
  return (
    <View>
      <HomeHeading title={translate('Friends')} onPress={openFriends} />
      <View style={{ gap: 8 }}>
        {activity.slice(0, SHOWN).map((entry, index) => (
          <ActivityCard key={index} {...entry} />
        ))}
      </View>
    </View>
  )
}

function ActivityCard({ type, date, user, release }: Activity) {
  const dispatch = useAppDispatch()
  const styles = useHomeStyles()
  const fontScale = useFontScale()
  const thumb = release?.thumb?.includes('.gif') ? Images.DefaultLabel : release?.thumb
  const day = formatDate(date, 'MMM D, YYYY')

  const openUser = () => {
    if (!user) return
    dispatch(clearPublicProfile())
    openScreen(ROUTES.PUBLIC_PROFILE, { userName: user.username })
  }
  return (
    <View style={[styles.card, { paddingHorizontal: 12, paddingBottom: 12 }]}>
      <Pressable
        role="button"
        onPress={openUser}
        style={{ flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44, paddingVertical: 8 }}
      >
        <CommonImage
          source={user?.avatar_url}
          defaultSource={Images.common_user}
          resizeMode={user?.avatar_url ? 'cover' : 'contain'}
          style={{ width: 16, height: 16, borderRadius: 8 }}
        />
        <Text variant="F400S14" color="textPrimary" numberOfLines={2} flex={1}>
          {user?.username}{' '}
          <Text variant="F400S12" color="textSecondary">
            {activityText(type)}
          </Text>
        </Text>
      </Pressable>
      <Pressable
        role="button"
        onPress={() => openRelease(release)}
        style={{ flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 }}
      >
        <CommonImage
          source={thumb}
          resizeMode={typeof thumb === 'string' ? 'cover' : 'contain'}
          style={{ width: 64, height: 64, borderRadius: 4 }}
        />
        <View style={{ flex: 1, minWidth: LEAST_TITLE * fontScale, justifyContent: 'center', gap: 4 }}>
          <Text variant="F500S14" lineHeight={18} numberOfLines={2}>
            {release?.title}
          </Text>
          <Text variant="F400S12" color="textSecondary" numberOfLines={1}>
            {release?.artist}
          </Text>
        </View>
        {!!day && (
          <Text variant="F400S12" color="textSecondary" alignSelf="center">
            {day}
          </Text>
        )}
      </Pressable>
    </View>
  )
}
