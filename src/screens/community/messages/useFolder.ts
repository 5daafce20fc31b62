import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { useSliceList } from '@/components/lists/useSliceList'
import { useQuestion } from '@/components/loading/useQuestion'
import { getMessages } from '@/state/actions/messages'
import type { Message } from '@/state/records'
import { folderValues, type FolderName } from './folders'

const PAGE = 20

export const keyOf = ({ id }: Message) => String(id)

/** The messages of the chosen folder, page by page. `onFirstPage` is called when they are asked for anew. */
export function useFolder(onFirstPage: () => void) {
  const { question, query, ask } = useQuestion({ folder: 'Inbox' as FolderName, isUnreadOnly: false })
  const { folder, isUnreadOnly } = question

  const list = useSliceList(query, {
    load: (nextPage, rows = 0) => {
      if (!nextPage && !rows) onFirstPage()
      const per_page = Math.max(PAGE, rows)
      return getMessages({
        folder: folderValues[folder],
        unread_only: isUnreadOnly,
        page: 1,
        per_page,
        nextPage,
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
  useWhenChanged('messages', list.renew)

  return {
    list,
    folder,
    isUnreadOnly,
    choose: (chosen: FolderName) => ask({ folder: chosen, isUnreadOnly: false }),
    toggleUnreadOnly: () => ask({ isUnreadOnly: !isUnreadOnly }),
  }
}
