import {
  useDeferredValue,
  useImperativeHandle,
  useReducer,
  useRef,
  useState,
  type ReactElement,
  type Ref,
} from 'react'
import { RefreshControl, ScrollView, useWindowDimensions, View, type ScrollViewProps } from 'react-native'
import { linePositions } from './linePositions'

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
  Pick<ScrollViewProps, 'contentContainerStyle'> & {
    ref?: Ref<LongListHandle>
    /** The headers among the rows, which have a height of their own. */
    isHeader: (row: Row) => boolean
    ListHeaderComponent?: ReactElement
    ListEmptyComponent?: ReactElement
    refreshing: boolean
    onRefresh: () => void
  }

/**
 * A list of tens of thousands of rows that are equally high. It draws what is on the screen at once, and a screenful
 * before and after that when there is time. As no row has to be measured before its place is known, a jump over all of
 * them takes no longer than a step.
 */
export function LongList<Row>({
  ref,
  data,
  isHeader,
  renderItem,
  numColumns,
  ListHeaderComponent,
  ListEmptyComponent,
  refreshing,
  onRefresh,
  contentContainerStyle,
}: LongListProps<Row>) {
  const { height: windowHeight } = useWindowDimensions()
  const scrollView = useRef<ScrollView>(null)
  const offset = useRef(0)
  const [top, setTop] = useState(0)
  const [firstLine, setFirstLine] = useState(0)
  const [header, measureHeader] = useReducer(higher, { width: 0, height: 50 })
  const [row, measureRow] = useReducer(higher, { width: 0, height: 130 })

  const lineCount = Math.ceil(data.length / numColumns)
  const positions = linePositions(lineCount, placesOf(data, isHeader), {
    header: header.height,
    row: row.height,
  })
  const screenful = Math.ceil(windowHeight / row.height) + 1
  const shown = Math.min(firstLine, Math.max(0, lineCount - screenful))
  const drawn = linesAround(shown, useDeferredValue(shown), screenful)

  const scrollTo = (y: number, animated = false) => {
    // Of a long way only the end is scrolled through.
    const start = Math.min(Math.max(offset.current, y - windowHeight), y + windowHeight)
    if (animated && start !== offset.current) scrollView.current?.scrollTo({ y: start, animated: false })
    scrollView.current?.scrollTo({ y, animated })
  }
  useImperativeHandle(ref, () => ({
    scrollToOffset: (target) => scrollTo(target.offset, target.animated),
    scrollToIndex: ({ index, animated, viewOffset = 0 }) =>
      scrollTo(top + positions.offsetOf(Math.floor(index / numColumns)) + viewOffset, animated),
  }))

  return (
    <ScrollView
      ref={scrollView}
      style={{ flex: 1 }}
      contentContainerStyle={contentContainerStyle}
      keyboardDismissMode="on-drag"
      keyboardShouldPersistTaps="handled"
      refreshControl={<RefreshControl refreshing={refreshing} onRefresh={onRefresh} />}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => {
        offset.current = nativeEvent.contentOffset.y
        setFirstLine(positions.lineAt(offset.current - top))
      }}
    >
      {ListHeaderComponent}
      {data.length === 0 && ListEmptyComponent}
      <View onLayout={({ nativeEvent }) => setTop(nativeEvent.layout.y)} style={{ height: positions.height }}>
        {Array.from({ length: Math.min(drawn.end, lineCount) - drawn.start }, (_, place) => {
          const line = drawn.start + place
          return (
            <Line
              key={line}
              line={line}
              top={positions.offsetOf(line)}
              data={data}
              numColumns={numColumns}
              renderItem={renderItem}
              measure={isHeader(data[line * numColumns]!) ? measureHeader : measureRow}
            />
          )
        })}
      </View>
    </ScrollView>
  )
}

type Size = { width: number; height: number }

/** All rows take the height of the highest one; another width makes them anew. */
const higher = (known: Size, { width, height }: Size): Size =>
  width === known.width && height <= known.height ? known : { width, height }

const placesOf = <Row,>(rows: readonly Row[], test: (row: Row) => boolean) =>
  rows.flatMap((row, place) => (test(row) ? place : []))

/** The screenful that begins with `shown`, and of those before and after it what belongs to the last `settled` one. */
function linesAround(shown: number, settled: number, screenful: number) {
  const start = Math.max(0, shown - screenful, settled - screenful)
  const end = Math.min(shown, settled) + 2 * screenful
  const isFarAway = end < shown || start > shown + screenful
  return isFarAway
    ? { start: shown, end: shown + screenful }
    : { start: Math.min(start, shown), end: Math.max(end, shown + screenful) }
}

type LineProps<Row> = Rows<Row> & {
  line: number
  top: number
  measure: (size: Size) => void
}

function Line<Row>({ line, top, data, numColumns, renderItem, measure }: LineProps<Row>) {
  const first = line * numColumns
  const cells = data.slice(first, first + numColumns).map((row, column) => renderItem(row, first + column))
  return (
    <View
      onLayout={({ nativeEvent }) => measure(nativeEvent.layout)}
      style={{ position: 'absolute', top, left: 0, right: 0, flexDirection: 'row' }}
    >
      {Array.from({ length: numColumns }, (_, column) => (
        <View key={column} style={{ flex: 1 }}>
          {cells[column]}
        </View>
      ))}
    </View>
  )
}
