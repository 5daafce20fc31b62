import { useState } from 'react'
import { ActivityIndicator, Pressable, View } from 'react-native'
import { useDeliberatePress } from '@/components/hooks/useDeliberatePress'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { BottomSheetKeyboardAwareScrollView } from '@/components/sheets/BottomSheetKeyboardAwareScrollView'
import { SheetTextInput } from '@/components/sheets/SheetTextInput'
import { translate } from '@/i18n/translate'
import { BusyFields } from './BusyFields'
import { FieldError } from './FieldError'
import { LabelledField } from './LabelledField'
import { messageLimits, wrongFields, type MessageDraft, type MessageField } from './messageDraft'
import { TextField, type TextFieldProps } from './TextField'

export type ReplyBottomSheetContentProps = {
  draft: MessageDraft
  /** The service knows no such user. */
  isRecipientUnknown: boolean
  isSending: boolean
  onChange: (part: Partial<MessageDraft>) => void
  isRecipientFixed?: boolean
  onDismiss: () => void
  /** Called on every tap on "Send", even if fields are invalid. */
  onPressSend?: () => void
  /** The draft has passed the check. */
  onSend: () => void
}

const errorTexts = { recipient: 'FieldRequired', subject: 'SubjectError', body: 'MessageError' } as const

/** The form in which a reply or a new message is written. `MessageSheet` is the sheet around it. */
export function ReplyBottomSheetContent({
  draft,
  isRecipientUnknown,
  isSending,
  onChange,
  isRecipientFixed,
  onDismiss,
  onPressSend,
  onSend,
}: ReplyBottomSheetContentProps) {
  const colors = useThemeColors()
  const [wrong, setWrong] = useState<MessageField[]>([])

  const send = useDeliberatePress(() => {
    onPressSend?.()
    const found = wrongFields(draft)
    setWrong(found)
    if (found.length === 0) onSend()
  })
  // This also drops a text that could not be sent and is shown again.
  const dismiss = useDeliberatePress(onDismiss)

  const bound = (field: MessageField) => ({
    value: draft[field],
    errors: [
      ...(wrong.includes(field) ? [translate(errorTexts[field])] : []),
      ...(field === 'recipient' && isRecipientUnknown ? [translate('usernameDoesNotExist')] : []),
    ],
    onChangeText: (text: string) => {
      onChange({ [field]: text })
      setWrong((before) => before.filter((each) => each !== field))
    },
  })

  return (
    <>
      <View
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          borderBottomWidth: 1,
          borderColor: colors.borderLight,
        }}
      >
        <BarButton label={translate('Cancel')} onPress={dismiss} />
        <Text variant="F500S16" accessibilityRole="header" textAlign="center" flex={1}>
          {translate('NewMessage')}
        </Text>
        <BarButton label={translate('Send')} isBusy={isSending} onPress={send} />
      </View>
      <BottomSheetKeyboardAwareScrollView keyboardShouldPersistTaps="handled" bottomOffset={48}>
        <BusyFields isBusy={isSending} style={{ gap: 16, padding: 16 }}>
          <Field
            label={translate('To')}
            readOnly={isRecipientFixed}
            autoCapitalize="none"
            autoCorrect={false}
            {...bound('recipient')}
          />
          <Field label={translate('Subject')} limit={messageLimits.subject.max} {...bound('subject')} />
          <Field label={translate('Message')} limit={messageLimits.body.max} multiline {...bound('body')} />
        </BusyFields>
      </BottomSheetKeyboardAwareScrollView>
    </>
  )
}

type FieldProps = TextFieldProps & { value: string; errors: string[]; limit?: number }

function Field({ errors, limit, ...input }: FieldProps) {
  const colors = useThemeColors()
  return (
    <LabelledField label={input.label}>
      <TextField
        as={SheetTextInput}
        {...input}
        style={[
          { borderColor: errors.length > 0 ? colors.errorMain : colors.borderMedium },
          input.multiline && { height: 150 },
        ]}
      />
      {errors.map((error) => (
        <FieldError key={error} message={error} />
      ))}
      {limit !== undefined && (
        <Text variant="F400S12" color="textSecondary">
          {`${input.value.length} / ${limit} ${translate('Characters')}`}
        </Text>
      )}
    </LabelledField>
  )
}

function BarButton({ label, isBusy, onPress }: { label: string; isBusy?: boolean; onPress: () => void }) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={isBusy}
      onPress={onPress}
      style={{ minWidth: 80, minHeight: 48, padding: 8, alignItems: 'center', justifyContent: 'center' }}
    >
      {isBusy ? (
        <ActivityIndicator aria-hidden />
      ) : (
        <Text variant="F400S14" color="textPrimary" textDecorationLine="underline">
          {label}
        </Text>
      )}
    </Pressable>
  )
}
