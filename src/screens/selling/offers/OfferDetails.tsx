import { Pressable, View } from 'react-native'
import { TabScrollView } from '@/components/lists/TabScrollView'
import { Page } from '@/components/loading/Page'
import { Grades } from '@/components/marketplace/Grades'
import { ReleaseLines } from '@/components/marketplace/ReleaseLines'
import { SellerLine } from '@/components/marketplace/SellerLine'
import { ShipsFrom } from '@/components/marketplace/ShipsFrom'
import { Divider } from '@/components/primitives/Divider'
import { Text } from '@/components/primitives/Text'
import { useCardFrame } from '@/components/release/useCardFrame'
import { AuthInteractionGuard } from '@/components/routing/AuthInteractionGuard'
import { useRouteParams } from '@/components/routing/navigate'
import { openRelease } from '@/components/routing/openPage'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { formatDate } from '@/utils/formatDate'
import { Fact, StatusPill } from '../facts'
import { buyerPillColors } from './buyerPillColors'

const DATE = 'MMM DD, YYYY'

/** An offer that the user has made, drawn from the record that the list hands over. */
export function OfferDetails() {
  const { item: offer } = useRouteParams(ROUTES.OFFER_DETAILS)
  const frame = useCardFrame()
  const { item: listing, status } = offer
  const listPrice = listing?.price?.formatted
  return (
    <AuthInteractionGuard>
      <Page title="Offer Details" hasCart>
        <TabScrollView showsVerticalScrollIndicator={false}>
          <View style={{ gap: 16, padding: 16 }}>
            <Pressable
              role="button"
              onPress={() => openRelease(listing?.release)}
              style={[frame, { gap: 12, padding: 12 }]}
            >
              <ReleaseLines {...listing?.release} showsFormatLabel={false} />
              {!!(listing?.condition || listing?.sleeve_condition) && (
                <>
                  <Divider />
                  <View style={{ flexDirection: 'row' }}>
                    <Grades media={listing.condition} sleeve={listing.sleeve_condition} />
                  </View>
                </>
              )}
            </Pressable>
            <Fact label={translate('Status')}>
              <StatusPill status={status} isOutlined {...buyerPillColors(status)} />
            </Fact>
            <Fact label={translate('Sent')} value={formatDate(offer.ts, DATE)} />
            <Fact label="Expires" value={formatDate(offer.expiration, DATE)} />
            <Fact label="Offered price">
              <Text variant="F400S16" fontWeight="600">
                {offer.price?.formatted}
                {!!listPrice && (
                  <Text variant="F400S16" color="textSecondary">{` (${listPrice} list price)`}</Text>
                )}
              </Text>
            </Fact>
            <Fact label={translate('Comment')} value={offer.comments} />
            <Fact label={translate('Seller')}>
              <View style={{ marginVertical: -4 }}>
                <SellerLine seller={offer.seller} />
              </View>
              <ShipsFrom country={listing?.ships_from} caption="Shipsfrom" isShort />
            </Fact>
          </View>
        </TabScrollView>
      </Page>
    </AuthInteractionGuard>
  )
}
