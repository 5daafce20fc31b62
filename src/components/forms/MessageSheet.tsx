import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { Keyboard } from 'react-native'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { currentSession } from '@/core/sessionEnd'
import { sessionMap } from '@/core/sessionMap'
import { translate } from '@/i18n/translate'
import { composeMessageToUser } from '@/state/actions/messages'
import { useAppDispatch } from '@/state/hooks'
import type { MessageDraft } from './messageDraft'
import { ReplyBottomSheetContent, type ReplyBottomSheetContentProps } from './ReplyBottomSheetContent'

/** `given` holds the texts that the sheet was opened with. */
type Opening = { number: number; given: string; initial?: Partial<MessageDraft> }

/** Messages that could not be sent, by the texts that they began with. */
const unsent = sessionMap<string, MessageDraft>()

/** Every opening starts anew with the given texts, unless a message was closed that could not be sent. */
export type MessageSheetHandle = { open: (initial?: Partial<MessageDraft>) => void }

type MessageSheetProps = Pick<ReplyBottomSheetContentProps, 'isRecipientFixed' | 'onPressSend'> & {
  ref: Ref<MessageSheetHandle>
  /** The part of the screen that it fills. */
  height?: `${number}%`
  onCancel?: () => void
  /** A draft has passed the check and is about to go out. */
  onSending?: (draft: MessageDraft) => void
}

/** Writes and sends a message to a user. It closes once the service has taken it; a refused one keeps its text. */
export function MessageSheet({ ref, height, onCancel, onSending, ...form }: MessageSheetProps) {
  const dispatch = useAppDispatch()
  const sheet = useRef<SheetHandle>(null)
  // The number of the opening that is in sight.
  const shown = useRef<number>(null)
  const [opening, setOpening] = useState<Opening>({ number: 0, given: '' })

  useImperativeHandle(ref, () => ({
    open: (initial) => {
      shown.current = opening.number + 1
      const given = JSON.stringify(initial ?? {})
      setOpening({ number: shown.current, given, initial: unsent.get(given) ?? initial })
      unsent.delete(given)
      sheet.current?.open()
    },
  }))

  const send = async (draft: MessageDraft) => {
    onSending?.(draft)
    const session = currentSession()
    const status = await dispatch(composeMessageToUser(draft))
    if (status === 204) unsent.delete(opening.given)
    else if (session === currentSession()) unsent.set(opening.given, draft)
    // A slow reply may find the sheet closed, or open for the next message.
    const isShown = opening.number === shown.current
    if (status === 204 && isShown) sheet.current?.close()
    if (status === 404 && !isShown) showErrorMessage(translate('usernameDoesNotExist'))
    return status
  }

  const closed = () => {
    shown.current = null
    Keyboard.dismiss()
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
      height={height}
      hasOwnHeader
      hasOwnScrolling
      onClose={closed}
    >
      <ReplyBottomSheetContent
        key={opening.number}
        {...form}
        initial={opening.initial}
        onDismiss={cancel}
        onSend={send}
      />
    </Sheet>
  )
}
