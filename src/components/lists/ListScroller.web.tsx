import { ScrollView, type ScrollViewProps } from 'react-native'

/**
 * A browser tells the end of a scroll a moment later. A list that was left meanwhile has no size and seems to be at its
 * top, whose rows it would draw when the user comes back to another place.
 */
export const ListScroller = ({ onScroll, ...props }: ScrollViewProps) => (
  <ScrollView
    // Without it a browser tells only how a scroll begins and ends, and the rows between would stay blank.
    scrollEventThrottle={16}
    {...props}
    onScroll={(event) => {
      if (event.nativeEvent.layoutMeasurement.height > 0) onScroll?.(event)
    }}
  />
)
