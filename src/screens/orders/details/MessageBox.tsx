import { useState, type ReactNode } from 'react'
import { Button, compact } from '@/components/buttons/Button'
import { TextField } from '@/components/forms/TextField'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { translate } from '@/i18n/translate'
import { joined } from '@/utils/joined'
import { Box, disabledWhile, Heading } from '../parts'

type MessageBoxProps = {
  to: string | undefined
  /** Gets the text as it was typed, and resolves to whether it was sent. */
  send: (text: string) => Promise<boolean>
  testIDs?: { input: string; button: string; spinner: string }
  /** Stands below the button. */
  children?: ReactNode
}

export const NO_MESSAGE = 'Please Add Seller Message'

/** Writes to the other side of a sale. The text stays until the service has taken it. */
export function MessageBox({ to, send, testIDs, children }: MessageBoxProps) {
  const [text, setText] = useState('')
  const [submit, isSending] = useOneAtATime(async () => {
    // What was typed meanwhile is not sent yet.
    if (await send(text)) setText((now) => (now.startsWith(text) ? now.slice(text.length) : now))
  })
  const heading = joined(' ', translate('Send'), to, translate('AMessage'))

  return (
    <Box>
      <Heading>{heading}</Heading>
      <TextField
        multiline
        label={heading}
        placeholder="Type something..."
        testID={testIDs?.input}
        value={text}
        onChangeText={setText}
        style={{ minHeight: 90 }}
      />
      <Button
        {...compact}
        {...disabledWhile(isSending, 0.6)}
        minHeight={46}
        label={translate('SendMessage')}
        loading={isSending}
        testID={testIDs?.button}
        spinnerTestID={testIDs?.spinner}
        onPress={() => submit()}
      />
      {children}
    </Box>
  )
}
