import { useShrinkingList } from '@/components/lists/useShrinkingList'
import { useQuestion } from '@/components/loading/useQuestion'
import { getMessages } from '@/state/actions/messages'
import type { Message } from '@/state/records'
import { folderValues, type FolderName } from './folders'

const PAGE = 20

export const keyOf = ({ id }: Message) => String(id)

/** The messages of the chosen folder, page by page. `onFirstPage` is called whenever the first page is asked for. */
export function useFolder(onFirstPage: () => void) {
  const { question, query, ask } = useQuestion({ folder: 'Inbox' as FolderName, isUnreadOnly: false })
  const { folder, isUnreadOnly } = question
  const pageOf = (page: number) =>
    getMessages({ folder: folderValues[folder], unread_only: isUnreadOnly, page, per_page: PAGE })

  const list = useShrinkingList(query, {
    keyOf,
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
    choose: (chosen: FolderName) => ask({ folder: chosen, isUnreadOnly: false }),
    toggleUnreadOnly: () => ask({ isUnreadOnly: !isUnreadOnly }),
  }
}
