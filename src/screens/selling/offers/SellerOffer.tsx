import { useEffect, useRef } from 'react'
import { View } from 'react-native'
import { PillBar } from '@/components/filters/PillBar'
import { optionName, userContributionSortOrder } from '@/components/filters/sortOptions'
import { SortSheet } from '@/components/filters/SortSheet'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { CommonCountHeader } from '@/components/lists/CommonCountHeader'
import { PagedList } from '@/components/lists/PagedList'
import { SectionBand } from '@/components/lists/SectionBand'
import { sectionRows } from '@/components/lists/sectionRows'
import { restPage } from '@/components/loading/listPages'
import { useFailureBanner } from '@/components/loading/useFailureBanner'
import { useListCriteria } from '@/components/loading/useListCriteria'
import { usePagedList } from '@/components/loading/usePagedList'
import { NoMatch, NothingYet } from '@/components/marketplace/sellerEmptyStates'
import { useShowInventory } from '@/components/marketplace/useShowInventory'
import { openScreen, useRouteParams } from '@/components/routing/navigate'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { ArrowLeftNewIcon, OffersIcon } from '@/icons'
import { getSellerOffers, type OfferQuery } from '@/state/api/offerRequests'
import type { Offer } from '@/state/records'
import { counted } from '@/utils/counted'
import { useGreyButton } from '../facts'
import { StatusFilterSheet } from '../StatusFilterSheet'
import { SellerOfferCard } from './SellerOfferCard'
import { groupAndSortOffers, NO_HEADING, sellerOfferFilter, sellerOffersSortMenu } from './sellerOfferTables'

type Sort = { by: string; order: 'asc' | 'desc' }

const statuses = sellerOfferFilter.map(({ value }) => value)
const sortFields = sellerOffersSortMenu.map(({ label, ...row }) => ({
  ...row,
  name: label,
  isSelected: false,
}))

const keyOf = ({ id }: Offer) => id

async function fetchOffersList(query: OfferQuery) {
  const result = await getSellerOffers(query)
  if (!result.success || !result.items) throw new Error('The offers could not be loaded.')
  return restPage(result.items, result.pagination)
}

const markedRow = <Row extends { value: string }>(rows: readonly Row[], value: string) => ({
  ...rows.find((row) => row.value === value),
  isSelected: true,
})

/** The offers that buyers have made on the seller's listings. */
export function SellerOffer() {
  const itemId = useRouteParams(ROUTES.SELLER_OFFERS)?.itemId
  const seller = useSignedInName()
  const colors = useThemeColors()
  const filterSheet = useRef<SheetHandle>(null)
  const sortSheet = useRef<SheetHandle>(null)

  const { criteria, query, ask } = useListCriteria<Sort & { status: string }>({
    status: 'All',
    by: 'title',
    order: 'desc',
  })
  const { status, by, order } = criteria

  const list = usePagedList(seller ? `${seller} ${query}` : null, (next?: string, rows?: number) =>
    fetchOffersList({ page: 1, rows, sort: by, sort_order: order, status, next }),
  )
  useWhenChanged(['offers', 'visit'], list.renew)
  useFailureBanner(list.failed)

  useEffect(() => {
    if (itemId) openScreen(ROUTES.SELLER_OFFER_DETAILS, { itemId })
  }, [itemId])

  const applyFilter = (value: string) => {
    ask({ status: value })
    void logEvent(AnalyticsGeneralEventKey.OFFERS_SELLER_FILTER, { value })
  }
  const applySort = (sort: Sort) => {
    ask(sort)
    void logEvent(AnalyticsGeneralEventKey.OFFERS_SELLER_SORT, {
      sort_by: markedRow(sellerOffersSortMenu, sort.by),
      sort_order: markedRow(userContributionSortOrder, sort.order),
    })
  }

  const sections = (offers: readonly Offer[]) =>
    groupAndSortOffers(offers, by, order).flatMap(({ key, data }) =>
      sectionRows(data, () => (key === NO_HEADING ? '' : key)),
    )

  const isFiltered = status !== 'All'
  const sortName = optionName(sortFields, by)
  const header = (
    <View style={{ gap: 12, paddingVertical: 12 }}>
      <PillBar
        filter={{ count: isFiltered ? 1 : 0, onPress: () => filterSheet.current?.open() }}
        sort={{ name: sortName, order, onPress: () => sortSheet.current?.open() }}
      />
      {list.failed !== 'first' && <CommonCountHeader header={counted(list.total ?? 0, 'item')} />}
    </View>
  )

  return (
    <View style={{ flex: 1, backgroundColor: colors.backgroundDefault }}>
      <PagedList
        list={list}
        keyOf={keyOf}
        sections={sections}
        renderHeading={(title) => (
          <SectionBand
            title={title}
            radius={16}
            style={{ marginBottom: 8, paddingHorizontal: 16, paddingVertical: 8 }}
          />
        )}
        renderItem={(offer) => (
          <SellerOfferCard
            offer={offer}
            onPress={() => openScreen(ROUTES.SELLER_OFFER_DETAILS, { itemId: offer.id })}
          />
        )}
        gap={12}
        canRefresh
        header={header}
        empty={isFiltered ? <NoMatch /> : <NoOffersYet />}
        contentContainerStyle={{ paddingHorizontal: 16 }}
      />
      <StatusFilterSheet
        ref={filterSheet}
        title={translate('Filters')}
        statuses={statuses}
        applied={status}
        onApply={applyFilter}
      />
      <SortSheet
        ref={sortSheet}
        sortBy={sortFields}
        sortOrder={userContributionSortOrder}
        applied={{ by, order }}
        onApply={applySort}
      />
    </View>
  )
}

function NoOffersYet() {
  const color = useThemeColors().textPrimary
  const grey = useGreyButton()
  const showInventory = useShowInventory()
  return (
    <NothingYet
      icon={<OffersIcon width={26} height={23} color={color} />}
      title={translate('NoOffersReceivedYet')}
      description={translate('NoOffersDescription')}
      button={{
        label: translate('ViewInventory'),
        accessibilityLabel: 'View inventory',
        icon: <ArrowLeftNewIcon width={14} height={14} color={color} />,
        ...grey,
        onPress: showInventory,
      }}
    />
  )
}
