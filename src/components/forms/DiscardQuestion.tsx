import { Pressable, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Overlay } from '@/components/notices/Overlay'
import { Rule } from '@/components/primitives/Rule'
import { Text } from '@/components/primitives/Text'
import { translate } from '@/i18n/translate'

type DiscardQuestionProps = { isOpen: boolean; onDiscard: () => void; onStay: () => void }

/** Asks whether a form may be left without saving it. */
export function DiscardQuestion({ isOpen, onDiscard, onStay }: DiscardQuestionProps) {
  const colors = useThemeColors()
  const { bottom } = useSafeAreaInsets()
  const card = { borderRadius: 12, backgroundColor: colors.backgroundDefault }

  return (
    <Overlay label={translate('DiscardChanges')} isOpen={isOpen} onClose={onStay}>
      <View style={{ flex: 1, justifyContent: 'flex-end', gap: 8, padding: 16, paddingBottom: 16 + bottom }}>
        <Pressable
          aria-hidden
          tabIndex={-1}
          onPress={onStay}
          style={{ position: 'absolute', inset: 0, backgroundColor: 'rgba(0, 0, 0, 0.5)' }}
        />
        <View style={card}>
          <Text variant="F400S14lh20" textAlign="center" padding="m">
            {translate('CollectionChangesConfirmation').trim()}
          </Text>
          <Rule />
          <Pressable role="button" onPress={onDiscard} style={button}>
            <Text variant="F500S16" color="errorMain">
              {translate('DiscardChanges')}
            </Text>
          </Pressable>
        </View>
        <Pressable role="button" onPress={onStay} style={[card, button]}>
          <Text variant="F500S16">{translate('Cancel')}</Text>
        </Pressable>
      </View>
    </Overlay>
  )
}

const button = { minHeight: 52, alignItems: 'center', justifyContent: 'center', padding: 8 } as const
