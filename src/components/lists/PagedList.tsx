import {
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
  type ComponentProps,
  type ReactElement,
  type ReactNode,
} from 'react'
import { Keyboard, View } from 'react-native'
import { ErrorNotice } from '@/components/loading/ErrorNotice'
import { ErrorView } from '@/components/loading/ErrorView'
import type { ListState } from '@/components/loading/listState'
import { Loader } from '@/components/loading/Loader'
import { Text } from '@/components/primitives/Text'
import { listLines, withoutRepeats, type Line } from './listLines'
import { PullToRefresh } from './PullToRefresh'
import { sectionRows, type ItemRow, type SectionRow } from './sectionRows'
import { TabFlatList } from './TabFlatList'

type PagedListProps<Item> = Pick<
  ComponentProps<typeof TabFlatList<Line<Item>>>,
  | 'ref'
  | 'testID'
  | 'style'
  | 'contentContainerStyle'
  | 'onEndReachedThreshold'
  | 'onScroll'
  | 'keyboardDismissMode'
> & {
  /** From `usePagedList`. */
  list: ListState<Item>
  /** Of items with the same key only the first is drawn. */
  keyOf: (item: Item) => string | number
  /** Rows are recycled: state that a row holds passes to another item, unless its component has a `key`. */
  renderItem: (item: Item, row: ItemRow<Item>) => ReactNode
  /** Puts the items under headings: `(items) => sectionRows(items, titleOf)`. */
  sections?: (items: readonly Item[]) => readonly SectionRow<Item>[]
  renderHeading?: (title: string) => ReactElement | null
  /** More than one make a grid of equally wide cells, with `gap` beside and below them. */
  columns?: number
  gap?: number
  /** Scrolls with the rows and stays in every state, so that a search field in it keeps the focus. */
  header?: ReactNode
  /** Shown below the last row while no page is loading. */
  footer?: ReactNode
  /** Shown below the loader of the next page. */
  loadingNextText?: string
  /** Shown only when the service has answered that there is nothing. */
  empty?: ReactNode
  /** Offers pull to refresh. If that changes over time, pass `false` and not undefined, so that the list keeps its place. */
  canRefresh?: boolean
}

/** A list that comes in pages, in all its states: first load, rows, empty, next page, refresh, and their failures. */
export function PagedList<Item>({
  list,
  keyOf,
  renderItem,
  sections,
  renderHeading = plainHeading,
  columns = 1,
  gap = 0,
  header,
  footer,
  loadingNextText,
  empty,
  canRefresh,
  contentContainerStyle,
  onScroll,
  ...props
}: PagedListProps<Item>) {
  const { items, failed, error, retry } = list
  // The spinner shows only for a refresh that the user has started by pulling.
  const [isPulled, setPulled] = useState(false)
  const shown = withoutRepeats(items, keyOf)
  const lines = listLines(sections ? sections(shown) : sectionRows(shown, () => ''), columns, keyOf)
  const hasRows = lines.length > 0

  // The list also reports its end when it re-renders, which must not repeat a failed request forever.
  const hasScrolled = useRef(false)
  const isWaiting = list.isLoading || list.isRefreshing || list.isLoadingNext
  // The end of the same rows is reported only once. If nothing can be loaded at that moment, it is remembered for later.
  const endWhileWaiting = useRef<number>(null)
  const onEndReached = () => {
    if (isWaiting) endWhileWaiting.current = lines.length
    else if (failed !== 'next') list.loadMore()
    else if (hasScrolled.current) retry()
    hasScrolled.current = false
  }
  const goOn = useEffectEvent(() => {
    // A page without any row to show is not the end of the list, but leaves nothing to scroll.
    const isBlank = !hasRows && !failed
    if (isBlank || endWhileWaiting.current === lines.length) list.loadMore()
    endWhileWaiting.current = null
  })
  const isReady = !isWaiting && (!failed || failed === 'refresh')
  // Before the screen is drawn, so that "nothing found" does not flash up.
  useLayoutEffect(() => {
    if (isReady) goOn()
  }, [isReady, hasRows])

  const renderLine = ({ item: line }: { item: Line<Item> }) => {
    if (line.kind === 'heading') return renderHeading(line.title)
    return (
      <View style={{ flexDirection: 'row', gap, paddingBottom: gap }}>
        {Array.from({ length: columns }, (_, column) => {
          const cell = line.cells[column]
          return (
            <View key={column} style={{ flex: 1 }}>
              {cell && renderItem(cell.item, cell)}
            </View>
          )
        })}
      </View>
    )
  }

  return (
    <TabFlatList
      data={lines}
      keyExtractor={keyOfLine}
      getItemType={kindOfLine}
      renderItem={renderLine}
      ListHeaderComponent={
        <>
          {header}
          {hasRows && failed && failed !== 'next' && (
            <Notice message={NOT_REFRESHED} error={error} onRetry={retry} />
          )}
        </>
      }
      ListEmptyComponent={
        <View style={{ flexGrow: 1, minHeight: 160 }}>
          {isWaiting ? (
            <Loader />
          ) : failed ? (
            <ErrorView error={error} onRetry={retry} />
          ) : empty === undefined ? (
            <NothingFound />
          ) : (
            empty
          )}
        </View>
      }
      ListFooterComponent={
        !hasRows ? null : list.isLoadingNext ? (
          <>
            <Loader wrapperStyle={{ height: FOOTER_HEIGHT, backgroundColor: 'transparent' }} />
            {!!loadingNextText && (
              <Text variant="F400S14lh20" textAlign="center">
                {loadingNextText}
              </Text>
            )}
          </>
        ) : failed === 'next' ? (
          <Notice message={NOT_COMPLETE} onRetry={retry} />
        ) : (
          <>{footer}</>
        )
      }
      refreshControl={
        canRefresh === undefined ? undefined : (
          <PullToRefresh
            enabled={canRefresh}
            refreshing={isPulled}
            onRefresh={() => {
              setPulled(true)
              void list.refresh().finally(() => setPulled(false))
            }}
          />
        )
      }
      onEndReached={onEndReached}
      onEndReachedThreshold={0.5}
      onScroll={(event) => {
        hasScrolled.current = true
        onScroll?.(event)
      }}
      // It would keep the old first row at the top, and so hide the new ones of a refresh.
      maintainVisibleContentPosition={keepsNoPosition}
      // An iPhone ignores a pull that begins below the content.
      contentContainerStyle={[{ flexGrow: 1, paddingBottom: 5 }, contentContainerStyle]}
      // Only phones report a drag.
      onScrollBeginDrag={Keyboard.dismiss}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      {...props}
    />
  )
}

const FOOTER_HEIGHT = 82
const NOT_REFRESHED = 'The list could not be refreshed.'
const NOT_COMPLETE = 'The rest of the list could not be loaded.'
const keepsNoPosition = { disabled: true }

const keyOfLine = ({ key }: { key: string }) => key
const kindOfLine = ({ kind }: { kind: string }) => kind

const plainHeading = (title: string) => (
  <Text variant="F500S16" accessibilityRole="header" paddingTop="m" paddingBottom="s">
    {title}
  </Text>
)

const NothingFound = () => (
  <Text variant="F400S16" color="textSecondary" textAlign="center" padding="l">
    Sorry, no items found.
  </Text>
)

const Notice = (props: ComponentProps<typeof ErrorNotice>) => (
  <View style={{ minHeight: FOOTER_HEIGHT, justifyContent: 'center' }}>
    <ErrorNotice {...props} />
  </View>
)
