import { useEffect, useRef, useState } from 'react'
import { View } from 'react-native'
import type { Selection } from '@/components/filters/facetSelection'
import { FilterSheet } from '@/components/filters/keyed/FilterSheet'
import { PillBar } from '@/components/filters/PillBar'
import {
  masterVersionsSortByValue,
  optionName,
  userContributionSortOrder,
} from '@/components/filters/sortOptions'
import { SortSheet } from '@/components/filters/SortSheet'
import { SearchInput } from '@/components/forms/SearchInput'
import { CommonHeader } from '@/components/headers/CommonHeader'
import { CommonCountHeader } from '@/components/lists/CommonCountHeader'
import { PagedList } from '@/components/lists/PagedList'
import { Page } from '@/components/loading/Page'
import { Text } from '@/components/primitives/Text'
import { useReleaseMenu } from '@/components/release/useReleaseMenu'
import { actOrOfferSignIn } from '@/components/routing/actOrOfferSignIn'
import { useRouteParams } from '@/components/routing/navigate'
import { openCopiesForSale, openRelease } from '@/components/routing/openPage'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { storedIdentity } from '@/core/storedIdentity'
import { translate } from '@/i18n/translate'
import { searchMasterReleaseData } from '@/state/actions/databasePages'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import type { Master } from '@/state/records'
import { parseVellomiId } from '@/utils/parseVellomiId'
import { formatCount } from '@/utils/formatCount'
import { MasterSummary } from './MasterSummary'
import { ReleaseItem } from './ReleaseItem'
import { useVersions } from './useVersions'
import { marksOf, type VersionRecord } from './versionRecords'

const keyOf = ({ vellomiId }: VersionRecord) => vellomiId

/** Every version of a master, to search, filter, sort, collect and want. */
export function MasterReleaseVersions() {
  const urlId = useRouteParams(ROUTES.MASTER_RELEASE_VERSIONS)?.master_url?.split('/').pop() ?? ''
  const masterId = parseVellomiId(urlId)
  const { master, loadMaster } = useMaster(masterId)
  const versions = useVersions(urlId)
  const { list, sort, filters, reload } = versions
  const [query, setQuery] = useState('')
  const sortSheet = useRef<SheetHandle>(null)
  const filterSheet = useRef<SheetHandle>(null)
  const { menu, openMenu } = useReleaseMenu({
    entries: ['collection', 'wantlist', 'forSale'],
    onChange: versions.changeMarks,
  })

  const clearAll = () => {
    filterSheet.current?.close()
    setQuery('')
    versions.clearAll()
  }

  const applyFilters = (ticked: Selection) => {
    void logEvent(AnalyticsGeneralEventKey.MASTER_VERSIONS_FILTER, { item_id: masterId })
    if (ticked.size === 0) clearAll()
    else reload({ query, filters: ticked })
  }

  const applySort = (chosen: typeof sort) => {
    const event = { sort_order: chosen.order, sort_by: optionName(masterVersionsSortByValue, chosen.by) }
    void logEvent(AnalyticsGeneralEventKey.MASTER_VERSIONS_SORT, event)
    reload({ query, sort: chosen })
  }

  const count = list.items.length
  const controls = (
    <View style={{ gap: 12, padding: 12 }}>
      <SearchInput
        value={query}
        placeholder={translate('SearchVersions')}
        accessibilityLabel={translate('SearchVersions')}
        clearLabel={translate('Clear')}
        onChangeText={setQuery}
        onSubmitEditing={() => reload({ query })}
        clearSearchString={() => {
          setQuery('')
          reload({ query: '' })
        }}
      />
      <PillBar
        filter={{ count: filters.size, onPress: () => filterSheet.current?.open(), onClear: clearAll }}
        sort={{
          name: optionName(masterVersionsSortByValue, sort.by),
          order: sort.order,
          onPress: () => sortSheet.current?.open(),
        }}
      />
      {!list.isLoading && (count > 0 || !list.hasFailed) && (
        <CommonCountHeader
          header={`${formatCount(count, 'en-US')} ${translate(count === 1 ? 'version' : 'versions')}`}
        />
      )}
    </View>
  )

  const retry = () => {
    if (!master) loadMaster()
    list.retry()
  }

  return (
    <Page
      header={<TitleBar title={master?.title} />}
      loaded={{ data: versions.hasLoaded || undefined, isLoading: list.isLoading, hasFailed: false, retry }}
    >
      {() => (
        <>
          <PagedList
            list={list}
            keyOf={keyOf}
            header={
              <>
                {master && <MasterSummary master={master} />}
                {controls}
              </>
            }
            empty={
              <Text variant="F400S16" color="textSecondary" textAlign="center" padding="l">
                {translate(filters.size > 0 ? 'NoVersionsFoundWithFilter' : 'NoVersionsFound')}
              </Text>
            }
            renderItem={(item, { index }) => (
              <ReleaseItem
                item={item}
                index={index}
                onPress={() => openVersion(item)}
                openMenuSheet={() =>
                  openMenu({ id: item.vellomiId, title: item.title, marks: marksOf(item) })
                }
                marketplaceClick={() => openListings(item)}
              />
            )}
          />
          <SortSheet
            ref={sortSheet}
            sortBy={masterVersionsSortByValue}
            sortOrder={userContributionSortOrder}
            applied={sort}
            onApply={applySort}
          />
          <FilterSheet
            ref={filterSheet}
            filterOptions={versions.facets}
            appliedSelectedItems={filters}
            onApply={applyFilters}
            onChipRemove={(left) => reload({ query, filters: left })}
            onClear={clearAll}
            clearsWithoutTicks
          />
          {menu}
        </>
      )}
    </Page>
  )
}

function openVersion({ vellomiId }: VersionRecord) {
  void logEvent(AnalyticsGeneralEventKey.MASTER_VERSIONS_CLICK_RELEASE, { item_id: vellomiId })
  openRelease(vellomiId)
}

const openListings = ({ vellomiId }: VersionRecord) =>
  actOrOfferSignIn(() => {
    void logEvent(AnalyticsGeneralEventKey.MASTER_VERSIONS_CLICK_FOR_SALE, { item_id: vellomiId })
    openCopiesForSale(vellomiId)
  })

const masterRequest = (id: number) => searchMasterReleaseData(`/masters/${id}`, !!storedIdentity()?.username)

/** The store holds one master, which may be that of another screen, so this one's is kept here. */
function useMaster(id: number | undefined) {
  const dispatch = useAppDispatch()
  const stored = useAppSelector((state) => state.searchMasterRelease.searchMasterReleaseSuccessData)
  const [master, setMaster] = useState<Partial<Master>>()
  if (id && stored.id === id && stored !== master) setMaster(stored)

  useEffect(() => {
    if (id) void dispatch(masterRequest(id))
  }, [dispatch, id])
  return { master, loadMaster: () => id && void dispatch(masterRequest(id)) }
}

const TitleBar = ({ title = '' }: { title?: string }) => (
  <CommonHeader>
    <Text
      role="heading"
      aria-label={`${title}— all versions`}
      variant="F500S16"
      numberOfLines={2}
      style={{ flex: 1, marginHorizontal: 5 }}
    >
      {title}
      <Text color="textSecondary">{`${title && ' — '}${translate('allVersions')}`}</Text>
    </Text>
  </CommonHeader>
)
