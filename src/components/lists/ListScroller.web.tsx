import { useRef, type Ref } from 'react'
import { ScrollView, type ScrollViewProps } from 'react-native'

/**
 * A browser tells of a scroll a moment later. A list that was left meanwhile has no size and seems to be at its top, so
 * it hears where it stands when it is back in sight. Else it would draw the rows of another place.
 */
export function ListScroller({ onScroll, onLayout, ...props }: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  const place = useRef(0)
  return (
    <ScrollView
      // Without it a browser tells only how a scroll begins and ends, and the rows between would stay blank.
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
