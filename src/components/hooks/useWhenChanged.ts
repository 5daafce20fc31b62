import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef } from 'react'
import { onChanged, type Kind } from '@/state/changes'

type Options = {
  /** Acts on every way back to the screen, for what others may have changed. */
  andOnReturn?: boolean
}

/**
 * Acts when a write has ended that changes records of such a kind, wherever it was made: at once on the screen in front,
 * and on any other when the user comes back to it. So it does after a long absence from the app, whatever the kinds.
 * Where `act` gives false, it is tried again on the next way back. Gives what to call to act then in any case.
 */
export function useWhenChanged(
  kinds: Kind | readonly Kind[],
  act: () => unknown,
  { andOnReturn = false }: Options = {},
) {
  const navigation = useNavigation()
  const isDue = useRef(false)
  const look = useEffectEvent(async () => {
    if (!isDue.current || !navigation.isFocused()) return
    isDue.current = false
    if ((await act()) === false) isDue.current = true
  })
  const isMeant = useEffectEvent((kind: Kind) => {
    const meant = [kinds].flat()
    // What listens to the return has read again by then.
    return meant.includes(kind) || (kind === 'all' && !meant.includes('return'))
  })
  useEffect(() => {
    const note = (isNews: boolean) => {
      if (isNews) isDue.current = true
    }
    const stops = [
      navigation.addListener('blur', () => note(andOnReturn)),
      navigation.addListener('focus', () => void look()),
      onChanged((changed) => {
        note(changed.some((kind) => isMeant(kind)))
        void look()
      }),
    ]
    return () => stops.forEach((stop) => stop())
  }, [navigation, andOnReturn])
  return () => {
    isDue.current = true
  }
}
