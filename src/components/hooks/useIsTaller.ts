import { useLayoutState } from '@shopify/flash-list'
import { useLayoutEffect, useRef } from 'react'
import { Platform, type LayoutChangeEvent, type View } from 'react-native'

/**
 * Whether the view that gets the `measured` props is taller than `limit`. On phones, `onLayout` is called only once the
 * view is visible, and a list would jump with each row that grows then.
 */
export function useIsTaller(limit: number) {
  const view = useRef<View>(null)
  const [isTaller, setTaller] = useLayoutState(false)
  const compare = (height: number) => {
    if (height > limit !== isTaller) setTaller(!isTaller)
  }
  useLayoutEffect(() => {
    if (Platform.OS !== 'web') view.current?.measure((_x, _y, _width, height) => compare(height))
  })
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => compare(nativeEvent.layout.height)
  return { isTaller, measured: { ref: view, onLayout } }
}
