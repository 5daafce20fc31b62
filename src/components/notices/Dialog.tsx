import type { ReactNode } from 'react'
import { Modal, Pressable, View } from 'react-native'
import { useBackButton } from '@/components/hooks/useBackButton'

type DialogProps = {
  label: string
  isOpen: boolean
  onClose: () => void
  closesOnVeil?: boolean
  children: ReactNode
}

/** Fades in over the dimmed screen. Back closes it. */
export function Dialog({ label, isOpen, onClose, closesOnVeil, children }: DialogProps) {
  useBackButton(isOpen, onClose)
  return (
    <Modal
      transparent
      animationType="fade"
      supportedOrientations={['portrait', 'landscape']}
      aria-label={label}
      visible={isOpen}
      onRequestClose={onClose}
    >
      <View
        accessibilityViewIsModal
        style={{ flex: 1, justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.6)' }}
      >
        {closesOnVeil && (
          <Pressable aria-hidden tabIndex={-1} onPress={onClose} style={{ position: 'absolute', inset: 0 }} />
        )}
        {children}
      </View>
    </Modal>
  )
}

export const dialogCard = { alignSelf: 'center', width: '85%', maxWidth: 340, borderRadius: 12 } as const
