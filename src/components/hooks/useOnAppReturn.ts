import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { appState } from '@/platform/appState'
import { network } from '@/platform/network'

/**
 * Acts when the user comes back to the app with this screen in front, as from a payment or refund in the browser, and
 * when the connection does.
 */
export function useOnAppReturn(act: () => unknown) {
  const navigation = useNavigation()
  const returned = useEffectEvent(() => navigation.isFocused() && act())
  useEffect(() => {
    let wasAway = false
    const stops = [
      appState.onChange((state) => {
        if (state === 'active' && wasAway) returned()
        if (state !== 'inactive') wasAway = state === 'background'
      }),
      network.onReturn(() => returned()),
    ]
    return () => stops.forEach((stop) => stop())
  }, [])
}
