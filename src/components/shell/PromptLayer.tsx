import type { ReactNode } from 'react'
import { Modal } from 'react-native'

export type PromptLayerProps = {
  isOpen: boolean
  title: string
  /** A tap beside the sheet, the back button or Escape. */
  onDismiss: () => void
  children: ReactNode
}

/** Fills the window above every screen, and takes all input while it is open. */
export const PromptLayer = ({ isOpen, title, onDismiss, children }: PromptLayerProps) => (
  <Modal transparent animationType="slide" aria-label={title} visible={isOpen} onRequestClose={onDismiss}>
    {children}
  </Modal>
)
