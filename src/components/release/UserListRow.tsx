import { Pressable, View, type StyleProp, type ViewStyle } from 'react-native'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { openScreen } from '@/components/routing/navigate'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { UserListIcon } from '@/icons'
import { formatDate } from '@/utils/formatDate'
import { PrivateMarker } from './PrivateMarker'

/** The node of a list, as the lists queries of all four kinds of page give it. */
export type UserListNode = {
  vellomiId: number
  name?: string | null
  created?: string | null
  privacySetting?: string | null
  description?: { plain?: string | null } | null
  curator?: { username: string; avatarUrl?: string | null } | null
}

type UserListRowProps = {
  list: UserListNode
  /** The date patterns for a list of this year and for an older one. */
  dateFormat?: string
  olderDateFormat?: string
  descriptionLines?: number
  /** Whether the user's own lists say "me" in place of the name. */
  saysMe?: boolean
  style?: StyleProp<ViewStyle>
}

/** A user's list with its date and curator, below a line. A tap opens it. */
export function UserListRow({
  list: { vellomiId, name, created, privacySetting, description, curator },
  dateFormat = 'MMM DD, hh:mm',
  olderDateFormat = 'MMM DD, YYYY, hh:mm',
  descriptionLines = 2,
  saysMe = true,
  style,
}: UserListRowProps) {
  const colors = useThemeColors()
  const userName = useSignedInName()
  const date = formatDate(created, dateFormat, olderDateFormat)
  return (
    <Pressable
      role="button"
      onPress={() => openScreen(ROUTES.LIST_DETAILS, { vellomiId })}
      style={[
        {
          flexDirection: 'row',
          gap: 12,
          paddingVertical: 12,
          borderTopWidth: 1,
          borderColor: colors.borderLight,
        },
        style,
      ]}
    >
      <View style={[tile, { backgroundColor: colors.backgroundBackground1 }]}>
        <UserListIcon width={20} height={20} color={colors.textPrimary} />
      </View>
      <View style={{ flex: 1, gap: 6 }}>
        <View style={[line, { alignItems: 'baseline', flexWrap: 'wrap' }]}>
          <Text
            variant="F500S14"
            color="textPrimary"
            numberOfLines={2}
            style={{ flexGrow: 1, flexBasis: 120, maxWidth: '100%' }}
          >
            {name}
          </Text>
          {!!date && <Text variant="textSecondarySmall">{date}</Text>}
        </View>
        {!!description?.plain && (
          <Text variant="textSecondarySmall" numberOfLines={descriptionLines}>
            {description.plain}
          </Text>
        )}
        <View style={line}>
          <CommonImage
            source={curator?.avatarUrl}
            defaultSource={Images.User}
            style={{ width: 16, height: 16, borderRadius: 8 }}
          />
          <Text variant="F400S12" color="textPrimary" numberOfLines={1} flex={1}>
            {saysMe && userName && curator?.username === userName ? 'me' : curator?.username}
          </Text>
          {privacySetting !== 'PUBLIC' && <PrivateMarker />}
        </View>
      </View>
    </Pressable>
  )
}

const tile: ViewStyle = {
  width: 36,
  height: 36,
  borderRadius: 4,
  alignItems: 'center',
  justifyContent: 'center',
}
const line: ViewStyle = { flexDirection: 'row', alignItems: 'center', columnGap: 6 }
