import { useLayoutState } from '@shopify/flash-list'
import { useLayoutEffect, useRef } from 'react'
import { Platform, type LayoutChangeEvent, type View } from 'react-native'

/**
 * Whether the view that gets the `measured` props is higher than `limit`. On phones, `onLayout` is called only once the
 * view is visible, and a list would jump with each row that grows then.
 */
export function useIsHigher(limit: number) {
  const view = useRef<View>(null)
  const [isHigher, setHigher] = useLayoutState(false)
  const compare = (height: number) => {
    if (height > limit !== isHigher) setHigher(!isHigher)
  }
  useLayoutEffect(() => {
    if (Platform.OS !== 'web') view.current?.measure((_x, _y, _width, height) => compare(height))
  })
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => compare(nativeEvent.layout.height)
  return { isHigher, measured: { ref: view, onLayout } }
}
