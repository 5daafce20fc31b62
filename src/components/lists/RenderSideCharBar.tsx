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

type RenderSideCharBarProps = {
  flatlistRef: ScrollableList
  sectionedData: { data: readonly ListSection[] }
  /** Which sections get a letter. */
  letterRule?: LetterRule
  /** How many rows before a section's header the list stops. */
  rowsBefore?: number
  /** For how long a letter stays highlighted after the finger has left it. */
  highlightTime?: number
}

/** The letters beside a long list: a touch, or a finger that glides over them, takes the list to that section. */
export function RenderSideCharBar({
  flatlistRef,
  sectionedData,
  letterRule = COLLECTION_LETTERS,
  rowsBefore = 2,
  highlightTime = 1500,
}: RenderSideCharBarProps) {
  const [place, setPlace] = useState(0)
  const [isTouched, setTouched] = useState(false)
  const [{ top, height }, setPosition] = useState({ top: 0, height: 0 })
  const bar = useRef<View>(null)
  const highlight = useRef<ReturnType<typeof setTimeout>>(undefined)

  const displayedSections = pickSections(sectionedData.data, letterRule)
  if (displayedSections.length === 0) return null

  const items = () =>
    createSideBarItems({
      displayedSections,
      itemHeight: height / displayedSections.length,
      heightFromTop: top,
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
    const next = items().findIndex(({ condition }) => condition(nativeEvent.pageY))
    if (next < 0 || (isTouched && next === place)) return
    setTouched(true)
    goTo(next)
  }

  const leave = () => {
    highlight.current = setTimeout(() => setTouched(false), highlightTime)
  }

  const measure = () =>
    bar.current?.measureInWindow((_x, barTop, _width, barHeight) =>
      setPosition({ top: barTop, height: barHeight }),
    )

  return (
    <View
      ref={bar}
      {...adjustableProps({
        label: `Go to ${displayedSections[place]?.title ?? ''}`,
        value: place,
        maximum: displayedSections.length - 1,
        change: (by) => goTo(place + by),
      })}
      onLayout={measure}
      onStartShouldSetResponder={() => true}
      onMoveShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={touch}
      onResponderMove={touch}
      onResponderRelease={leave}
      onResponderTerminate={leave}
      style={{ flexShrink: 1, alignSelf: 'center', maxWidth: 50, maxHeight: '100%' }}
    >
      {displayedSections.map(({ title, data }, index) => (
        <AlphabetSideBarItem
          key={index}
          letter={title?.toUpperCase() ?? ''}
          enabled={data.length > 0}
          isActive={isTouched && index === place}
        />
      ))}
    </View>
  )
}
