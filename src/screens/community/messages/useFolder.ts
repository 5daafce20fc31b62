import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { useAction } from '@/components/hooks/useAction'
import { restPage } from '@/components/loading/listPages'
import { useListCriteria } from '@/components/loading/useListCriteria'
import { usePagedList } from '@/components/loading/usePagedList'
import { getMessages, updateMessages } from '@/state/actions/messages'
import { useAppDispatch } from '@/state/hooks'
import type { Message } from '@/state/records'
import { updated } from '@/state/slices/messages'
import { folderValues, type FolderName } from './folders'

const PAGE = 20

export const keyOf = ({ id }: Message) => String(id)

/** The messages of the chosen folder, page by page. `onFirstPage` is called when the list starts over. */
export function useFolder(onFirstPage: () => void) {
  const { criteria, query, ask } = useListCriteria({ folder: 'Inbox' as FolderName, isUnreadOnly: false })
  const { folder, isUnreadOnly } = criteria

  const dispatch = useAppDispatch()
  const list = usePagedList(query, async (nextPage?: string, rows = 0) => {
    if (!nextPage && !rows) onFirstPage()
    const per_page = Math.max(PAGE, rows)
    const asked = { folder: folderValues[folder], unread_only: isUnreadOnly, page: 1, per_page, nextPage }
    const page = await dispatch(getMessages(asked))
    return restPage(page?.items, page?.pagination)
  })
  useWhenChanged('messages', list.renew)
  useAction(updateMessages, (update) => list.change((messages) => updated(messages, update)))

  return {
    list,
    folder,
    isUnreadOnly,
    choose: (chosen: FolderName) => ask({ folder: chosen, isUnreadOnly: false }),
    toggleUnreadOnly: () => ask({ isUnreadOnly: !isUnreadOnly }),
  }
}
