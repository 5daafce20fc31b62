import { useIsFocused } from '@react-navigation/native'
import { use, useEffect, useEffectEvent, useLayoutEffect, type ReactNode } from 'react'
import { Modal } from 'react-native'
import { useBackButton } from '@/components/hooks/useBackButton'
import { layerAnimation } from './layerAnimation'
import { ScreenOverlayContext } from './ScreenOverlayContext'

export type OverlayProps = {
  label: string
  isOpen: boolean
  onClose: () => void
  animationType?: 'fade' | 'none'
  children: ReactNode
}

/** A clear layer over the whole screen. Back closes it, and it closes when its screen is left. */
export function Overlay({ label, isOpen, onClose, animationType = 'fade', children }: OverlayProps) {
  const isInFront = useIsFocused()
  useBackButton(isOpen && isInFront, onClose)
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
  // A screen that is out of sight stands still, so there is no time to fade.
  if (!isInFront) return null
  return (
    <Modal
      transparent
      accessibilityViewIsModal
      animationType={layerAnimation(isOpen, animationType)}
      supportedOrientations={['portrait', 'landscape']}
      aria-label={label}
      visible={isOpen}
      onRequestClose={onClose}
    >
      {children}
    </Modal>
  )
}
