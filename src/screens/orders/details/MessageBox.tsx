import { useRef, useState, type ReactNode } from 'react'
import { Button, compact } from '@/components/buttons/Button'
import { TextField } from '@/components/forms/TextField'
import { useKeptForSignIn } from '@/components/forms/useDraft'
import { useFinalPress } from '@/components/hooks/useFinalPress'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { currentOwner } from '@/core/userData'
import { userMap } from '@/core/userMap'
import { translate } from '@/i18n/translate'
import type { Identifier } from '@/state/records'
import { joined } from '@/utils/joined'
import { Box, disabledWhile, Heading } from '../parts'

type MessageBoxProps = {
  saleId: Identifier
  to: string | undefined
  /** Gets the text as it was typed, and resolves to whether it was sent. */
  send: (text: string) => Promise<boolean>
  testIDs?: { input: string; button: string; spinner: string }
  /** Stands below the button. */
  children?: ReactNode
}

export const NO_MESSAGE = 'Please Add Seller Message'

/** Messages that could not be sent, by sale. Their page may have been left by then. */
const unsent = userMap<Identifier, string>()

/** Writes to the other side of a sale. The text stays until the service has taken it. */
export function MessageBox({ saleId, to, send, testIDs, children }: MessageBoxProps) {
  const [text, setText] = useState(() => unsent.get(saleId) ?? '')
  useKeptForSignIn(unsent, saleId, text || undefined)
  /** What was typed last, also when the page was left since. */
  const newest = useRef(text)
  const change = (typed: string) => {
    newest.current = typed
    // A refused text that is typed on is kept as it stands.
    if (unsent.has(saleId)) unsent.set(saleId, typed)
    setText(typed)
  }
  const [submit, isSending] = useOneAtATime(async () => {
    const owner = currentOwner()
    // A page that is opened meanwhile must not invite to send it again.
    unsent.delete(saleId)
    const isSent = await send(text)
    if (owner !== currentOwner()) return
    const typed = newest.current
    if (!isSent) return unsent.set(saleId, typed || text)
    // What was typed meanwhile is not sent yet.
    change(typed.startsWith(text) ? typed.slice(text.length) : typed)
  })
  const sendOnce = useFinalPress(() => submit())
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
        onChangeText={change}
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
        onPress={sendOnce}
      />
      {children}
    </Box>
  )
}
