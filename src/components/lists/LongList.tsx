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
    /** With another name it is another list, which begins at its top. */
    name: string
    /** The places of the headers among the rows, in order. They have a height of their own. */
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
 * A list of tens of thousands of rows that are equally high. It draws what is on the screen at once, and a screenful
 * before and after that when there is time. As no row has to be measured before its place is known, a jump over all of
 * them takes no longer than a step.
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
  // Another list takes over the lines that are on the screen, which is quicker than to draw new ones.
  const [{ shownName, firstKey }, setShown] = useState({ shownName: name, firstKey: 0 })
  const [header, measureHeader] = useReducer(higher, { width: 0, height: 50 })
  const [row, measureRow] = useReducer(higher, { width: 0, height: 130 })
  const [shortRow, measureShortRow] = useReducer(higher, { width: 0, height: 124 })
  const measures = { header: measureHeader, row: measureRow, shortRow: measureShortRow }

  if (name !== shownName) {
    setShown({ shownName: name, firstKey: firstKey + firstLine })
    setFirstLine(0)
  }
  // Layout effects also run again when a screen comes back to the front, where the list is to stay as it was left.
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
  // Of new data, too, the rows on the screen come first.
  const isSettled = useDeferredValue(data) === data
  const drawn = isSettled ? linesAround(shown, settled, screenful) : { start: shown, end: shown + screenful }

  const scrollTo = (y: number, animated = false) => {
    // Of a long way only the end is scrolled through.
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
      // An iPhone hears no pull below the content.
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
              // A measure that comes late must not count for a line of another kind.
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

/** Far down a list, rounding to pixels makes a row measure up to this much higher, which would shift all the others. */
const ROUNDING = 1

/** All rows take the height of the highest one; another width makes them anew. Out of sight they have none. */
const higher = (known: Size, { width, height }: Size): Size =>
  width === 0 || (width === known.width && height <= known.height + ROUNDING) ? known : { width, height }

/** The screenful that begins with `shown`, and of those before and after it what belongs to the last one that settled. */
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
