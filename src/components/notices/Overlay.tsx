import type { ReactNode } from 'react'
import { Modal } from 'react-native'
import { useBackButton } from '@/components/hooks/useBackButton'

export type OverlayProps = {
  label: string
  isOpen: boolean
  onClose: () => void
  animationType?: 'fade' | 'none'
  children: ReactNode
}

/** A clear layer over the whole screen. Back closes it. */
export function Overlay({ label, isOpen, onClose, animationType = 'fade', children }: OverlayProps) {
  useBackButton(isOpen, onClose)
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
