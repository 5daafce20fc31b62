import { KeyboardAvoidingView, Pressable, ScrollView } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useBackButton } from '@/components/hooks/useBackButton'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { PromptLayer, type PromptLayerProps } from './PromptLayer'

/** A question of the app itself, asked above whatever screen is open. */
export function PromptSheet({ isOpen, title, onDismiss, children }: PromptLayerProps) {
  const colors = useThemeColors()
  const { bottom, left, right } = useSafeAreaInsets()
  useBackButton(isOpen, onDismiss)

  return (
    <PromptLayer isOpen={isOpen} title={title} onDismiss={onDismiss}>
      <KeyboardAvoidingView behavior="padding" style={{ flex: 1, justifyContent: 'flex-end' }}>
        <Pressable
          aria-hidden
          tabIndex={-1}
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
          contentContainerStyle={{
            gap: 12,
            paddingTop: 20,
            paddingBottom: 20 + bottom,
            paddingLeft: 20 + left,
            paddingRight: 20 + right,
          }}
        >
          <Text variant="F500S20" color="textPrimary" role="heading">
            {title}
          </Text>
          {children}
        </ScrollView>
      </KeyboardAvoidingView>
    </PromptLayer>
  )
}
