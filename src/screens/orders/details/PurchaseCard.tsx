import { Pressable } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'
import { OrderFacts, PurchaseSums } from '@/components/marketplace/MoneyRows'
import { PurchaseActions } from '@/components/marketplace/PurchaseActions'
import { PurchaseItemRow } from '@/components/marketplace/PurchaseItemRow'
import { Divider } from '@/components/primitives/Divider'
import { Text } from '@/components/primitives/Text'
import { openCheckout } from '@/components/routing/navigate'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { useAppSelector } from '@/state/hooks'
import type { Identifier, MarketplacePurchase } from '@/state/records'
import { Avatar, Box } from '../parts'
import { Delivery, DetailsHead, PersonLine, useNotesFold } from './SaleParts'

type PurchaseCardProps = {
  purchase: MarketplacePurchase
  showsNumber: boolean
  onFeedback: () => void
  showToast: (message: string) => void
}

/** Invoice Sent and Payment Pending. */
const PAYABLE = [3, 4]

/** The seller, the items, the sums and the address of a purchase. */
export function PurchaseCard({ purchase, showsNumber, onFeedback, showToast }: PurchaseCardProps) {
  const fold = useNotesFold()
  const { id, seller, seller_ships_from } = purchase
  return (
    <Box>
      <DetailsHead onFeedback={purchase.feedback?.for_seller?.eligible ? onFeedback : undefined} />
      {!!seller?.username && (
        <PersonLine
          userName={seller.username}
          picture={!!seller.avatar_url && <Avatar source={seller.avatar_url} size={20} />}
          rating={seller.stats && `(${seller.stats.rating ?? 0}% ${translate('rating')})`}
          onOpen={() =>
            void logEvent(AnalyticsGeneralEventKey.PURCHASE_CLICK_SELLER, { seller_name: seller.username })
          }
        />
      )}
      {!!seller_ships_from && (
        <Text variant="F400S14lh20">{`${translate('Shipsfrom')}: ${seller_ships_from}`}</Text>
      )}
      <PurchaseActions purchase={purchase} showToast={showToast} />
      {purchase.items?.map((item, place) => (
        <PurchaseItemRow
          key={place}
          item={item}
          shipping={purchase.shipping}
          gradesCaption={translate('ItemDetails')}
          fold={fold}
        />
      ))}
      <OrderFacts id={showsNumber ? id : undefined} created={purchase.created} />
      <Divider />
      <PurchaseSums purchase={purchase} />
      {PAYABLE.includes(Number(purchase.status_id)) && <PayPalButton id={id} />}
      <Delivery sale={purchase} />
    </Box>
  )
}

function PayPalButton({ id }: { id: Identifier }) {
  const isCreating = useAppSelector((state) => state.payPalCommerce.payPalCommerceCreateLoading)
  const payWithPayPal = () => {
    void logEvent(AnalyticsGeneralEventKey.PURCHASE_CLICK_PAY, { item_id: id })
    openCheckout(ROUTES.PAY_NOW, { purchaseId: id })
  }
  return (
    <Pressable
      role="button"
      aria-label={translate('PayWithPayPal')}
      disabled={isCreating}
      onPress={payWithPayPal}
    >
      <CommonImage source={Images.paypal} style={{ width: '100%', height: 48 }} />
    </Pressable>
  )
}
