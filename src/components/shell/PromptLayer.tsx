import type { ReactNode } from 'react'
import { Modal } from 'react-native'
import { layerAnimation } from '@/components/notices/layerAnimation'

export type PromptLayerProps = {
  isOpen: boolean
  title: string
  /** A tap beside the sheet, the back button or Escape. */
  onDismiss: () => void
  children: ReactNode
}

/** Fills the window above every screen, and takes all input while it is open. */
export const PromptLayer = ({ isOpen, title, onDismiss, children }: PromptLayerProps) => (
  <Modal
    transparent
    animationType={layerAnimation(isOpen, 'slide')}
    aria-label={title}
    visible={isOpen}
    onRequestClose={onDismiss}
  >
    {children}
  </Modal>
)
