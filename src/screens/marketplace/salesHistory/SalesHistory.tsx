import { View } from 'react-native'
import { useIsCramped } from '@/components/hooks/useIsCramped'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { TabFlatList } from '@/components/lists/TabFlatList'
import { ErrorNotice } from '@/components/loading/ErrorNotice'
import { Loader } from '@/components/loading/Loader'
import { Page } from '@/components/loading/Page'
import { useLoaded } from '@/components/loading/useLoaded'
import { Grades } from '@/components/marketplace/Grades'
import { useSellCopy } from '@/components/marketplace/useSellCopy'
import { useToast } from '@/components/notices/useToast'
import { Text } from '@/components/primitives/Text'
import { usePriceCurrency } from '@/components/release/useCopiesForSale'
import { AuthInteractionGuard } from '@/components/routing/AuthInteractionGuard'
import { useRouteParams } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { address } from '@/core/address'
import { currentSession } from '@/core/sessionEnd'
import { translate } from '@/i18n/translate'
import { getOrderHistoryData } from '@/state/api/releaseRequests'
import type { PriceHistory, Sale } from '@/state/records'
import { showFailure } from '@/state/request'
import { formatDate } from '@/utils/formatDate'
import { ReleaseBlock } from './ReleaseBlock'
import { SalesRange } from './SalesRange'

async function getHistoryData(id: number) {
  const session = currentSession()
  const path = address('/marketplace/history/{id}', { id, limit: 50 })
  const history = await getOrderHistoryData<PriceHistory & { sales?: Sale[] }>(path, (error) => {
    if (session === currentSession()) showFailure(error)
  })
  if (!history) throw new Error('The sales could not be loaded.')
  return history
}

const tellsRange = (history?: PriceHistory) => !!(history?.last_sale_date || history?.median)

/** What a release has sold for, and its last sales. */
export function SalesHistory() {
  const { data: release, release_id, priceData } = useRouteParams(ROUTES.SALES_HISTORY)
  const sales = useLoaded(`${release.id} ${usePriceCurrency()}`, () => getHistoryData(release.id))
  const { toast, showToast } = useToast(5000)
  const { openSellForm } = useSellCopy(showToast)
  const isCramped = useIsCramped()
  // The list of sales may come without a price range, and that of the page that opened this one may not have loaded yet.
  const range =
    [sales.data, priceData].find(tellsRange) ?? (sales.data?.sales?.length ? undefined : sales.data)
  const releaseId = Number(release_id)

  const releaseBlock = (
    <ReleaseBlock release={release} releaseId={releaseId} onSell={() => openSellForm(releaseId)} />
  )
  const header = (
    <>
      {isCramped && releaseBlock}
      <View style={{ gap: 16, paddingHorizontal: 16, paddingTop: 16 }}>
        {range && <SalesRange {...range} />}
        <Text variant="F500S18" accessibilityRole="header" paddingTop="s">
          {translate('OrderHistory')}
        </Text>
        {sales.hasFailed && <ErrorNotice message="The sales could not be loaded." onRetry={sales.retry} />}
      </View>
    </>
  )

  return (
    <AuthInteractionGuard>
      <Page hasCart title={`${translate('SalesHistory')} - ${release.title}`}>
        {sales.isLoading ? (
          <Loader />
        ) : (
          <>
            {!isCramped && releaseBlock}
            {/* `tabIndex` lets the keyboard scroll the list, in which no row can take the focus. */}
            <TabFlatList
              tabIndex={0}
              data={sales.data?.sales ?? []}
              ListHeaderComponent={header}
              renderItem={({ item }) => <SaleRow {...item} />}
              showsVerticalScrollIndicator
            />
          </>
        )}
        {toast}
      </Page>
    </AuthInteractionGuard>
  )
}

function SaleRow({ created, price, condition, sleeve_condition, comments }: Sale) {
  const colors = useThemeColors()
  return (
    <View
      style={{
        gap: 8,
        marginHorizontal: 16,
        paddingVertical: 16,
        borderBottomWidth: 1,
        borderColor: colors.borderLight,
      }}
    >
      <View style={{ flexDirection: 'row', gap: 12 }}>
        <View style={{ flex: 1, gap: 8 }}>
          <Text variant="F400S14" color="textPrimary">
            {translate('Ordered')} <Text variant="F700S14">{formatDate(created, 'MMMM DD, YYYY')}</Text>
          </Text>
          <View style={{ flexDirection: 'row' }}>
            <Grades media={condition} sleeve={sleeve_condition} showsEmpty />
          </View>
        </View>
        <View style={{ alignItems: 'flex-end', gap: 4 }}>
          <Text variant="F700S14">{price?.formatted}</Text>
          {!!price?.converted?.formatted && (
            <Text variant="textSecondarySmall">
              {translate('about')} {price.converted.formatted}
            </Text>
          )}
        </View>
      </View>
      {!!comments && (
        <View style={{ gap: 2 }}>
          <Text variant="textSecondarySmall">{translate('SellerNotes')}:</Text>
          <Text variant="F400P14lh20">{comments}</Text>
        </View>
      )}
    </View>
  )
}
