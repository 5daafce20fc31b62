import { Pressable, View, type ViewStyle } from 'react-native'
import { useFontScale } from '@/components/hooks/useFontScale'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { useCardFrame } from '@/components/release/useCardFrame'
import { openScreen } from '@/components/routing/navigate'
import { openRelease } from '@/components/routing/openPage'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { clearPublicProfile } from '@/state/actions/community'
import { useAppDispatch } from '@/state/hooks'
import type { Activity, Friend } from '@/state/records'
import { formatDate } from '@/utils/formatDate'
import { activityText } from '@/utils/getReleaseStatus'

const row: ViewStyle = { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44 }

const Avatar = ({ address, size }: { address?: string; size: number }) => (
  <CommonImage
    source={address}
    defaultSource={Images.User}
    resizeMode="cover"
    style={{ width: size, height: size, borderRadius: size / 2 }}
  />
)

export function FriendRow({ friend: { user, added } }: { friend: Friend }) {
  const colors = useThemeColors()
  const dispatch = useAppDispatch()
  const date = formatDate(added, 'MMM DD, YYYY')
  const open = () => {
    void logEvent(AnalyticsGeneralEventKey.FRIENDS_CLICK_FRIEND)
    dispatch(clearPublicProfile())
    openScreen(ROUTES.PUBLIC_PROFILE, { userName: user.username })
  }
  return (
    <Pressable
      role="button"
      onPress={open}
      style={[row, { paddingVertical: 10, borderTopWidth: 1, borderColor: colors.borderLight }]}
    >
      <Avatar address={user.avatar_url} size={40} />
      <View style={{ flex: 1, gap: 4 }}>
        <Text variant="F500S14">{user.username}</Text>
        {!!date && <Text variant="textSecondarySmall">{`${translate('Added')} ${date}`}</Text>}
      </View>
    </Pressable>
  )
}

export function ActivityRow({ activity: { type, date, user, release } }: { activity: Activity }) {
  const fontScale = useFontScale()
  const frame = useCardFrame()
  const openProfile = () => {
    void logEvent(AnalyticsGeneralEventKey.FRIENDS_CLICK_RECENT_PROFILE, { username: user.username })
    openScreen(ROUTES.PUBLIC_PROFILE, { userName: user.username })
  }
  const open = () => {
    void logEvent(AnalyticsGeneralEventKey.FRIENDS_CLICK_RECENT_ITEM, { item_id: release.id })
    openRelease(release)
  }
  return (
    <View style={{ paddingBottom: 8 }}>
      <View style={[row, { flexWrap: 'wrap', gap: 0 }]}>
        <Pressable
          role="button"
          onPress={openProfile}
          style={[row, { gap: 8, flexShrink: 1, paddingEnd: 6 }]}
        >
          <Avatar address={user.avatar_url} size={24} />
          <Text variant="F500S14" flexShrink={1}>
            {user.username}
          </Text>
        </Pressable>
        <Text
          variant="textSecondarySmall"
          paddingVertical="xs"
          style={{ flexGrow: 1, flexShrink: 1, flexBasis: 90 * fontScale }}
        >
          {activityText(type)}
        </Text>
      </View>
      <Pressable role="button" onPress={open} style={[frame, row, { padding: 8 }]}>
        <CommonImage
          source={release.thumb?.includes('.gif') ? undefined : release.thumb}
          defaultSource={Images.DefaultLabel}
          style={{ width: 56, height: 56 }}
        />
        <View style={{ flex: 1, gap: 4 }}>
          <Text variant="F400S14" color="textPrimary" numberOfLines={2}>
            {release.title}
          </Text>
          <Text variant="textSecondarySmall">{release.artist}</Text>
          <Text variant="textSecondarySmall">{formatDate(date, 'MMM D, YYYY')}</Text>
        </View>
      </Pressable>
    </View>
  )
}
