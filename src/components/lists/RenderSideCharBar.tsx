import { useRef, useState } from 'react'
import { View, type GestureResponderEvent } from 'react-native'
import { adjustableProps } from '@/components/primitives/accessibilityProps'
import {
  createSideBarItems,
  pickSections,
  type LetterRule,
  type ListSection,
  type ScrollableList,
} from './alphabetBar'
import { AlphabetSideBarItem } from './AlphabetSideBarItem'

const COLLECTION_LETTERS: LetterRule = { most: 28 }

/** Letters move this close together before some are left out. */
const LETTER_HEIGHT = { usual: 17, least: 14 }

type RenderSideCharBarProps = {
  flatlistRef: ScrollableList
  sectionedData: { data: readonly ListSection[] }
  /** Which sections get a letter. */
  letterRule?: LetterRule
  /** How many rows before a section's header the list stops. */
  rowsBefore?: number
  /** For how long a letter stays highlighted after the finger has left it. */
  highlightTime?: number
  /** Leaves the strip empty. It keeps its width, so that the rows beside it do. */
  isEmpty?: boolean
}

/** The letters beside a long list: a touch, or a finger that glides over them, takes the list to that section. */
export function RenderSideCharBar({
  flatlistRef,
  sectionedData,
  letterRule = COLLECTION_LETTERS,
  rowsBefore = 2,
  highlightTime = 1500,
  isEmpty = false,
}: RenderSideCharBarProps) {
  const [place, setPlace] = useState(0)
  const [isTouched, setTouched] = useState(false)
  const [room, setRoom] = useState(Infinity)
  const top = useRef(0)
  const highlight = useRef<ReturnType<typeof setTimeout>>(undefined)

  const most = Math.min(letterRule.most, Math.max(2, Math.floor(room / LETTER_HEIGHT.least)))
  const displayedSections = pickSections(sectionedData.data, { ...letterRule, most })
  // The list keeps its distance from the edge.
  if (displayedSections.length === 0) return <View style={{ width: 16 }} />

  const itemHeight = Math.min(LETTER_HEIGHT.usual, room / displayedSections.length)

  const items = (heightFromTop = 0) =>
    createSideBarItems({
      displayedSections,
      itemHeight,
      heightFromTop,
      flatlistRef,
      rowsBefore,
    })

  const goTo = (next: number) => {
    const item = items()[next]
    if (!item) return
    setPlace(next)
    item.handleTouch()
  }

  const touch = ({ nativeEvent }: GestureResponderEvent) => {
    clearTimeout(highlight.current)
    const next = items(top.current).findIndex(({ condition }) => condition(nativeEvent.pageY))
    if (next < 0 || (isTouched && next === place)) return
    setTouched(true)
    goTo(next)
  }

  const leave = () => {
    highlight.current = setTimeout(() => setTouched(false), highlightTime)
  }

  const beginTouch = (event: GestureResponderEvent) => {
    // The bar can move without a layout event of its own. The letters take no touches, so `locationY` is the bar's.
    top.current = event.nativeEvent.pageY - event.nativeEvent.locationY
    touch(event)
  }

  const controls = {
    ...adjustableProps({
      label: `Go to ${displayedSections[place]?.title ?? ''}`,
      value: place,
      maximum: displayedSections.length - 1,
      change: (by) => goTo(place + by),
    }),
    onStartShouldSetResponder: () => true,
    onMoveShouldSetResponder: () => true,
    onResponderTerminationRequest: () => false,
    onResponderGrant: beginTouch,
    onResponderMove: touch,
    onResponderRelease: leave,
    onResponderTerminate: leave,
  }

  return (
    <View
      // A hidden screen has no height.
      onLayout={({ nativeEvent: { layout } }) => layout.height > 0 && setRoom(layout.height)}
      style={{ maxWidth: 50, justifyContent: 'center', overflow: 'hidden' }}
    >
      <View {...(isEmpty ? { 'aria-hidden': true, style: { opacity: 0 } } : controls)}>
        {displayedSections.map(({ title, data }, index) => (
          <AlphabetSideBarItem
            key={index}
            letter={title?.toUpperCase() ?? ''}
            height={itemHeight}
            enabled={data.length > 0}
            isActive={isTouched && index === place}
          />
        ))}
      </View>
    </View>
  )
}
