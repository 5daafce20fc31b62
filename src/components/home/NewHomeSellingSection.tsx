import { Pressable, View } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { openScreen } from '@/components/routing/navigate'
import { Text } from '@/components/primitives/Text'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { AngleRightIcon, DefaultProfileIcon, InventoryOutlineIcon, OffersIcon, OrdersIcon } from '@/icons'
import type { UserProfile } from '@/state/records'
import { HomeHeading } from './HomeHeading'
import { useHomeStyles } from './homeStyles'

const rows = [
  { item: 'Orders', Icon: OrdersIcon, event: AnalyticsGeneralEventKey.PROFILE_CLICK_ORDERS },
  { item: 'Inventory', Icon: InventoryOutlineIcon, event: AnalyticsGeneralEventKey.PROFILE_CLICK_INVENTORY },
  { item: 'Offers', Icon: OffersIcon, event: AnalyticsGeneralEventKey.PROFILE_CLICK_OFFERS },
] as const

/** The way into the user's shop, for those who may sell. */
export function NewHomeSellingSection({ profile }: { profile: Partial<UserProfile> | null }) {
  const colors = useThemeColors()
  const styles = useHomeStyles()
  return (
    <View>
      <HomeHeading title={translate('Selling')} />
      <View style={styles.card}>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 }}>
          {profile?.avatar_url ? (
            <CommonImage
              source={profile.avatar_url}
              defaultSource={Images.common_user}
              resizeMode="cover"
              style={{ width: 24, height: 24, borderRadius: 12 }}
            />
          ) : (
            <DefaultProfileIcon width={64} height={64} color={colors.black} />
          )}
          <Text variant="F500S16" textDecorationLine="underline" numberOfLines={1} flexShrink={1}>
            {profile?.username}
          </Text>
        </View>
        {rows.map(({ item, Icon, event }) => (
          <Pressable
            key={item}
            role="button"
            onPress={() => {
              void logEvent(event, {})
              openScreen(ROUTES.SELLING, { selectedItem: item })
            }}
            style={[
              styles.divider,
              { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 52, paddingHorizontal: 16 },
            ]}
          >
            <Icon width={23} height={20} color={colors.black} />
            <Text variant="F400S16" flex={1}>
              {translate(item)}
            </Text>
            <AngleRightIcon width={16} height={16} color={colors.black} />
          </Pressable>
        ))}
      </View>
    </View>
  )
}
