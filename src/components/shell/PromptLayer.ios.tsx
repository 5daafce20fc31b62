import { View } from 'react-native'
import { FullWindowOverlay } from 'react-native-screens'
import type { PromptLayerProps } from './PromptLayer'

/** An iPhone presents no `Modal` while a form that slid over the screen is open. This lies above those, and turns too. */
export const PromptLayer = ({ isOpen, onDismiss, children }: PromptLayerProps) =>
  isOpen && (
    <FullWindowOverlay unstable_accessibilityContainerViewIsModal>
      <View style={{ flex: 1 }} onAccessibilityEscape={onDismiss}>
        {children}
      </View>
    </FullWindowOverlay>
  )
