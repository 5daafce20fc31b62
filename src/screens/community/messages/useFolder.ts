import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useSliceList } from '@/components/lists/useSliceList'
import { getMessages } from '@/state/actions/messages'
import { folderValues, type FolderName } from './folders'

const PAGE = 20

/** The messages of the chosen folder, page by page. `onFirstPage` hears of every new start of the list. */
export function useFolder(onFirstPage: () => void) {
  // Choosing the open folder once more loads it again, hence the count.
  const [view, setView] = useState({ folder: 'Inbox' as FolderName, isUnreadOnly: false, choices: 0 })
  const { folder, isUnreadOnly } = view
  const pageOf = (page: number) =>
    getMessages({ folder: folderValues[folder], unread_only: isUnreadOnly, page, per_page: PAGE })
  const lastGap = useRef('')

  const list = useSliceList(JSON.stringify(view), {
    load: (nextPage) => (dispatch, getState) => {
      if (!nextPage) {
        onFirstPage()
        lastGap.current = ''
        return dispatch(pageOf(1))
      }
      // When messages have left the list, later ones have moved up into loaded pages: the next link would skip them.
      const slice = getState().getMessages
      const listed = slice.getMessageData.filter(({ read }) => !(isUnreadOnly && read))
      const count = new Set(listed.map(({ id }) => String(id))).size
      const gap = `${count} of ${slice.getMessageTotalItems}`
      if (count >= slice.getMessageCurrentPage * PAGE || gap === lastGap.current)
        return dispatch(getMessages({ nextPage }))
      return dispatch(pageOf(Math.floor(count / PAGE) + 1)).then(() => {
        // A gap that asking again does not close is not asked for twice.
        if (!getState().getMessages.getMessageError) lastGap.current = gap
      })
    },
    select: ({ getMessages: slice }) => ({
      items: slice.getMessageData,
      isLoading: slice.getMessageLoading,
      error: slice.getMessageError,
      nextPage: slice.getMessageNextPageUrl,
      total: slice.getMessageTotalItems,
    }),
  })

  // A list without rows reports no end, so it would pass for an empty folder.
  const isUsedUp = list.items.length === 0 && Boolean(list.total)
  const loadMore = useEffectEvent(() => list.loadMore())
  useEffect(() => {
    if (isUsedUp) loadMore()
  }, [isUsedUp])

  return {
    list,
    folder,
    isUnreadOnly,
    choose: (chosen: FolderName) =>
      setView({ folder: chosen, isUnreadOnly: false, choices: view.choices + 1 }),
    toggleUnreadOnly: () => setView({ ...view, isUnreadOnly: !isUnreadOnly }),
  }
}
