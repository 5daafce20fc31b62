import { useRef, useState } from 'react'
import { ScrollView, View } from 'react-native'
import { PillButton } from '@/components/buttons/PillButton'
import { ListControls } from '@/components/filters/ListControls'
import { PillBar } from '@/components/filters/PillBar'
import { listViewSettings } from '@/components/filters/ResultsView'
import { artistDiscographySortByValue, userCollectionSortOrder } from '@/components/filters/sortOptions'
import { SortSheet } from '@/components/filters/SortSheet'
import { SearchInput } from '@/components/forms/SearchInput'
import { useCartIcon } from '@/components/headers/CartButton'
import { CommonHeader } from '@/components/headers/CommonHeader'
import { CommonImage } from '@/components/images/CommonImage'
import { PagedList } from '@/components/lists/PagedList'
import { SectionBand } from '@/components/lists/SectionBand'
import { Page } from '@/components/loading/Page'
import { openScreen, useRouteParams } from '@/components/routing/navigate'
import { openRelease } from '@/components/routing/openPage'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { clearMasterReleaseVersions } from '@/state/actions/databasePages'
import { useAppDispatch } from '@/state/hooks'
import { joined } from '@/utils/joined'
import { CoverCard, type CoverCardHandle } from '../shared/CoverCard'
import { ItemCount } from '../shared/ItemCount'
import { artistOf, coverOf, openReleaseGroup, versionsText } from '../shared/releaseGroups'
import { useDebouncedOpen } from '../shared/useDebouncedOpen'
import { DiscographyFilterSheet } from './DiscographyFilterSheet'
import { DiscographyItem } from './DiscographyItem'
import { arrangeDataHandler, superFilters, type DiscographyRow, type Sort } from './discographyQuery'
import { useDiscography, type Discography } from './useDiscography'

/** All release groups of an artist, in sections by their type or by the artist's credit. */
export function ArtistDiscography() {
  const { id, name, images } = useRouteParams(ROUTES.ARTIST_RELEASE).searchArtistSuccess
  const discography = useDiscography(id)
  const [view, setView] = useState(listViewSettings)
  const filterSheet = useRef<SheetHandle>(null)
  const sortSheet = useRef<SheetHandle>(null)

  const { sort } = discography.query
  const field = artistDiscographySortByValue.find(({ value }) => value === sort.by)
  const order = userCollectionSortOrder.find(({ value }) => value === sort.order)
  const fieldName = field?.name ?? ''
  const spokenSort = [
    translate('SortingByYearIn').replace('Year', fieldName),
    translate(sort.order === 'ASC' ? 'Ascending' : 'Descending'),
    translate('Order'),
  ].join(' ')
  const applySort = (chosen: Sort) => {
    void logEvent(AnalyticsGeneralEventKey.COLLECTION_SORT, {
      sort_order: { ...order, isSelected: true },
      sort_by: { ...field, isSelected: true },
    })
    void discography.changesSortOrderHandler(chosen)
  }

  const header = (
    <CommonHeader {...useCartIcon()} titleText={name}>
      <CommonImage
        source={images?.[0]?.uri}
        defaultSource={Images.DefaultArtist}
        resizeMode="cover"
        style={{ width: 30, height: 30, borderRadius: 15, marginEnd: 4 }}
      />
    </CommonHeader>
  )
  return (
    <Page header={header}>
      <View style={{ gap: 10, paddingTop: 12, paddingBottom: 4 }}>
        <ListControls style={{ rowGap: 10 }}>
          <SearchInput
            value={discography.searchText}
            placeholder="Search Discography"
            accessibilityLabel="Search Discography"
            clearLabel={translate('Clear')}
            onChangeText={discography.setSearchText}
            onSubmitEditing={() => discography.searchVersionsHandler(discography.searchText)}
            clearSearchString={() => discography.searchVersionsHandler('')}
            style={{ marginHorizontal: 16 }}
          />
          <SuperFilters discography={discography} />
        </ListControls>
        <PillBar
          filter={{ onPress: () => filterSheet.current?.open() }}
          sort={{
            name: fieldName,
            order: sort.order,
            label: spokenSort,
            onPress: () => sortSheet.current?.open(),
          }}
          style={{ marginHorizontal: 16 }}
        />
      </View>
      <Sections key={view.collectionView} discography={discography} columns={view.collectionNumColumns} />
      <DiscographyFilterSheet
        ref={filterSheet}
        discography={discography}
        chosen={view.collectionView}
        onChoose={setView}
      />
      <SortSheet
        ref={sortSheet}
        sortBy={artistDiscographySortByValue}
        sortOrder={userCollectionSortOrder}
        applied={sort}
        onApply={applySort}
      />
    </Page>
  )
}

