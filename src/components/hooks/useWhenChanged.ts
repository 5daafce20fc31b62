import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef } from 'react'
import { onChanged, type Occasion } from '@/state/changes'

/**
 * Acts on each of these occasions, such as the end of a write that changes records of a kind, wherever it was made: at
 * once on the screen in front, and on any other when the user comes back to it. So it does after a long absence from the
 * app, whatever the occasions. Where `act` gives false, it is tried again with the next news of any kind and on the next
 * way back. Gives what to call to act then in any case.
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
    // What listens to each return has read again by then.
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
