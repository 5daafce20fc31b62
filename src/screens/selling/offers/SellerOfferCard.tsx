import { Pressable, View } from 'react-native'
import { ReleaseLines } from '@/components/marketplace/ReleaseLines'
import { SellerLine } from '@/components/marketplace/SellerLine'
import { Divider } from '@/components/primitives/Divider'
import { Text } from '@/components/primitives/Text'
import { useCardFrame } from '@/components/release/useCardFrame'
import { Images } from '@/constants/images'
import { translate } from '@/i18n/translate'
import { ArrowLeftNewIcon } from '@/icons'
import type { Offer } from '@/state/records'
import { useTheme } from '@/theme/ThemeProvider'
import { formatDate } from '@/utils/formatDate'
import { StatusPill } from '../facts'
import { getItemStyles } from './sellerOfferTables'

export const longDate = (date: string | undefined) => formatDate(date, 'DD MMMM, YYYY')

/** The asking price matters only while the offer can be answered. */
export const listPriceOf = ({ status, item }: Offer) =>
  status === 'Pending' ? item?.price?.formatted : undefined

/** An offer received. Its upper part opens the offer, its lower part the buyer. */
export function SellerOfferCard({ offer, onPress }: { offer: Offer; onPress: () => void }) {
  const { colors, isDark } = useTheme()
  const frame = useCardFrame()
  const listPrice = listPriceOf(offer)
  return (
    <View style={[frame, { paddingHorizontal: 12 }]}>
      <Pressable
        role="button"
        testID="seller-offer-card"
        onPress={onPress}
        style={{ gap: 12, paddingTop: 12 }}
      >
        <View style={{ flexDirection: 'row', gap: 8 }}>
          <View style={{ flex: 1 }}>
            <ReleaseLines
              {...offer.item?.release}
              placeholder={Images.DefaultSellerPlaceholder}
              showsFormatLabel={false}
            />
          </View>
          <View style={{ alignItems: 'flex-end', gap: 16 }}>
            <StatusPill status={offer.status} {...getItemStyles(offer.status, isDark)} />
            <View style={{ transform: [{ rotate: '180deg' }] }}>
              <ArrowLeftNewIcon width={16} height={16} color={colors.textPrimary} />
            </View>
          </View>
        </View>
        <Divider />
        <View style={{ alignItems: 'flex-end', gap: 2 }}>
          <Text variant="F500S20">{offer.price?.formatted}</Text>
          {!!listPrice && (
            <Text variant="textSecondarySmall">{`${translate('ListPrice')} ${listPrice}`}</Text>
          )}
        </View>
        <Divider />
      </Pressable>
      <SellerLine seller={offer.buyer}>
        {!!offer.expiration && (
          <Text variant="textSecondarySmall" numberOfLines={2}>
            {`Expires on ${longDate(offer.expiration)}`}
          </Text>
        )}
      </SellerLine>
    </View>
  )
}
