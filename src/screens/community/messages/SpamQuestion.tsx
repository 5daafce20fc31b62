import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { Pressable, View, type ViewStyle } from 'react-native'
import { useDeliberatePress } from '@/components/hooks/useDeliberatePress'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { Text, type TextProps } from '@/components/primitives/Text'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { translate } from '@/i18n/translate'
import type { Message } from '@/state/records'
import { Dialog, dialogCard } from '@/components/notices/Dialog'
import { isOfService } from './Sender'

export type SpamQuestionHandle = { ask: (message: Message) => void }

type SpamQuestionProps = {
  ref: Ref<SpamQuestionHandle>
  /** The message counts as spam now, so the offer is to take that back. */
  isSpam: boolean
  closesOnBackdropPress?: boolean
  onConfirm: (message: Message) => void
}

export const spamLabel = (isSpam: boolean) => translate(isSpam ? 'NotSpam' : 'ReportAsSpam')

/** The sheet that offers to report a message as spam, and the confirmation that follows it. */
export function SpamQuestion({ ref, isSpam, closesOnBackdropPress, onConfirm }: SpamQuestionProps) {
  const colors = useThemeColors()
  const sheet = useRef<SheetHandle>(null)
  const [message, setMessage] = useState<Message>()
  const [isConfirming, setConfirming] = useState(false)
  const label = spamLabel(isSpam)

  useImperativeHandle(ref, () => ({
    ask: (subject) => {
      setMessage(subject)
      sheet.current?.open()
    },
  }))

  const choose = () => {
    sheet.current?.close()
    if (isOfService(message?.from_user)) showErrorMessage("Vellomi message can't be reported as spam.")
    else setConfirming(true)
  }
  const hide = () => setConfirming(false)
  const confirm = useDeliberatePress(() => {
    hide()
    if (message) onConfirm(message)
  })

  const framed = { borderWidth: 1, borderRadius: 12, borderColor: colors.borderMedium }
  return (
    <>
      <Sheet ref={sheet} title={translate('More')} hasOwnHeader>
        <View style={{ gap: 8, padding: 16 }}>
          <Choice label={label} style={framed} onPress={choose} />
          <Choice label={translate('Cancel')} style={framed} onPress={() => sheet.current?.close()} />
        </View>
      </Sheet>
      <Dialog
        label={label}
        isOpen={isConfirming}
        closesOnBackdropPress={closesOnBackdropPress}
        onClose={hide}
      >
        <View style={[dialogCard, { backgroundColor: colors.backgroundDefault }]}>
          <Text variant="F400S16" lineHeight={22} textAlign="center" padding="l">
            {translate(isSpam ? 'SpamMessage' : 'NotSpamMessage')}
          </Text>
          <View style={{ flexDirection: 'row', borderTopWidth: 1, borderColor: colors.borderLight }}>
            <Choice label={translate('Cancel')} color="textSecondary" style={{ flex: 1 }} onPress={hide} />
            <View style={{ width: 1, backgroundColor: colors.borderLight }} />
            <Choice label={label} color="errorMain" style={{ flex: 1 }} onPress={confirm} />
          </View>
        </View>
      </Dialog>
    </>
  )
}

type ChoiceProps = { label: string; color?: TextProps['color']; style: ViewStyle; onPress: () => void }

const Choice = ({ label, color = 'textPrimary', style, onPress }: ChoiceProps) => (
  <Pressable
    role="button"
    onPress={onPress}
    style={[{ minHeight: 52, justifyContent: 'center', padding: 8 }, style]}
  >
    <Text variant="F500S16" color={color} textAlign="center">
      {label}
    </Text>
  </Pressable>
)
