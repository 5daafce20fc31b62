import { NavigationContext } from '@react-navigation/native'
import { use, useEffect, useEffectEvent, type ReactNode } from 'react'
import { Modal } from 'react-native'
import { useBackButton } from '@/components/hooks/useBackButton'

export type OverlayProps = {
  label: string
  isOpen: boolean
  onClose: () => void
  animationType?: 'fade' | 'none'
  children: ReactNode
}

/** A clear layer over the whole screen. Back closes it, and it closes when its screen is left. */
export function Overlay({ label, isOpen, onClose, animationType = 'fade', children }: OverlayProps) {
  useBackButton(isOpen, onClose)
  const screen = use(NavigationContext)
  const screenLeft = useEffectEvent(onClose)
  useEffect(() => (isOpen ? screen?.addListener('blur', () => screenLeft()) : undefined), [isOpen, screen])
  return (
    <Modal
      transparent
      accessibilityViewIsModal
      animationType={animationType}
      supportedOrientations={['portrait', 'landscape']}
      aria-label={label}
      visible={isOpen}
      onRequestClose={onClose}
    >
      {children}
    </Modal>
  )
}
