import type { ReactNode } from 'react'
import { View } from 'react-native'
import { TextLink } from '@/components/buttons/TextLink'
import { ErrorNotice } from '@/components/loading/ErrorNotice'
import { openListing } from '@/components/marketplace/ListingCard'
import { FreeShippingBand, SellerLine } from '@/components/marketplace/SellerLine'
import { Text } from '@/components/primitives/Text'
import { useTopBorder } from '@/components/release/SectionBox'
import { UserListRow } from '@/components/release/UserListRow'
import { openScreen } from '@/components/routing/navigate'
import { openCopiesForSale, openMaster, openRelease } from '@/components/routing/openPage'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { clearLabelRelease } from '@/state/actions/databasePages'
import { useAppDispatch } from '@/state/hooks'
import type { LabelRecord, SearchResult } from '@/state/records'
import { seeAll } from '@/utils/counted'
import { nodesOf } from '@/utils/nodesOf'
import { AppearsOn } from '../shared/AppearsOn'
import { ForSaleRow } from '../shared/ForSaleRow'
import type { LatestForSale } from '../shared/latestForSale'
import { ReleaseRow } from '../shared/ReleaseRow'
import { useDebouncedOpen } from '../shared/useDebouncedOpen'
import type { LabelPage } from './useLabelPage'

type OfLabel = { label: LabelRecord }

function Section({ title, spoken, children }: { title: string; spoken?: string; children: ReactNode }) {
  return (
    <View style={[useTopBorder(), { gap: 12, paddingTop: 20 }]}>
      <Text role="heading" aria-label={spoken} variant="F500S16">
        {title}
      </Text>
      {children}
    </View>
  )
}

export function LabelDiscography({ label, albums, retry }: OfLabel & Pick<LabelPage, 'albums' | 'retry'>) {
  const dispatch = useAppDispatch()
  const open = useDebouncedOpen((album: SearchResult) => {
    void logEvent(AnalyticsGeneralEventKey.LABEL_CLICK_RELEASE, { item_id: album.id })
    if (album.type === 'release') openRelease(album)
    else openMaster({ id: album.id, resource_url: album.master_url })
  })
  const openAll = useDebouncedOpen(() => {
    void logEvent(AnalyticsGeneralEventKey.LABEL_CLICK_ALL_RELEASES, { item_id: label.id })
    dispatch(clearLabelRelease())
    openScreen(ROUTES.LABEL_RELEASE, { searchLabelSuccess: label })
  })
  return (
    <Section title={translate('Discography')}>
      {!albums && <ErrorNotice onRetry={retry} />}
      {albums?.map((album) => (
        <ReleaseRow
          key={`${album.type} ${album.id}`}
          cover={{ source: album.thumb, placeholder: Images.DefaultRelease, size: 96 }}
          title={album.title}
          titleLines={2}
          lines={[album.year, [album.format ?? []].flat().join(', ')]}
          onPress={() => open(album)}
        />
      ))}
      <TextLink label={`${translate('Viewall')} ${translate('releases')}`} onPress={openAll} />
    </Section>
  )
}

export function LabelForSale({ label, items, totalItems }: OfLabel & LatestForSale) {
  const open = useDebouncedOpen(openListing)
  const openAll = useDebouncedOpen(() => openCopiesForSale(label, 'label'))
  return (
    <Section title={translate('LatestForSaleInMarketplace')}>
      <View>
        {items.map((item) => (
          <ForSaleRow key={item.id} item={item} showsEmptyGrades onPress={() => open(item)}>
            <FreeShippingBand seller={item.seller} />
            <SellerLine seller={item.seller} />
          </ForSaleRow>
        ))}
        <TextLink label={seeAll(totalItems, 'for sale')} onPress={openAll} />
      </View>
    </Section>
  )
}

export function LabelLists({ label, lists }: OfLabel & { lists: NonNullable<LabelPage['lists']> }) {
  const topBorder = useTopBorder()
  const openAll = useDebouncedOpen(() =>
    openScreen(ROUTES.RELEASE_LISTS, { albumID: label.id, albumName: label.name, type: 'label' }),
  )
  return (
    <Section title={translate('Lists')} spoken="Lists Heading">
      <AppearsOn count={lists.totalCount} captionColor="textSecondary" />
      <View>
        {nodesOf(lists)
          .slice(0, 3)
          .map((node) => (
            <UserListRow key={node.vellomiId} list={node} olderDateFormat="MMM DD,YYYY, hh:mm" />
          ))}
        <TextLink label={seeAll(lists.totalCount, 'lists')} onPress={openAll} style={topBorder} />
      </View>
    </Section>
  )
}
