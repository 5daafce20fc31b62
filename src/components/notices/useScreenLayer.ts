import { useIsFocused } from '@react-navigation/native'
import { use, useEffect, useEffectEvent, useLayoutEffect } from 'react'
import { ScreenOverlayContext } from './ScreenOverlayContext'

/**
 * For a layer that a screen draws over itself, such as a dialog. It closes when the screen is left: on a hidden, frozen
 * one it would still take Back, and hold up pages that open late. Gives whether the screen is in front. Draw the layer
 * closed when it is not, since the screen may be frozen before `onClose` takes effect.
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
