import type { ReactNode } from 'react'
import { Button, compact } from '@/components/buttons/Button'
import { BusyFields } from '@/components/forms/BusyFields'
import { TextField } from '@/components/forms/TextField'
import { useFormDraft, useWhenAccepted } from '@/components/forms/useFormDraft'
import { useDeliberatePress } from '@/components/hooks/useDeliberatePress'
import { formDrafts } from '@/core/formDrafts'
import { translate } from '@/i18n/translate'
import { systemDialog } from '@/platform/systemDialog'
import type { Identifier } from '@/state/records'
import { joined } from '@/utils/joined'
import { Box, disabledWhile, Heading } from '../parts'

type MessageBoxProps = {
  saleId: Identifier
  to: string | undefined
  /** Trims the message, and refuses one that is only spaces. */
  isTrimmed?: boolean
  onPressSend: () => void
  /** Resolves to whether the service has accepted the message. */
  send: (message: string) => Promise<boolean>
  /** The service has accepted a message, also one that was sent on an earlier visit to the page. */
  onSent: () => void
  testIDs?: { input: string; button: string; spinner: string }
  /** Stands below the button. */
  children?: ReactNode
}

/** Keyed by sale id. */
const messages = formDrafts<{ text: string }>()

/** Writes to the other side of a sale. The text stays until the service has accepted it. */
export function MessageBox({ saleId, to, isTrimmed, send, testIDs, children, ...on }: MessageBoxProps) {
  const { values, change, isSending, ...form } = useFormDraft(messages, String(saleId), { text: '' })
  useWhenAccepted(messages, String(saleId), on.onSent)
  const submit = useDeliberatePress(() => {
    on.onPressSend()
    const message = isTrimmed ? values.text.trim() : values.text
    if (message) form.send(() => send(message))
    else systemDialog.alert('Please Add Seller Message')
  })
  const heading = joined(' ', translate('Send'), to, translate('AMessage'))

  return (
    <Box>
      <Heading>{heading}</Heading>
      <BusyFields isBusy={isSending}>
        <TextField
          multiline
          label={heading}
          placeholder="Type something..."
          testID={testIDs?.input}
          value={values.text}
          onChangeText={(text) => change({ text })}
          style={{ minHeight: 90 }}
        />
      </BusyFields>
      <Button
        {...compact}
        {...disabledWhile(isSending, 0.6)}
        minHeight={46}
        label={translate('SendMessage')}
        loading={isSending}
        testID={testIDs?.button}
        spinnerTestID={testIDs?.spinner}
        onPress={submit}
      />
      {children}
    </Box>
  )
}
