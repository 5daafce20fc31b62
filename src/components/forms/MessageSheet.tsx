import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { Keyboard } from 'react-native'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { translate } from '@/i18n/translate'
import { composeMessageToUser } from '@/state/actions/messages'
import { useAppDispatch } from '@/state/hooks'
import type { MessageDraft } from './messageDraft'
import { MessageForm, type MessageFormProps } from './MessageForm'

/** Every opening starts anew, with the given texts. */
export type MessageSheetHandle = { open: (initial?: Partial<MessageDraft>) => void }

type MessageSheetProps = Pick<MessageFormProps, 'isRecipientFixed' | 'onPressSend'> & {
  ref: Ref<MessageSheetHandle>
  onCancel?: () => void
  /** A draft has passed the check and is about to go out. */
  onSending?: (draft: MessageDraft) => void
}

/** Writes and sends a message to a user. It closes once the service has taken it; a refused one keeps its text. */
export function MessageSheet({ ref, onCancel, onSending, ...form }: MessageSheetProps) {
  const dispatch = useAppDispatch()
  const sheet = useRef<SheetHandle>(null)
  const openings = useRef(0)
  const [opening, setOpening] = useState<{ number: number; initial?: Partial<MessageDraft> }>({ number: 0 })

  useImperativeHandle(ref, () => ({
    open: (initial) => {
      openings.current += 1
      setOpening({ number: openings.current, initial })
      sheet.current?.open()
    },
  }))

  const send = async (draft: MessageDraft) => {
    onSending?.(draft)
    const status = await dispatch(composeMessageToUser(draft))
    // A slow reply must not close the sheet over the next message.
    if (status === 204 && opening.number === openings.current) sheet.current?.close()
    return status
  }

  const cancel = () => {
    sheet.current?.close()
    onCancel?.()
  }

  return (
    <Sheet
      ref={sheet}
      title={translate('NewMessage')}
      isFull
      hasOwnHeader
      hasOwnScrolling
      onClose={() => Keyboard.dismiss()}
    >
      <MessageForm key={opening.number} {...form} initial={opening.initial} onCancel={cancel} onSend={send} />
    </Sheet>
  )
}
