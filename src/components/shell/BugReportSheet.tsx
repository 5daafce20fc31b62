import { useEffect, useState } from 'react'
import { userMap } from '@/core/userMap'
import { bugReporter } from '@/platform/bugReporter'
import { Button } from '@/components/buttons/Button'
import { PromptSheet } from './PromptSheet'
import { Text } from '@/components/primitives/Text'
import { TextField } from '@/components/forms/TextField'

const QUESTION = 'What went wrong, or what could be better?'

/** It stands above every screen, and so outlives the user who has typed. */
const unsent = userMap<'report', string>()

/** The entry screen of the bug reporter. What was typed stays until it has been sent. */
export function BugReportSheet() {
  const [isOpen, setIsOpen] = useState(false)
  const [text, setText] = useState('')
  const [state, setState] = useState<'writing' | 'sending' | 'failed' | 'sent'>('writing')

  useEffect(
    () =>
      bugReporter.onShow(() => {
        setText(unsent.get('report') ?? '')
        setState('writing')
        setIsOpen(true)
      }),
    [],
  )

  const send = async () => {
    setState('sending')
    try {
      await bugReporter.sendReport(text.trim())
      unsent.delete('report')
      setText('')
      setState('sent')
    } catch {
      setState('failed')
    }
  }

  return (
    <PromptSheet isOpen={isOpen} title="Report a bug" onDismiss={() => setIsOpen(false)}>
      {state === 'sent' ? (
        <>
          <Text variant="F400S16" color="textPrimary" role="status">
            Thank you. Your report has arrived.
          </Text>
          <Button label="Close" onPress={() => setIsOpen(false)} />
        </>
      ) : (
        <>
          <Text variant="F400S16" color="textPrimary">
            {QUESTION}
          </Text>
          <TextField
            multiline
            label={QUESTION}
            value={text}
            onChangeText={(typed) => {
              unsent.set('report', typed)
              setText(typed)
            }}
            editable={state !== 'sending'}
          />
          {state === 'failed' && (
            <Text variant="F400S14" color="textPrimary" role="alert">
              Your report could not be sent. Check your connection and try again.
            </Text>
          )}
          <Button
            label="Send"
            onPress={send}
            loading={state === 'sending'}
            disable={!text.trim() || state === 'sending'}
          />
        </>
      )}
    </PromptSheet>
  )
}
