import type { ReactElement, RefObject } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { SectionHeader } from '@/components/collection/SectionHeader'
import { useCardLayout } from '@/components/collection/useCardLayout'
import type { CollectionItem } from '@/mirror/schema'
import type { CollectionRow } from './addCollectionHeader'
import { FullCollectionRelease, textsHeight } from './FullCollectionRelease'
import { LongList, type LongListHandle } from '@/components/lists/LongList'

export type CollectionListRef = RefObject<LongListHandle | null>

/** What the cards do. Each row is re-rendered when one of these is replaced. */
export type CollectionItemActions = {
  debouncedHandleCollectionItemPress: (itemId: number, release: CollectionItem['release']) => void
  /** From the menu button of the list view. */
  handleOpenMenu: (item: CollectionItem) => void
  /** From a cover. */
  onPressLongPressCollectionRelease: (item: CollectionItem) => void
}

type CollectionListComponentProps = CollectionItemActions & {
  listRef: CollectionListRef
  name: string
  data: readonly CollectionRow[]
  headers: readonly number[]
  numColumns: number
  selectedSortByValue: string
  refreshing: boolean
  onRefresh: () => void
  contentContainerStyle?: StyleProp<ViewStyle>
  ListHeaderComponent: ReactElement
  ListEmptyComponent: ReactElement
}

/** The rows of the collection, of which only those near the screen are drawn. */
export function CollectionListComponent({
  listRef,
  numColumns,
  selectedSortByValue,
  debouncedHandleCollectionItemPress,
  handleOpenMenu,
  onPressLongPressCollectionRelease,
  ...list
}: CollectionListComponentProps) {
  const layout = useCardLayout(textsHeight(selectedSortByValue))
  return (
    <LongList
      {...list}
      // Rows with another layout have another height.
      key={`${numColumns} ${layout.minHeight}`}
      ref={listRef}
      testID="collection-list"
      numColumns={numColumns}
      renderItem={(row, index) => {
        if (typeof row === 'string') return <SectionHeader text={row} />
        if (!row.release) return null
        return (
          <FullCollectionRelease
            index={index}
            item={row.release}
            numColumns={numColumns}
            {...layout}
            value={selectedSortByValue}
            onReleaseNav={() => debouncedHandleCollectionItemPress(row.vellomiId, row.release)}
            onOpenMenu={() => handleOpenMenu(row)}
            onPressLongPress={() => onPressLongPressCollectionRelease(row)}
          />
        )
      }}
    />
  )
}
