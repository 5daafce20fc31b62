import type { ReactNode } from 'react'
import { FullWindowOverlay } from 'react-native-screens'

/** Draws its children above all else, forms that slide over the screen included. What lies below can still be read out. */
export const FullWindowLayer = ({ children }: { children: ReactNode }) => (
  <FullWindowOverlay unstable_accessibilityContainerViewIsModal={false}>{children}</FullWindowOverlay>
)
