import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'

/** Acts each time the screen has been left and is in front again. */
export function useOnReturn(act: () => unknown) {
  const navigation = useNavigation()
  const returned = useEffectEvent(act)
  useEffect(() => {
    let wasLeft = false
    const stops = [
      navigation.addListener('blur', () => void (wasLeft = true)),
      navigation.addListener('focus', () => void (wasLeft && returned())),
    ]
    return () => stops.forEach((stop) => stop())
  }, [navigation])
}
