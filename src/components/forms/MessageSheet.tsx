import { use, useEffect, useImperativeHandle, useRef, useState, type Ref } from 'react'
import { Keyboard } from 'react-native'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { SheetClosingContext } from '@/components/sheets/SheetClosingContext'
import { currentOwner } from '@/core/userData'
import { userMap } from '@/core/userMap'
import { translate } from '@/i18n/translate'
import { composeMessageToUser } from '@/state/actions/messages'
import { useAppDispatch } from '@/state/hooks'
import { EMPTY_DRAFT, type MessageDraft } from './messageDraft'
import { ReplyBottomSheetContent, type ReplyBottomSheetContentProps } from './ReplyBottomSheetContent'
import { useDraft } from './useDraft'

/** Messages that are not sent yet, by the texts that they began with. */
const unsent = userMap<string, MessageDraft>()

/** Every opening starts anew with the given texts, unless there is a message that was kept. */
export type MessageSheetHandle = { open: (initial?: Partial<MessageDraft>) => void }

type MessageSheetProps = Pick<ReplyBottomSheetContentProps, 'isRecipientFixed' | 'onPressSend'> & {
  ref: Ref<MessageSheetHandle>
  /** The part of the screen that it fills. */
  height?: `${number}%`
  /** Closing the sheet keeps what was typed; only "Cancel" drops it. Otherwise that holds for what could not be sent. */
  keepsText?: boolean
  onCancel?: () => void
  /** A draft has passed the check and is about to go out. */
  onSending?: (draft: MessageDraft) => void
}

/** Writes and sends a message to a user. It closes once the service has taken it; a refused one keeps its text. */
export function MessageSheet({ ref, height, ...form }: MessageSheetProps) {
  const sheet = useRef<SheetHandle>(null)
  const [given, setGiven] = useState<Partial<MessageDraft>>({})

  useImperativeHandle(ref, () => ({
    open: (initial = {}) => {
      setGiven(initial)
      sheet.current?.open()
    },
  }))

  return (
    <Sheet
      ref={sheet}
      title={translate('NewMessage')}
      isFull
      height={height}
      hasOwnHeader
      hasOwnScrolling
      onClose={() => Keyboard.dismiss()}
    >
      {/* A sheet first shows what it was given last time, so other texts need another form. */}
      <MessageForm key={JSON.stringify(given)} {...form} given={given} close={() => sheet.current?.close()} />
    </Sheet>
  )
}

type MessageFormProps = Omit<MessageSheetProps, 'ref' | 'height'> & {
  given: Partial<MessageDraft>
  close: () => void
}

function MessageForm({ given, keepsText, close, onCancel, onSending, ...form }: MessageFormProps) {
  const dispatch = useAppDispatch()
  const key = JSON.stringify(given)
  const isShown = useIsShown()
  const [draft, change] = useDraft(unsent, key, { ...EMPTY_DRAFT, ...given }, keepsText)

  const send = async (draft: MessageDraft) => {
    onSending?.(draft)
    const owner = currentOwner()
    // A sheet that is opened again meanwhile must not invite to send the same message twice.
    unsent.delete(key)
    const status = await dispatch(composeMessageToUser(draft))
    // It is there already when it was typed on meanwhile.
    if (status !== 204 && owner === currentOwner() && !unsent.has(key)) unsent.set(key, draft)
    // A slow reply may find the sheet closed, or open for the next message.
    if (status === 204 && isShown.current) {
      unsent.delete(key)
      close()
    }
    if (status === 404 && !isShown.current) showErrorMessage(translate('usernameDoesNotExist'))
    return status
  }

  const cancel = () => {
    unsent.delete(key)
    close()
    onCancel?.()
  }

  return (
    <ReplyBottomSheetContent {...form} draft={draft} onChange={change} onDismiss={cancel} onSend={send} />
  )
}

/** Whether the sheet around this form is open, and not on its way out. */
function useIsShown() {
  const isClosing = use(SheetClosingContext)
  const isShown = useRef(false)
  useEffect(() => {
    isShown.current = !isClosing
    return () => {
      isShown.current = false
    }
  }, [isClosing])
  return isShown
}
