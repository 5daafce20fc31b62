import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey as Event } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { clearMessageDetails, getMessageDetail } from '@/state/actions/messages'
import { useAppDispatch } from '@/state/hooks'
import type { Identifier, Message } from '@/state/records'
import type { FolderName } from './folders'
import { removeLater, removeNow, resumeRemovals, usePendingRemovals } from './pendingRemovals'
import { keyOf, useFolder } from './useFolder'
import { useMessageUpdate } from './useMessageUpdate'

const NOTHING: ReadonlySet<string> = new Set()

export type Inbox = ReturnType<typeof useInbox>

/** The messages of the open folder, without those that are being removed, and all that can be done to them. */
export function useInbox() {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const update = useMessageUpdate()
  const { hiddenIds, canUndo } = usePendingRemovals()
  const resume = useEffectEvent(() => resumeRemovals((ids) => update(ids, { deleted: true })))
  useEffect(() => resume(), [])
  const [selectionMode, setSelectionMode] = useState(false)
  const [marks, setMarks] = useState(NOTHING)
  const [isAllMarked, setAllMarked] = useState(false)
  const [beingRead, setBeingRead] = useState(NOTHING)
  const [opening, setOpening] = useState<Identifier>()

  // "Select all" means the rows that are there, so no page is added while messages are being selected.
  const hasMissedEnd = useRef(false)

  const clearMarks = () => {
    setMarks(NOTHING)
    setAllMarked(false)
  }
  const { list, ...view } = useFolder(clearMarks)
  const isTrash = view.folder === 'Trash'

  // Pages can overlap.
  const loaded = [...new Map(list.items.map((message) => [keyOf(message), message])).values()]
  const messages = loaded
    .filter((message) => !hiddenIds.has(keyOf(message)))
    .map((message) => (beingRead.has(keyOf(message)) ? { ...message, read: true } : message))
  // Only what the list shows can be part of a bulk request.
  const markedIds = messages.filter((message) => marks.has(keyOf(message))).map(({ id }) => id)
  const showsAllMarked = isAllMarked && markedIds.length > 0

  const toggleMark = (message: Message) => {
    const next = new Set(marks)
    if (!next.delete(keyOf(message))) next.add(keyOf(message))
    setMarks(next)
  }

  const [open] = useOneAtATime(async (message: Message) => {
    setOpening(message.id)
    dispatch(clearMessageDetails())
    await dispatch(getMessageDetail({ messageID: message.id }))
    if (!message.read) await update([message.id], { read: true })
    setOpening(undefined)
    if (navigation.isFocused()) showMessage(message, view.folder)
  })

  return {
    ...view,
    list: {
      ...list,
      items: messages,
      loadMore: () => {
        if (selectionMode && messages.length > 0) hasMissedEnd.current = true
        else list.loadMore()
      },
    },
    canUndo,
    open,
    opening,

    selectionMode,
    /** Marks exist only in selection mode, so that nothing is deleted that was not seen ticked. */
    startSelection: () => setSelectionMode(true),
    isMarked: (message: Message) => marks.has(keyOf(message)),
    hasMarks: markedIds.length > 0,
    showsAllMarked,
    toggleMark,
    toggleAll: () => {
      if (showsAllMarked) return clearMarks()
      setMarks(new Set(messages.map(keyOf)))
      setAllMarked(true)
    },
    endSelection: () => {
      clearMarks()
      setSelectionMode(false)
      if (hasMissedEnd.current) list.loadMore()
      hasMissedEnd.current = false
    },

    toggleRead: ({ id, read }: Message) => void update([id], { read: !read }),
    toggleSpam: ({ id }: Message) => void update([id], { spam: view.folder !== 'Spam' }),
    /** Into the trash, or out of it. */
    remove: ({ id }: Message) => {
      void logEvent(Event.INBOX_CLICK_ITEM_MENU_DELETE, { item: id })
      if (isTrash) void update([id], { deleted: false })
      else removeLater([id], (ids) => update(ids, { deleted: true }))
    },
    readMarked: () => {
      void logEvent(Event.INBOX_BULK_READ)
      setBeingRead(marks)
      void update(markedIds, { read: true }).then(() =>
        setBeingRead((now) => (now === marks ? NOTHING : now)),
      )
    },
    removeMarked: () => {
      void logEvent(Event.INBOX_BULK_DELETE)
      const remove = isTrash ? removeNow : removeLater
      remove(markedIds, (ids) => update(ids, { deleted: !isTrash }))
      clearMarks()
    },
  }
}

function showMessage(item: Message, activeTab: FolderName) {
  const { type, order_id, user_role } = item
  if (type !== 'order-notification' || !order_id) openScreen(ROUTES.MESSAGES_DETAILS, { item, activeTab })
  else if (user_role === 'buyer') openScreen(ROUTES.PURCHASE_DETAILS, { purchaseId: order_id })
  else if (user_role === 'seller')
    openScreen(ROUTES.SELLING, { selectedItem: 'Orders', selectedItemId: order_id })
}
