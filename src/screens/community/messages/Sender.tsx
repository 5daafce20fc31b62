import { View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { Images } from '@/constants/images'
import { translate } from '@/i18n/translate'
import type { Message } from '@/state/records'

type Person = Message['from_user']

const SERVICE_ACCOUNT = 'Vellomi'

/** The service's own account or one of its staff. Their messages can't be reported as spam. */
export const isOfService = (user?: Person) => Boolean(user?.is_staff) || user?.username === SERVICE_ACCOUNT

export const isOfficial = (user?: Person) => Boolean(user?.is_staff) && user?.username === SERVICE_ACCOUNT

/** A picture and a name, with the badge of staff. */
export function Sender({ user, badgeOf = user }: { user?: Person; badgeOf?: Person }) {
  const colors = useThemeColors()
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: 6 }}>
      <CommonImage
        source={user?.avatar_url}
        defaultSource={Images.common_user}
        resizeMode="cover"
        accessibleImage={false}
        style={{ width: 16, height: 16, borderRadius: 8 }}
      />
      <Text variant="F500S14" lineHeight={20} numberOfLines={1} flexShrink={1}>
        {user?.username}
      </Text>
      {badgeOf?.is_staff && (
        <View
          style={{
            paddingHorizontal: 6,
            paddingVertical: 2,
            borderRadius: 4,
            backgroundColor: colors.defaultHoverFill,
          }}
        >
          <Text variant="F500S10">{translate(isOfficial(badgeOf) ? 'Official' : 'Staff')}</Text>
        </View>
      )}
    </View>
  )
}
