import { useState } from 'react'
import { useShrinkingList } from '@/components/lists/useShrinkingList'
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

  const list = useShrinkingList(JSON.stringify(view), {
    perPage: PAGE,
    load: (nextPage) => {
      if (nextPage) return getMessages({ nextPage })
      onFirstPage()
      return pageOf(1)
    },
    loadPage: pageOf,
    select: ({ getMessages: slice }) => ({
      items: slice.getMessageData,
      isLoading: slice.getMessageLoading,
      error: slice.getMessageError,
      nextPage: slice.getMessageNextPageUrl,
      page: slice.getMessageCurrentPage,
      total: slice.getMessageTotalItems,
    }),
    isListed: ({ read }) => !(isUnreadOnly && read),
  })

  return {
    list,
    folder,
    isUnreadOnly,
    choose: (chosen: FolderName) =>
      setView({ folder: chosen, isUnreadOnly: false, choices: view.choices + 1 }),
    toggleUnreadOnly: () => setView({ ...view, isUnreadOnly: !isUnreadOnly }),
  }
}
