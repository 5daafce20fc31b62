import { useIsFocused } from '@react-navigation/native'
import { use, useEffect, useEffectEvent, useLayoutEffect } from 'react'
import { ScreenOverlayContext } from './ScreenOverlayContext'

/**
 * For a layer that a screen draws itself. It closes when the screen is left: left open on a frozen one, it would take
 * Back and keep late pages waiting. Gives whether the screen is in front. The layer must be drawn closed as soon as it is
 * not, for the screen may be frozen before `onClose` shows.
 */
export function useScreenLayer(isOpen: boolean, onClose: () => void): boolean {
  const isInFront = useIsFocused()
  const tellScreen = use(ScreenOverlayContext)
  useLayoutEffect(() => {
    if (!isOpen || !isInFront) return
    tellScreen(true)
    return () => tellScreen(false)
  }, [isOpen, isInFront, tellScreen])
  const screenLeft = useEffectEvent(onClose)
  useEffect(() => {
    if (isOpen && !isInFront) screenLeft()
  }, [isOpen, isInFront])
  return isInFront
}
