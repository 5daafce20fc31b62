import { use, useEffect, useImperativeHandle, useRef, useState, type Ref } from 'react'
import { Keyboard } from 'react-native'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { SheetClosingContext } from '@/components/sheets/SheetClosingContext'
import { formDrafts } from '@/core/formDrafts'
import { translate } from '@/i18n/translate'
import { composeMessageToUser } from '@/state/actions/messages'
import { useAppDispatch } from '@/state/hooks'
import type { Identifier } from '@/state/records'
import { EMPTY_DRAFT, type MessageDraft } from './messageDraft'
import { ReplyBottomSheetContent, type ReplyBottomSheetContentProps } from './ReplyBottomSheetContent'
import { useFormDraft, useWhenAccepted } from './useFormDraft'

const messages = formDrafts<MessageDraft>()

let newForms = 0

/**
 * A reply, or any other message with a given subject, always gets the same form. A new message does not wait until the
 * last one has been sent: it gets a form of its own, unless there is one whose message could not be sent.
 */
function formOf(given: Partial<MessageDraft>, answered?: Identifier) {
  const name = JSON.stringify([given, answered])
  if (given.subject !== undefined) return name
  const isFree = (form: string) => form.startsWith(name) && !messages.isSent(form)
  return messages.keys().find(isFree) ?? `${name} ${(newForms += 1)}`
}

/**
 * Every opening starts with the given texts, unless there is a message that was kept or is on its way. A reply names the
 * message that it answers, as others may have the same subject.
 */
export type MessageSheetHandle = { open: (initial?: Partial<MessageDraft>, answered?: Identifier) => void }

type MessageSheetProps = Pick<ReplyBottomSheetContentProps, 'isRecipientFixed' | 'onPressSend'> & {
  ref: Ref<MessageSheetHandle>
  /** The part of the screen that it fills. */
  height?: `${number}%`
  /** Closing the sheet keeps the typed text; only "Cancel" drops it. Otherwise only a message that could not be sent is kept. */
  keepsText?: boolean
  onCancel?: () => void
  /** A draft has passed the check and is about to go out. */
  onSending?: (draft: MessageDraft) => void
}

/** Writes and sends a message to a user. It closes once the service has accepted it; a refused one keeps its text. */
export function MessageSheet({ ref, height, ...props }: MessageSheetProps) {
  const sheet = useRef<SheetHandle>(null)
  const [{ form, given }, setOpened] = useState<{ form: string; given: Partial<MessageDraft> }>({
    form: '',
    given: {},
  })

  useImperativeHandle(ref, () => ({
    open: (initial = {}, answered) => {
      setOpened({ form: formOf(initial, answered), given: initial })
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
      {/* A sheet first shows its previous content, so each form is mounted anew. */}
      <MessageForm key={form} {...props} form={form} given={given} close={() => sheet.current?.close()} />
    </Sheet>
  )
}

type MessageFormProps = Omit<MessageSheetProps, 'ref' | 'height'> & {
  form: string
  given: Partial<MessageDraft>
  close: () => void
}

function MessageForm({ form, given, keepsText, close, onCancel, onSending, ...props }: MessageFormProps) {
  const dispatch = useAppDispatch()
  const isShown = useIsShown()
  const { values, change, isSending, send, drop, cancel } = useFormDraft(
    messages,
    form,
    { ...EMPTY_DRAFT, ...given },
    { isKept: keepsText },
  )
  useWhenAccepted(messages, form, close)
  const [isRecipientUnknown, setRecipientUnknown] = useState(false)

  const sendDraft = () =>
    send(async () => {
      onSending?.(values)
      const status = await dispatch(composeMessageToUser(values))
      setRecipientUnknown(status === 404)
      if (status === 404 && !isShown.current) showErrorMessage(translate('usernameDoesNotExist'))
      return status === 204
    })

  const dismiss = () => {
    drop()
    cancel(close)
    onCancel?.()
  }

  return (
    <ReplyBottomSheetContent
      {...props}
      draft={values}
      isRecipientUnknown={isRecipientUnknown}
      isSending={isSending}
      onChange={change}
      onDismiss={dismiss}
      onSend={sendDraft}
    />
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
