import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { appState } from '@/platform/appState'

/** Acts when the user comes back to the app with this screen in front, as from a payment or refund in the browser. */
export function useOnAppReturn(act: () => unknown) {
  const navigation = useNavigation()
  const returned = useEffectEvent(() => navigation.isFocused() && act())
  useEffect(() => {
    let wasAway = false
    return appState.onChange((state) => {
      if (state === 'active' && wasAway) returned()
      if (state !== 'inactive') wasAway = state === 'background'
    })
  }, [])
}
