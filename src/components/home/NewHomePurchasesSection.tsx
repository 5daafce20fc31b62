import { Pressable, View } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'
import { openScreen } from '@/components/routing/navigate'
import { Text } from '@/components/primitives/Text'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import type { MarketplacePurchase } from '@/state/records'
import { counted } from '@/utils/counted'
import { HomeHeading } from './HomeHeading'
import { useHomeStyles } from './homeStyles'

type NewHomePurchasesSectionProps = { purchases?: readonly MarketplacePurchase[] | null }

/** The latest purchase. */
export function NewHomePurchasesSection({ purchases }: NewHomePurchasesSectionProps) {
  const styles = useHomeStyles()
  const purchase = purchases?.[0]
  if (!purchase) return null

  const openPurchases = () => {
    void logEvent(AnalyticsGeneralEventKey.HOME_CLICK_PURCHASES)
    openScreen(ROUTES.PURCHASES)
  }
  const [item, ...further] = purchase.items ?? []
  const { title, format, artist } = item?.release ?? {}
  return (
    <View>
      <HomeHeading title={translate('Purchases')} onPress={openPurchases} />
      <Pressable
        role="button"
        onPress={() => openScreen(ROUTES.PURCHASE_DETAILS, { purchaseId: purchase.id })}
        style={[styles.card, { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 }]}
      >
        <CommonImage
          source={item?.thumbnail}
          defaultSource={Images.DefaultRelease}
          resizeMode="cover"
          style={{ width: 64, height: 64, borderRadius: 4 }}
        />
        <View style={{ flex: 1, gap: 4 }}>
          <Text variant="F500S14" lineHeight={18} numberOfLines={2}>
            {title}
            {format && ` (${format})`}
          </Text>
          <Text variant="F400S12" color="textSecondary" numberOfLines={1}>
            {artist}
          </Text>
        </View>
        {further.length > 0 && <Text variant="F400S10">+ {counted(further.length, 'item')}</Text>}
      </Pressable>
    </View>
  )
}
