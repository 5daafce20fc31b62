import { useEffect, useEffectEvent, useRef } from 'react'
import { BackHandler, type View } from 'react-native'

/** While a sheet is open, the phone's back button closes it. Give the returned reference to the sheet's frame. */
export function useSheetKeys(close: () => void) {
  const frame = useRef<View>(null)
  const back = useEffectEvent(() => {
    close()
    return true
  })

  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => back())
    return () => subscription.remove()
  }, [])

  return frame
}
