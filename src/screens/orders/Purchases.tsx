import { useRef } from 'react'
import { Pressable, View } from 'react-native'
import { PillBar } from '@/components/filters/PillBar'
import { optionName } from '@/components/filters/sortOptions'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { PagedList } from '@/components/lists/PagedList'
import { Page } from '@/components/loading/Page'
import { Text } from '@/components/primitives/Text'
import { AuthInteractionGuard } from '@/components/routing/AuthInteractionGuard'
import { openScreen } from '@/components/routing/navigate'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { getOrderStatus, PaymentButtonTypes } from '@/constants/orderStatus'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { requestURL } from '@/core/requestURL'
import { translate } from '@/i18n/translate'
import { PaymentReceivedDisabled } from '@/icons'
import type { MarketplacePurchase } from '@/state/records'
import { slices } from '@/state/slices/slices'
import { formatDate } from '@/utils/formatDate'
import { joined } from '@/utils/joined'
import { ratingsText } from '@/utils/ratingsText'
import { SaleCard } from './lists/SaleCard'
import { SalesFilterSheet } from './lists/SalesFilterSheet'
import { SalesSortSheet } from './lists/SalesSortSheet'
import { NO_FILTER, sortFields, useSalesList } from './lists/useSalesList'

const fields = sortFields({ name: 'Seller username', value: 'seller' })

/** What the user has bought. */
export function Purchases() {
  const userName = useSignedInName()
  return (
    <AuthInteractionGuard>
      <Page hasCart title={translate('Purchases')}>
        {userName && <PurchaseList key={userName} />}
      </Page>
    </AuthInteractionGuard>
  )
}

function PurchaseList() {
  const filterSheet = useRef<SheetHandle>(null)
  const sortSheet = useRef<SheetHandle>(null)
  const { list, filter, sort, apply } = useSalesList<MarketplacePurchase, 'items'>({
    kind: 'purchases',
    path: requestURL.PURCHASES,
    member: 'items',
    opened: slices.userPurchaseDetail.success,
    report: { fingerprint: 'Purchases|fetchPurchases', additionalInfo: 'Error in fetching purchases' },
  })
  const isFiltered = filter.status !== 'All'

  return (
    <>
      <PillBar
        style={{ paddingHorizontal: 16, paddingVertical: 12 }}
        filter={{
          count: Number(isFiltered),
          onPress: () => filterSheet.current?.open(),
          onClear: () => apply(NO_FILTER),
        }}
        sort={{
          name: optionName(fields, sort.by),
          order: sort.order,
          onPress: () => sortSheet.current?.open(),
        }}
      />
      <PagedList
        list={list}
        keyOf={({ id }) => id}
        renderItem={(purchase) => <PurchaseCard purchase={purchase} />}
        onEndReachedThreshold={1}
        contentContainerStyle={{ paddingHorizontal: 16 }}
        empty={
          isFiltered ? (
            <Text variant="F500S20" textAlign="center" padding="l">{`0 Results for "${filter.status}"`}</Text>
          ) : (
            <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12 }}>
              <PaymentReceivedDisabled width={56} height={56} />
              <Text variant="F500S18" textAlign="center">
                {translate('NoPurchasesYet')}
              </Text>
            </View>
          )
        }
      />
      <SalesFilterSheet
        ref={filterSheet}
        applied={filter}
        onApply={apply}
        closeTestID="purchases-filter-close-button"
      />
      <SalesSortSheet
        ref={sortSheet}
        fields={fields}
        orderHeading={translate('SortOrder')}
        event={AnalyticsGeneralEventKey.PURCHASES_SORT}
        applied={sort}
        onApply={apply}
      />
    </>
  )
}

function PurchaseCard({ purchase }: { purchase: MarketplacePurchase }) {
  const colors = useThemeColors()
  const { id, seller, status_id } = purchase
  const { title } = getOrderStatus(purchase.status)
  const action = PaymentButtonTypes(status_id)
  const open = () => openScreen(ROUTES.PURCHASE_DETAILS, { purchaseId: id })

  return (
    <SaleCard
      testID="purchase-card"
      statusId={status_id}
      status={title}
      date={formatDate(purchase.last_activity, 'MMM. D', 'MMM. D, YYYY')}
      person={
        <>
          {seller?.username}{' '}
          {seller?.stats && (
            <Text fontWeight="700">{ratingsText(seller.stats.rating, seller.stats.total)}</Text>
          )}
        </>
      }
      total={purchase.total?.formatted}
      items={(purchase.items ?? []).map(({ thumbnail, description }) => ({
        thumbnail,
        title: description,
        onPress: open,
      }))}
      action={
        action &&
        action !== 'Leave feedback' && (
          <Pressable
            role="button"
            aria-label={joined(', ', action, purchase.items?.[0]?.description)}
            onPress={open}
            style={{ maxWidth: '45%', marginTop: -6, paddingVertical: 6 }}
          >
            <View
              style={{
                paddingHorizontal: 12,
                paddingVertical: 8,
                borderRadius: 16,
                backgroundColor: colors.textPrimary,
              }}
            >
              <Text variant="F500S14" color="backgroundDefault" textAlign="center">
                {action}
              </Text>
            </View>
          </Pressable>
        )
      }
      onPress={() => {
        void logEvent(AnalyticsGeneralEventKey.PURCHASE_CLICK_ITEM, { item_id: id })
        void logEvent(AnalyticsGeneralEventKey.PURCHASE_CLICK_STATUS, { item_status: title })
        open()
      }}
    />
  )
}
