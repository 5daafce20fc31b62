import {
  useDeferredValue,
  useImperativeHandle,
  useLayoutEffect,
  useReducer,
  useRef,
  useState,
  type ReactElement,
  type Ref,
} from 'react'
import { ScrollView, useWindowDimensions, View, type ScrollViewProps } from 'react-native'
import { linePositions } from './linePositions'
import { ListScroller } from './ListScroller'
import { refreshControlOf } from './refreshControlOf'

export type LongListHandle = {
  scrollToOffset: (target: { offset: number; animated?: boolean }) => void
  /** `viewOffset` scrolls that much further. */
  scrollToIndex: (target: { index: number; animated?: boolean; viewOffset?: number }) => void
}

type Rows<Row> = {
  data: readonly Row[]
  renderItem: (row: Row, index: number) => ReactElement | null
  /** With more than one column there are no headers. */
  numColumns: number
}

type LongListProps<Row> = Rows<Row> &
  Pick<ScrollViewProps, 'contentContainerStyle' | 'testID'> & {
    ref?: Ref<LongListHandle>
    /** A different name means a different list, which begins at its top. */
    name: string
    /** The indexes of the headers among the rows, in ascending order. They have a height of their own. */
    headers: readonly number[]
    /** The same for rows that lack a part which the others have. */
    shortRows?: readonly number[]
    ListHeaderComponent?: ReactElement
    ListEmptyComponent?: ReactElement
    refreshing: boolean
    onRefresh: () => void
  }

const Scroller = ListScroller ?? ScrollView

/**
 * A list of tens of thousands of rows of equal height. It renders the visible rows at once, and a screenful before and
 * after them when there is time. Since the position of a row is known without measuring, a jump across the whole list
 * takes no longer than a small one.
 */
export function LongList<Row>({
  ref,
  name,
  data,
  headers,
  shortRows,
  renderItem,
  numColumns,
  ListHeaderComponent,
  ListEmptyComponent,
  refreshing,
  onRefresh,
  contentContainerStyle,
  testID,
}: LongListProps<Row>) {
  const scrollView = useRef<ScrollView>(null)
  const offset = useRef(0)
  const [height, setHeight] = useState(useWindowDimensions().height)
  const [top, setTop] = useState(0)
  const [firstLine, setFirstLine] = useState(0)
  // Another list reuses the lines that are on the screen, which is quicker than mounting new ones.
  const [{ shownName, firstKey }, setShown] = useState({ shownName: name, firstKey: 0 })
  const [header, measureHeader] = useReducer(taller, { width: 0, height: 50 })
  const [row, measureRow] = useReducer(taller, { width: 0, height: 130 })
  const [shortRow, measureShortRow] = useReducer(taller, { width: 0, height: 124 })
  const measures = { header: measureHeader, row: measureRow, shortRow: measureShortRow }

  if (name !== shownName) {
    setShown({ shownName: name, firstKey: firstKey + firstLine })
    setFirstLine(0)
  }
  // Layout effects also run again when a screen comes back to the front. The list must then stay where it was.
  const scrolledFor = useRef(name)
  useLayoutEffect(() => {
    if (scrolledFor.current === name) return
    scrolledFor.current = name
    offset.current = 0
    scrollView.current?.scrollTo({ y: 0, animated: false })
  }, [name])

  const lineCount = Math.ceil(data.length / numColumns)
  const heights = { header: header.height, row: row.height, shortRow: shortRow.height }
  const positions = linePositions(lineCount, headers, heights, shortRows)
  const screenful =
    Math.ceil(height / Math.min(row.height, shortRows?.length ? shortRow.height : Infinity)) + 1
  const shown = Math.min(firstLine, Math.max(0, lineCount - screenful))
  const settled = useDeferredValue(shown)
  // With new data, too, the visible rows are rendered first.
  const isSettled = useDeferredValue(data) === data
  const drawn = isSettled ? linesAround(shown, settled, screenful) : { start: shown, end: shown + screenful }

  const scrollTo = (y: number, animated = false) => {
    // Only the last part of a long way is animated.
    const start = Math.min(Math.max(offset.current, y - height), y + height)
    if (animated && start !== offset.current) scrollView.current?.scrollTo({ y: start, animated: false })
    scrollView.current?.scrollTo({ y, animated })
  }
  useImperativeHandle(ref, () => ({
    scrollToOffset: (target) => scrollTo(target.offset, target.animated),
    scrollToIndex: ({ index, animated, viewOffset = 0 }) =>
      scrollTo(top + positions.offsetOf(Math.floor(index / numColumns)) + viewOffset, animated),
  }))

  return (
    <Scroller
      ref={scrollView}
      testID={testID}
      style={{ flex: 1 }}
      // An iPhone ignores a pull that begins below the content.
      contentContainerStyle={[{ flexGrow: 1 }, contentContainerStyle]}
      keyboardDismissMode="on-drag"
      keyboardShouldPersistTaps="handled"
      refreshControl={refreshControlOf({ refreshing, onRefresh })}
      scrollEventThrottle={16}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      onScroll={({ nativeEvent }) => {
        offset.current = nativeEvent.contentOffset.y
        setFirstLine(positions.lineAt(offset.current - top))
      }}
    >
      <View onLayout={({ nativeEvent }) => setTop(nativeEvent.layout.height)}>{ListHeaderComponent}</View>
      {data.length === 0 && ListEmptyComponent}
      <View style={{ height: positions.height }}>
        {Array.from({ length: Math.min(drawn.end, lineCount) - drawn.start }, (_, place) => {
          const line = drawn.start + place
          const kind = positions.kindOf(line)
          return (
            <Line
              // A measurement that comes late must not count for a line of another kind.
              key={`${kind} ${firstKey + line}`}
              line={line}
              top={positions.offsetOf(line)}
              data={data}
              numColumns={numColumns}
              renderItem={renderItem}
              measure={measures[kind]}
            />
          )
        })}
      </View>
    </Scroller>
  )
}

type Size = { width: number; height: number }

/** Far down a list, rounding to pixels makes a row measure up to this much taller, which would shift all the others. */
const ROUNDING = 1

/** All rows get the height of the tallest one, and are measured again when the width changes. Hidden rows have no size. */
const taller = (known: Size, { width, height }: Size): Size =>
  width === 0 || (width === known.width && height <= known.height + ROUNDING) ? known : { width, height }

/**
 * The screenful that begins at `shown`, and up to another one before and after it: the lines there that are also within a
 * screenful of the one that begins at `settled`.
 */
function linesAround(shown: number, settled: number, screenful: number) {
  const start = Math.max(0, shown - screenful, settled - screenful)
  const end = Math.min(shown, settled) + 2 * screenful
  const isNear = start <= shown + screenful && end >= shown
  return isNear
    ? { start: Math.min(start, shown), end: Math.max(end, shown + screenful) }
    : { start: shown, end: shown + screenful }
}

type LineProps<Row> = Rows<Row> & {
  line: number
  top: number
  measure: (size: Size) => void
}

function Line<Row>({ line, top, data, numColumns, renderItem, measure }: LineProps<Row>) {
  const first = line * numColumns
  const cells = data.slice(first, first + numColumns).map((row, column) => (
    <View key={column} style={{ width: `${100 / numColumns}%` }}>
      {renderItem(row, first + column)}
    </View>
  ))
  return (
    <View
      onLayout={({ nativeEvent }) => measure(nativeEvent.layout)}
      style={{ position: 'absolute', top, left: 0, right: 0, flexDirection: 'row' }}
    >
      {cells}
    </View>
  )
}
