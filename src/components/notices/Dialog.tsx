import type { ReactNode } from 'react'
import { Modal, Pressable } from 'react-native'
import { useBackButton } from '@/components/hooks/useBackButton'
import { BlurViewScreen } from './BlurViewScreen'

type DialogProps = {
  label: string
  isOpen: boolean
  onClose: () => void
  closesOnVeil?: boolean
  animationType?: 'fade' | 'none'
  children: ReactNode
}

/** Centres a card over the dimmed screen. Back closes it. */
export function Dialog({
  label,
  isOpen,
  onClose,
  closesOnVeil,
  animationType = 'fade',
  children,
}: DialogProps) {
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
      <BlurViewScreen style={{ paddingHorizontal: 0 }}>
        {closesOnVeil && (
          <Pressable aria-hidden tabIndex={-1} onPress={onClose} style={{ position: 'absolute', inset: 0 }} />
        )}
        {children}
      </BlurViewScreen>
    </Modal>
  )
}

export const dialogCard = {
  alignSelf: 'center',
  width: '85%',
  maxWidth: 340,
  borderRadius: 12,
  // Sets a dark card off from the veil.
  borderWidth: 1,
  borderColor: 'rgba(255, 255, 255, 0.2)',
} as const
