import { useEffect, useRef } from 'react'
import { View } from 'react-native'
import { PillBar } from '@/components/filters/PillBar'
import { optionName } from '@/components/filters/sortOptions'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonCountHeader } from '@/components/lists/CommonCountHeader'
import { PagedList } from '@/components/lists/PagedList'
import { Loader } from '@/components/loading/Loader'
import { useLoaded } from '@/components/loading/useLoaded'
import { NoMatch } from '@/components/marketplace/sellerEmptyStates'
import { openScreen, useRouteParams } from '@/components/routing/navigate'
import { openRelease } from '@/components/routing/openPage'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { getOrderStatus } from '@/constants/orderStatus'
import { ROUTES } from '@/constants/routes'
import { address } from '@/core/address'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { requestURL } from '@/core/requestURL'
import { getAPIRequest } from '@/core/restClient'
import type { MarketplaceOrder, Pagination } from '@/state/records'
import { slices } from '@/state/slices/slices'
import { counted } from '@/utils/counted'
import { formatDate } from '@/utils/formatDate'
import { joined } from '@/utils/joined'
import { NoOrders } from './lists/NoOrders'
import { SaleCard } from './lists/SaleCard'
import { SalesFilterSheet } from './lists/SalesFilterSheet'
import { SalesSortSheet } from './lists/SalesSortSheet'
import { sortFields, useSalesList, type SalesFilter } from './lists/useSalesList'
import { writtenPrice } from './writtenPrice'

const fields = sortFields({ name: 'Buyer username', value: 'buyer' })

/** The orders that a seller has received. It has no header: it is a tab of the selling hub. */
export function Orders() {
  const itemId = useRouteParams(ROUTES.ORDERS)?.itemId
  const userName = useSignedInName()
  const colors = useThemeColors()

  useEffect(() => {
    if (itemId) openScreen(ROUTES.ORDER_DETAILS, { orderId: itemId })
  }, [itemId])

  return (
    <View style={{ flex: 1, backgroundColor: colors.backgroundDefault }}>
      {userName && <OrderList key={userName} />}
    </View>
  )
}

/** How many orders there are without any filter; null when the reply doesn't tell. */
async function countOrders() {
  const path = address(requestURL.ORDERS, { page: 1, per_page: 1 })
  const { data } = await getAPIRequest<{ pagination?: Pagination } | null>(path)
  return data?.pagination?.items ?? null
}

const logFilter = (filter: SalesFilter) => void logEvent(AnalyticsGeneralEventKey.ORDERS_STATUS, filter)

function OrderList() {
  const filterSheet = useRef<SheetHandle>(null)
  const sortSheet = useRef<SheetHandle>(null)
  const count = useLoaded('orders', countOrders)
  const { list, filter, sort, apply } = useSalesList<MarketplaceOrder, 'orders'>({
    kind: 'orders',
    path: requestURL.ORDERS,
    member: 'orders',
    opened: slices.userOrderDetail.success,
    report: { fingerprint: 'Orders|fetchOrders', additionalInfo: 'Error in fetching orders' },
  })
  const hasRows = list.items.length > 0
  const mayHaveNone = !hasRows && !list.hasFailed && filter.status === 'All' && !filter.archived
  // Without the count, nobody knows whether there are archived orders.
  const failed = list.failed ?? (mayHaveNone && count.hasFailed ? 'first' : undefined)
  const retryCount = () => count.hasFailed && void count.retry()

  const header = (
    <View style={{ gap: 12, paddingVertical: 12 }}>
      <PillBar
        filter={{
          count: Number(filter.status !== 'All') + Number(filter.archived),
          onPress: () => filterSheet.current?.open(),
        }}
        sort={{
          name: optionName(fields, sort.by),
          order: sort.order,
          onPress: () => sortSheet.current?.open(),
        }}
      />
      {hasRows && <CommonCountHeader header={counted(list.total ?? list.items.length, 'item')} />}
    </View>
  )

  return (
    <>
      {list.isLoading || (mayHaveNone && count.isLoading) ? (
        <Loader />
      ) : mayHaveNone && count.data === 0 ? (
        <NoOrders />
      ) : (
        <PagedList
          canRefresh
          list={{
            ...list,
            failed,
            retry: () => {
              retryCount()
              list.retry()
            },
            refresh: () => {
              retryCount()
              return list.refresh().then(() => logFilter(filter))
            },
          }}
          keyOf={({ id }) => id}
          renderItem={(order) => (
            <OrderCard order={order} date={sort.by === 'created' ? order.created : order.last_activity} />
          )}
          header={header}
          onEndReachedThreshold={1}
          contentContainerStyle={{ paddingHorizontal: 16 }}
          empty={<NoMatch />}
        />
      )}
      <SalesFilterSheet
        folds
        ref={filterSheet}
        applied={filter}
        onApply={(chosen) => apply(chosen, () => logFilter(chosen))}
      />
      <SalesSortSheet
        ref={sortSheet}
        fields={fields}
        event={AnalyticsGeneralEventKey.ORDERS_SORT}
        applied={sort}
        onApply={apply}
      />
    </>
  )
}

function OrderCard({ order, date }: { order: MarketplaceOrder; date: string | undefined }) {
  const { id, total } = order
  const status = getOrderStatus(order.status)
  return (
    <SaleCard
      testID="order-card"
      statusId={status.id}
      status={status.title}
      date={formatDate(date, 'MMM. D')}
      person={order.buyer?.username}
      total={writtenPrice(total)}
      items={(order.items ?? []).map(({ release }) => ({
        thumbnail: release?.thumbnail,
        title: joined(' ', release?.title, release?.format && `(${release.format})`),
        subtitle: release?.artist,
        onPress: () => openRelease(release),
      }))}
      onPress={() => {
        void logEvent(AnalyticsGeneralEventKey.ORDERS_CLICK_ITEM, { item_id: id })
        openScreen(ROUTES.ORDER_DETAILS, { orderId: id })
      }}
    />
  )
}
