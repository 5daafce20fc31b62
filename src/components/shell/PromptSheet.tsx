import type { ReactNode } from 'react'
import { KeyboardAvoidingView, Modal, Pressable, ScrollView } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'

type PromptSheetProps = {
  isOpen: boolean
  title: string
  /** A tap beside the sheet, the back button or Escape. */
  onDismiss: () => void
  children: ReactNode
}

/** A question of the app itself, asked above whatever screen is open. */
export function PromptSheet({ isOpen, title, onDismiss, children }: PromptSheetProps) {
  const colors = useThemeColors()
  const { bottom } = useSafeAreaInsets()

  return (
    <Modal transparent animationType="slide" aria-label={title} visible={isOpen} onRequestClose={onDismiss}>
      <KeyboardAvoidingView behavior="padding" style={{ flex: 1, justifyContent: 'flex-end' }}>
        <Pressable
          aria-hidden
          focusable={false}
          onPress={onDismiss}
          style={{ position: 'absolute', inset: 0, backgroundColor: 'rgba(0, 0, 0, 0.5)' }}
        />
        <ScrollView
          keyboardShouldPersistTaps="handled"
          style={{
            flexGrow: 0,
            maxHeight: '90%',
            borderTopStartRadius: 16,
            borderTopEndRadius: 16,
            backgroundColor: colors.backgroundDefault,
          }}
          contentContainerStyle={{ gap: 12, padding: 20, paddingBottom: 20 + bottom }}
        >
          <Text variant="F500S20" color="textPrimary" role="heading">
            {title}
          </Text>
          {children}
        </ScrollView>
      </KeyboardAvoidingView>
    </Modal>
  )
}
