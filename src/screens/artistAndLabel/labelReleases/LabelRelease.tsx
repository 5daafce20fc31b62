import { useRef, useState } from 'react'
import { View } from 'react-native'
import { ListControls } from '@/components/filters/ListControls'
import { PillBar } from '@/components/filters/PillBar'
import { listViewSettings, ViewButtons } from '@/components/filters/ResultsView'
import {
  labelReleaseSortByValue,
  optionName,
  userCollectionSortOrder,
} from '@/components/filters/sortOptions'
import { SortSheet } from '@/components/filters/SortSheet'
import { SearchInput } from '@/components/forms/SearchInput'
import { PagedList } from '@/components/lists/PagedList'
import { Page } from '@/components/loading/Page'
import { Text } from '@/components/primitives/Text'
import { openScreen, useRouteParams } from '@/components/routing/navigate'
import { openRelease } from '@/components/routing/openPage'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { AlbumTypes } from '@/constants/entityTypes'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { clearMasterReleaseVersions } from '@/state/actions/databasePages'
import { useAppDispatch } from '@/state/hooks'
import type { SearchResult } from '@/state/records'
import { Cover } from '../shared/Cover'
import { CoverCard, type CoverCardHandle } from '../shared/CoverCard'
import { ItemCount } from '../shared/ItemCount'
import { useDebouncedOpen } from '../shared/useDebouncedOpen'
import { artistLine, LabelReleaseItem, yearAndFormat } from './LabelReleaseItem'
import { useLabelReleases } from './useLabelReleases'

const keyOf = ({ type, id }: SearchResult) => `${type} ${id}`

/** All releases of a label. */
export function LabelRelease() {
  const { id, name, images } = useRouteParams(ROUTES.LABEL_RELEASE).searchLabelSuccess
  const dispatch = useAppDispatch()
  const { list, words, sort, type, clearSearch, applySort } = useLabelReleases(id)
  const [view, setView] = useState(listViewSettings)
  const sortSheet = useRef<SheetHandle>(null)
  const card = useRef<CoverCardHandle>(null)
  const numColumn = view.collectionNumColumns

  const open = (item: SearchResult) => {
    if (item.type !== AlbumTypes.MASTER) return openRelease(item)
    dispatch(clearMasterReleaseVersions())
    openScreen(ROUTES.MASTER_RELEASE, {
      master_url: item.resource_url,
      masterAlbumData: item,
      release_id: item.id,
    })
  }
  const onPress = useDebouncedOpen((item: SearchResult) => {
    void logEvent(AnalyticsGeneralEventKey.LABEL_RELEASES_CLICK_RELEASE, { item_id: item.id })
    open(item)
  })
  const showCard = (item: SearchResult) =>
    card.current?.show({
      title: item.title,
      lines: [artistLine(item), yearAndFormat(item)],
      cover: item.thumb,
      placeholder: Images.DefaultLabel,
      open: () => open(item),
    })

  return (
    <Page hasCart title={translate('Discography')}>
      <View style={{ gap: 8, paddingHorizontal: 16, paddingTop: 12 }}>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 4 }}>
          <Cover
            source={images?.find((image) => image.type === 'primary')?.uri}
            placeholder={Images.DefaultLabel}
            size={30}
          />
          <Text role="heading" variant="F500S22" numberOfLines={2} flex={1}>
            {name}
          </Text>
        </View>
        <ListControls style={{ rowGap: 8, columnGap: 16 }}>
          <SearchInput
            value={words}
            placeholder="Search Discography"
            accessibilityLabel="Search Discography"
            onChangeText={type}
            clearSearchString={clearSearch}
          />
          <PillBar
            sort={{
              name: optionName(labelReleaseSortByValue, sort.by),
              order: sort.order,
              onPress: () => sortSheet.current?.open(),
            }}
            style={{ marginStart: -8 }}
          >
            <ViewButtons
              chosen={view.collectionView}
              onChoose={(chosen) => {
                void logEvent(AnalyticsGeneralEventKey.COLLECTION_VIEW, {
                  collection_view: chosen.collectionView,
                })
                setView(chosen)
              }}
            />
          </PillBar>
        </ListControls>
      </View>
      <PagedList
        key={numColumn}
        list={list}
        keyOf={keyOf}
        columns={numColumn}
        gap={numColumn === 2 ? 2 : 12}
        header={<ItemCount count={list.total} />}
        contentContainerStyle={{ paddingHorizontal: 16 }}
        renderItem={(item, { index }) => (
          <LabelReleaseItem
            item={item}
            index={index}
            numColumn={numColumn}
            onPress={onPress}
            onLongPress={showCard}
          />
        )}
      />
      <SortSheet
        ref={sortSheet}
        sortBy={labelReleaseSortByValue}
        sortOrder={userCollectionSortOrder}
        applied={sort}
        onApply={applySort}
      />
      <CoverCard ref={card} />
    </Page>
  )
}
