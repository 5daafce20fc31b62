import { View } from 'react-native'
import { FullWindowOverlay } from 'react-native-screens'
import type { PromptLayerProps } from './PromptLayer'

/** An iPhone shows no `Modal` while a form covers the screen. This layer lies above such forms, and rotates with the phone. */
export const PromptLayer = ({ isOpen, onDismiss, children }: PromptLayerProps) =>
  isOpen && (
    <FullWindowOverlay unstable_accessibilityContainerViewIsModal>
      <View style={{ flex: 1 }} onAccessibilityEscape={onDismiss}>
        {children}
      </View>
    </FullWindowOverlay>
  )
