import { useRef, type Ref } from 'react'
import { ScrollView, type ScrollViewProps } from 'react-native'

/**
 * A browser reports a scroll a moment late. A list that has been hidden since then has no size and seems to be at its top,
 * so it is told its real position when it is visible again. Otherwise it would render the wrong rows.
 */
export function ListScroller({ onScroll, onLayout, ...props }: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  const place = useRef(0)
  return (
    <ScrollView
      // Without it, a browser reports only the beginning and the end of a scroll, and the rows between would stay blank.
      scrollEventThrottle={16}
      {...props}
      onScroll={(event) => {
        const { contentOffset, layoutMeasurement } = event.nativeEvent
        if (layoutMeasurement.height === 0) return
        place.current = contentOffset.y
        onScroll?.(event)
      }}
      onLayout={(event) => {
        onLayout?.(event)
        const list = 'target' in event.nativeEvent && event.nativeEvent.target
        if (list instanceof Element && list.scrollTop !== place.current)
          list.dispatchEvent(new Event('scroll'))
      }}
    />
  )
}
