import type { ReactNode } from 'react'
import { Modal } from 'react-native'
import { useBackButton } from '@/components/hooks/useBackButton'
import { layerAnimation } from './layerAnimation'
import { useScreenLayer } from './useScreenLayer'

export type OverlayProps = {
  label: string
  isOpen: boolean
  onClose: () => void
  animationType?: 'fade' | 'none'
  children: ReactNode
}

/** A transparent layer over the whole screen. Back closes it, and it closes when its screen is left. */
export function Overlay({ label, isOpen, onClose, animationType = 'fade', children }: OverlayProps) {
  const isInFront = useScreenLayer(isOpen, onClose)
  useBackButton(isOpen && isInFront, onClose)
  // A hidden screen is frozen, so the layer could not finish fading out.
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
