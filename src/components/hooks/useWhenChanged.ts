import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef } from 'react'
import { onChanged, type Occasion } from '@/state/changes'

/**
 * Calls `act` on each of these occasions, such as the end of any write that changes records of a kind: at once on the
 * screen in front, on any other when the user comes back to it. After a long absence from the app it is called whatever
 * the occasions are. If `act` returns false, it is called again when anything else changes or the user next comes
 * back to the screen. Calling the function that this hook returns makes `act` run at that next chance in any case.
 */
export function useWhenChanged(occasions: Occasion | readonly Occasion[], act: () => unknown) {
  const navigation = useNavigation()
  const isDue = useRef(false)
  const look = useEffectEvent(async () => {
    if (!isDue.current || !navigation.isFocused()) return
    isDue.current = false
    if ((await act()) === false) isDue.current = true
  })
  const note = useEffectEvent((news: readonly Occasion[]) => {
    const meant = [occasions].flat()
    // Screens that listen to each return have already loaded again.
    const isOld = news.includes('longReturn') && !meant.includes('return')
    if (isOld || news.some((occasion) => meant.includes(occasion))) isDue.current = true
  })
  useEffect(() => {
    const stops = [
      navigation.addListener('blur', () => note(['visit'])),
      navigation.addListener('focus', () => void look()),
      onChanged((news) => {
        note(news)
        void look()
      }),
    ]
    return () => stops.forEach((stop) => stop())
  }, [navigation])
  return () => {
    isDue.current = true
  }
}
