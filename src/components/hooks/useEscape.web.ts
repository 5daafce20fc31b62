import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'

/** Calls `onEscape` for the Escape key while the screen is in front and no dialog has the focus. */
export function useEscape(onEscape: () => void) {
  const navigation = useNavigation()
  const pressed = useEffectEvent(({ key, target }: KeyboardEvent) => {
    const isInDialog = target instanceof Element && target.closest('[aria-modal]')
    if (key === 'Escape' && !isInDialog && navigation.isFocused()) onEscape()
  })
  useEffect(() => {
    const listener = (event: KeyboardEvent) => pressed(event)
    document.addEventListener('keydown', listener)
    return () => document.removeEventListener('keydown', listener)
  }, [])
}
