import { useEffect, useState } from 'react'
import { formDrafts } from '@/core/formDrafts'
import { bugReporter } from '@/platform/bugReporter'
import { Button } from '@/components/buttons/Button'
import { BusyFields } from '@/components/forms/BusyFields'
import { FieldError } from '@/components/forms/FieldError'
import { PromptSheet } from './PromptSheet'
import { Text } from '@/components/primitives/Text'
import { TextField } from '@/components/forms/TextField'
import { useFormDraft, useWhenAccepted } from '@/components/forms/useFormDraft'

const QUESTION = 'What went wrong, or what could be better?'

const reports = formDrafts<{ text: string }>()
const EMPTY = { text: '' }

/** The entry screen of the bug reporter. What was typed stays until it has been sent. */
export function BugReportSheet() {
  const [isOpen, setIsOpen] = useState(false)
  const [end, setEnd] = useState<'sent' | 'failed'>()
  const { values, isSending, change, send } = useFormDraft(reports, 'report', EMPTY, { isKept: true })
  const text = values.text.trim()
  useWhenAccepted(reports, 'report', () => setEnd('sent'))

  useEffect(
    () =>
      bugReporter.onShow(() => {
        setEnd(undefined)
        setIsOpen(true)
      }),
    [],
  )

  const submit = () => {
    setEnd(undefined)
    send(() =>
      bugReporter.sendReport(text).then(
        () => true,
        () => {
          setEnd('failed')
          return false
        },
      ),
    )
  }

  return (
    <PromptSheet isOpen={isOpen} title="Report a bug" onDismiss={() => setIsOpen(false)}>
      {end === 'sent' ? (
        <>
          <Text variant="F400S16" color="textPrimary" role="status">
            Thank you. We have received your report.
          </Text>
          <Button label="Close" onPress={() => setIsOpen(false)} />
        </>
      ) : (
        <>
          <Text variant="F400S16" color="textPrimary">
            {QUESTION}
          </Text>
          <BusyFields isBusy={isSending}>
            <TextField
              multiline
              label={QUESTION}
              value={values.text}
              onChangeText={(typed) => change({ text: typed })}
            />
          </BusyFields>
          {end === 'failed' && (
            <FieldError
              variant="F400S14"
              color="textPrimary"
              message="Your report could not be sent. Check your connection and try again."
            />
          )}
          <Button label="Send" onPress={submit} loading={isSending} disable={!text || isSending} />
        </>
      )}
    </PromptSheet>
  )
}