const SuperFilters = ({ discography: { query, updateSuperFilterHandler } }: { discography: Discography }) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    keyboardShouldPersistTaps="handled"
    contentContainerStyle={{ paddingHorizontal: 12 }}
  >
    {superFilters.map((title) => (
      <PillButton
        key={title}
        text={title}
        close={title === query.superFilter}
        accessibilityState={{ selected: title === query.superFilter }}
        onPress={() => updateSuperFilterHandler(title)}
        style={{ minHeight: 36 }}
      />
    ))}
  </ScrollView>
)

const keyOf = ({ section, keyRelease }: DiscographyRow) => `${section} ${keyRelease.vellomiId}`

function Sections({
  discography: { list, query, count },
  columns,
}: {
  discography: Discography
  columns: number
}) {
  const dispatch = useAppDispatch()
  const card = useRef<CoverCardHandle>(null)
  const isLarge = columns === 2

  const open = useDebouncedOpen(({ keyRelease }: DiscographyRow, index: number) => {
    void logEvent(AnalyticsGeneralEventKey.ARTIST_RELEASES_CLICK_ITEM, {
      item_id: keyRelease.vellomiId,
      index,
    })
    openReleaseGroup(keyRelease)
  })
  const openVersions = ({ keyRelease }: DiscographyRow) => {
    dispatch(clearMasterReleaseVersions())
    openScreen(ROUTES.MASTER_RELEASE_VERSIONS, {
      master_url: `/masters/${keyRelease.masterRelease?.vellomiId}`,
    })
  }
  const showCard = (row: DiscographyRow) => {
    const { keyRelease, orderByValue, section, releaseCount } = row
    card.current?.show({
      title: keyRelease.title ?? '',
      lines: [artistOf(keyRelease), joined(' • ', orderByValue, section)],
      cover: coverOf(keyRelease),
      placeholder: Images.DefaultRelease,
      open: () => openRelease(keyRelease.vellomiId),
      coverOpens: true,
      link: keyRelease.masterRelease?.vellomiId
        ? { label: versionsText(releaseCount), open: () => openVersions(row) }
        : undefined,
    })
  }

  return (
    <>
      <PagedList
        list={list}
        keyOf={keyOf}
        columns={columns}
        gap={isLarge ? 2 : 8}
        sections={(rows) =>
          arrangeDataHandler(rows, query.sort).filter(({ kind }) => kind === 'item' || !isLarge)
        }
        header={<ItemCount count={count} />}
        onEndReachedThreshold={0.1}
        contentContainerStyle={{ paddingHorizontal: 16 }}
        renderHeading={(title) => (
          <SectionBand
            title={title}
            variant="F500S14"
            style={{ marginBottom: 8, padding: 10, borderRadius: 4 }}
          />
        )}
        renderItem={(row, { index }) => (
          <DiscographyItem
            row={row}
            columns={columns}
            onPress={() => open(row, index)}
            onLongPress={() => showCard(row)}
            onVersions={() => openVersions(row)}
          />
        )}
      />
      <CoverCard ref={card} />
    </>
  )
}
