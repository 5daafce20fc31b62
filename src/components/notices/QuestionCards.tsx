import { Pressable, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useDeliberatePress } from '@/components/hooks/useDeliberatePress'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Divider } from '@/components/primitives/Divider'
import { Text } from '@/components/primitives/Text'
import { translate } from '@/i18n/translate'

type QuestionCardsProps = { question: string; action: string; onConfirm: () => void; onCancel: () => void }

/** A question with the one thing that can be done, and "Cancel" on a card of its own below it. */
export function QuestionCards({ question, action, onConfirm, onCancel }: QuestionCardsProps) {
  const colors = useThemeColors()
  const { bottom } = useSafeAreaInsets()
  const confirm = useDeliberatePress(onConfirm, question)
  const card = { borderRadius: 12, backgroundColor: colors.backgroundDefault }

  return (
    <View style={{ gap: 8, padding: 16, paddingBottom: 16 + bottom, pointerEvents: 'box-none' }}>
      <View style={card}>
        <Text variant="F400S14lh20" textAlign="center" padding="m">
          {question}
        </Text>
        <Divider />
        <Pressable role="button" onPress={confirm} style={button}>
          <Text variant="F500S16" color="errorMain">
            {action}
          </Text>
        </Pressable>
      </View>
      <Pressable role="button" onPress={onCancel} style={[card, button]}>
        <Text variant="F500S16">{translate('Cancel')}</Text>
      </Pressable>
    </View>
  )
}

const button = { minHeight: 52, alignItems: 'center', justifyContent: 'center', padding: 8 } as const
