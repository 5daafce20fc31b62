import { Pressable, View } from 'react-native'
import { IconButton } from '@/components/buttons/IconButton'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Grades } from '@/components/marketplace/Grades'
import { PriceColumn } from '@/components/marketplace/PriceColumn'
import { ReleaseLines } from '@/components/marketplace/ReleaseLines'
import { Text } from '@/components/primitives/Text'
import { useCardFrame } from '@/components/release/useCardFrame'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { DeleteIcon } from '@/icons'
import type { CartItem } from '@/state/records'
import { formatPrice } from '@/utils/formatPrice'
import { joined } from '@/utils/joined'

type CartItemCardProps = { item: CartItem; notes: string | undefined; testID: string; onRemove?: () => void }

/** One copy in the cart. Both of its halves open the listing. */
export function CartItemCard({ item, notes, testID, onRemove }: CartItemCardProps) {
  const colors = useThemeColors()
  const frame = useCardFrame()
  const section = { padding: 12, borderTopWidth: 1, borderColor: colors.borderLight }
  const { release, price } = item
  const converted = price?.converted
  const listing = { item: { id: item.item_id } }

  const openFromRelease = () => {
    void logEvent(AnalyticsGeneralEventKey.CART_CLICK_LISTING)
    openScreen(ROUTES.RELEASE_MARKETPLACE_LISTING, { ...listing, release_id: release?.id })
  }

  return (
    <View style={frame}>
      <View style={{ flexDirection: 'row', alignItems: 'flex-start' }}>
        <Pressable
          role="button"
          testID={`${testID}-listing-button`}
          onPress={openFromRelease}
          style={{ flex: 1, padding: 12, paddingEnd: onRemove ? 0 : 12 }}
        >
          <ReleaseLines {...release} isTitleHeading />
        </Pressable>
        {onRemove && (
          <IconButton
            label={joined(', ', translate('RemoveCartItem'), release?.title)}
            testID={`${testID}-remove-button`}
            onPress={onRemove}
          >
            <DeleteIcon width={20} height={20} color={colors.textPrimary} />
          </IconButton>
        )}
      </View>
      <Pressable
        role="button"
        testID={`${testID}-details-button`}
        onPress={() => openScreen(ROUTES.RELEASE_MARKETPLACE_LISTING, listing)}
        style={[section, { flexDirection: 'row', gap: 12 }]}
      >
        <Grades media={item.media_condition} sleeve={item.sleeve_condition} showsEmpty />
        <PriceColumn
          price={price?.formatted || converted?.formatted}
          total={converted?.curr_abbr && formatPrice(Number(converted.value), converted.curr_abbr)}
        />
      </Pressable>
      {!!notes && (
        <View style={[section, { gap: 4 }]}>
          <Text variant="textSecondarySmall">{`${translate('SellerNotes')}:`}</Text>
          <Text variant="F400S12" lineHeight={16} numberOfLines={2} style={{ fontStyle: 'italic' }}>
            {notes}
          </Text>
        </View>
      )}
    </View>
  )
}
