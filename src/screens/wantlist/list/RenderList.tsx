import type { ReactElement, Ref } from 'react'
import { SectionHeader } from '@/components/collection/SectionHeader'
import { useCardLayout } from '@/components/collection/useCardLayout'
import { headerPlaces } from '@/components/lists/alphabetBar'
import { LongList, type LongListHandle } from '@/components/lists/LongList'
import type { Sections } from '@/mirror/views/listSections'
import type { WantlistItem } from '@/mirror/schema'
import { memoizeByObject } from '@/utils/memoizeByObject'
import { WANTED_TEXTS } from './wantlistCardStyle'
import { WantlistReleaseCard } from './WantlistReleaseCard'

/** What the cards do. Each row is re-rendered when one of these is replaced. */
export type RowActions = {
  debouncedhandleWantlistItemClick: (entry: WantlistItem) => void
  debouncedhandleOnMarketplace: (entry: WantlistItem) => void
  handleOpenMenuSheet: (entry: WantlistItem) => void
}

type RenderListProps = RowActions & {
  scrollViewRef: Ref<LongListHandle>
  /** Identifies what the list shows. A new view starts at its top. */
  name: string
  sectionedData: Sections<WantlistItem>
  refreshing: boolean
  onRefresh: () => void
  ListHeaderComponent?: ReactElement
  ListEmptyComponent: ReactElement
}

/** The rows with another height: headers, and the shorter cards of releases without copies for sale. */
const placesOf = memoizeByObject(({ data, flatData }: Sections<WantlistItem>) => {
  const shortRows: number[] = []
  flatData.forEach((row, place) => {
    if (typeof row !== 'string' && !row.release?.copiesForSale) shortRows.push(place)
  })
  return { headers: headerPlaces(data), shortRows }
})

/** The rows of the wantlist, of which only those near the screen are drawn. */
export function RenderList({
  scrollViewRef,
  sectionedData,
  debouncedhandleWantlistItemClick,
  debouncedhandleOnMarketplace,
  handleOpenMenuSheet,
  ...list
}: RenderListProps) {
  const layout = useCardLayout(WANTED_TEXTS)
  const actions = { debouncedhandleWantlistItemClick, debouncedhandleOnMarketplace, handleOpenMenuSheet }
  return (
    <LongList
      {...list}
      {...placesOf(sectionedData)}
      ref={scrollViewRef}
      testID="wantlist-list"
      data={sectionedData.flatData}
      numColumns={1}
      renderItem={(item, index) => <RenderItem item={item} index={index} layout={layout} actions={actions} />}
    />
  )
}

type RenderItemProps = {
  item: string | WantlistItem
  index: number
  layout: ReturnType<typeof useCardLayout>
  actions: RowActions
}

function RenderItem({ item, index, layout, actions }: RenderItemProps) {
  if (typeof item === 'string') return <SectionHeader text={item} />
  if (!item.release) return null
  return (
    <WantlistReleaseCard
      item={item.release}
      index={index}
      {...layout}
      onPress={() => actions.debouncedhandleWantlistItemClick(item)}
      onHandleMarketplaceNav={() => actions.debouncedhandleOnMarketplace(item)}
      onOpenMenuSheet={() => actions.handleOpenMenuSheet(item)}
    />
  )
}
