import { useState } from 'react'
import { Pressable, View } from 'react-native'
import { KeyboardAwareScrollView } from '@/components/forms/keyboard'
import { EMPTY_DRAFT, messageLimits, wrongFields, type MessageField } from '@/components/forms/messageDraft'
import { TextField } from '@/components/forms/TextField'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { Text } from '@/components/primitives/Text'
import { goBack } from '@/components/routing/navigate'
import { translate } from '@/i18n/translate'
import { CloseIcon, EmailIcon } from '@/icons'
import { clearcomposeMessageToUserError, composeMessageToUser } from '@/state/actions/messages'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import { colors } from '@/theme/colors'
import { Dialog, dialogCard } from '@/components/notices/Dialog'

const errorTexts: Record<MessageField, string> = {
  subject: 'Subject must be between 5 and 80 characters long',
  body: 'Message Must be between 10 and 1600 characters long.',
  recipient: 'Please add UserName to send Message.',
}

const fields = [
  { name: 'recipient', label: 'To', minHeight: 45, input: { autoCapitalize: 'none' } },
  { name: 'subject', label: 'Subject', minHeight: 45, input: { maxLength: messageLimits.subject.max } },
  { name: 'body', label: 'Message', minHeight: 150, input: { maxLength: messageLimits.body.max } },
] as const

const ink = { color: colors.textPrimary }
const button = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: 8,
  minHeight: 44,
  paddingHorizontal: 16,
} as const

/** A new message as a screen of its own, the same in both colour schemes. No route leads here; see `MessageSheet`. */
export function ComposeMessage() {
  const dispatch = useAppDispatch()
  const refusal = useAppSelector((state) => state.composeMessageData.composeMessageError)
  const [draft, setDraft] = useState(EMPTY_DRAFT)
  const [wrong, setWrong] = useState<MessageField[]>([])
  const errors = wrong
    .map((field) => errorTexts[field])
    .concat(refusal && typeof refusal === 'string' ? refusal : [])

  const [send] = useOneAtATime(async () => {
    const found = wrongFields(draft)
    setWrong(found)
    if (found.length === 0) await dispatch(composeMessageToUser(draft))
  })
  const clearErrors = () => {
    dispatch(clearcomposeMessageToUserError())
    setWrong([])
  }

  return (
    <KeyboardAwareScrollView keyboardShouldPersistTaps="handled" style={{ backgroundColor: colors.white }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', backgroundColor: colors.black }}>
        <Pressable role="button" aria-label="Back" onPress={goBack} style={button}>
          <CloseIcon width={18} height={18} color={colors.white} />
          <Text color="lockedWhite">{translate('Cancel')}</Text>
        </Pressable>
        <Text
          variant="F500S18"
          color="lockedWhite"
          accessibilityRole="header"
          aria-label="New Messages Heading"
          numberOfLines={2}
          flex={1}
        >
          New Messages
        </Text>
      </View>
      <View style={{ gap: 8, padding: 16 }}>
        {fields.map(({ name, label, minHeight, input }) => (
          <View key={name} style={{ gap: 8 }}>
            <Text variant="F500S14" style={ink}>
              {translate(label)}
            </Text>
            <TextField
              label={translate(label)}
              multiline
              {...input}
              value={draft[name]}
              onChangeText={(text) => setDraft((before) => ({ ...before, [name]: text }))}
              style={[ink, { minHeight, borderColor: colors.grey3 }]}
            />
          </View>
        ))}
        <Pressable role="button" onPress={() => send()} style={[button, { alignSelf: 'flex-end' }]}>
          <EmailIcon color={ink.color} />
          <Text style={ink}>{translate('Send')}</Text>
        </Pressable>
      </View>
      <Dialog label="Error" isOpen={errors.length > 0} closesOnBackdropPress onClose={clearErrors}>
        <View style={[dialogCard, { gap: 8, padding: 16, backgroundColor: colors.white }]}>
          <Text variant="F500S18" accessibilityRole="header" style={ink}>
            Error
          </Text>
          {errors.map((error) => (
            <Text key={error} style={ink}>{`- ${error}`}</Text>
          ))}
          <Pressable role="button" onPress={clearErrors} style={[button, { alignSelf: 'flex-end' }]}>
            <Text variant="F700S16" style={ink}>
              OK
            </Text>
          </Pressable>
        </View>
      </Dialog>
    </KeyboardAwareScrollView>
  )
}
