import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list'
import type { Ref } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { ListScroller } from './ListScroller'
import { OrderedRow } from './OrderedRow'
import { refreshControlOf } from './refreshControlOf'

type TabFlatListProps<Item> = FlashListProps<Item> & {
  ref?: Ref<FlashListRef<Item>>
  wrapperContentContainerStyle?: StyleProp<ViewStyle>
}

/** For long lists: it renders only the rows near the visible part, and recycles them. */
export function TabFlatList<Item>({
  wrapperContentContainerStyle = { paddingBottom: 5 },
  ...props
}: TabFlatListProps<Item>) {
  return (
    <FlashList
      testID="tab-flat-list"
      contentContainerStyle={wrapperContentContainerStyle}
      refreshControl={refreshControlOf(props)}
      CellRendererComponent={OrderedRow}
      renderScrollComponent={ListScroller}
      {...props}
    />
  )
}
