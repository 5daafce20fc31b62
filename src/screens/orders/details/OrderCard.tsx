import { useEffect } from 'react'
import {
  itemsLabel,
  MoneyRows,
  OrderFacts,
  shippingLabel,
  shownAmount,
} from '@/components/marketplace/MoneyRows'
import { SoldItemCard } from '@/components/marketplace/SoldItemCard'
import { Divider } from '@/components/primitives/Divider'
import { openRelease } from '@/components/routing/openPage'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { getUserPublicProfiles } from '@/state/actions/community'
import { useAppDispatch } from '@/state/hooks'
import type { MarketplaceOrder } from '@/state/records'
import { ratingsText } from '@/utils/ratingsText'
import { Avatar, Box } from '../parts'
import { useProfileOf } from '../useProfileOf'
import { writtenPrice } from '../writtenPrice'
import { Delivery, DetailsHead, PersonLine, useNotesFold } from './SaleParts'

/** The buyer, the items, the sums and the address of an order. */
export function OrderCard({ order, onFeedback }: { order: MarketplaceOrder; onFeedback: () => void }) {
  const fold = useNotesFold()
  const sums = order.price_totals?.original_summary
  return (
    <Box>
      <DetailsHead
        testID="order-detail-send-feedback-button"
        onFeedback={order.feedback?.for_buyer?.eligible === true ? onFeedback : undefined}
      />
      {!!order.buyer?.username && <BuyerLine userName={order.buyer.username} />}
      {order.items?.map(({ release, ...item }, place) => (
        <SoldItemCard
          key={place}
          description={release?.description}
          thumbnail={release?.thumbnail}
          remark={item.condition_comments}
          grades={{ media: item.media_condition, sleeve: item.sleeve_condition }}
          price={writtenPrice(item.price)}
          shipping={shownAmount(order.shipping)}
          notes={[{ text: item.private_comments }, { text: item.item_location }]}
          fold={fold}
          onPress={() => {
            void logEvent(AnalyticsGeneralEventKey.ORDER_CLICK_ITEM, { item_id: release?.id })
            openRelease(release?.id)
          }}
        />
      ))}
      <OrderFacts id={order.id} created={order.created} />
      <Divider />
      <MoneyRows
        rows={[
          { label: itemsLabel(order.items?.length), amount: sums?.subtotal?.value?.formatted },
          { label: shippingLabel(sums?.shipping?.name), amount: writtenPrice(order.shipping) ?? 'Not set' },
          !!order.tax?.length && { label: sums?.tax?.name ?? '', amount: sums?.tax?.value?.formatted },
          Number(order.fee?.value) > 0 && {
            label: 'Seller fees',
            amount: sums?.total?.seller_fee?.formatted,
          },
        ]}
        total={{ label: translate('OrderTotal'), amount: sums?.total?.value?.formatted }}
      />
      <Delivery sale={order} />
    </Box>
  )
}

function BuyerLine({ userName }: { userName: string }) {
  const dispatch = useAppDispatch()
  const profile = useProfileOf(userName)
  useEffect(() => {
    void dispatch(getUserPublicProfiles(userName))
  }, [dispatch, userName])

  return (
    <PersonLine
      userName={userName}
      picture={<Avatar source={profile?.avatar_url} size={20} />}
      rating={profile && ratingsText(profile.buyer_rating, profile.buyer_num_ratings)}
      onOpen={() => void logEvent(AnalyticsGeneralEventKey.ORDER_CLICK_BUYER, { buyer_name: userName })}
    />
  )
}
