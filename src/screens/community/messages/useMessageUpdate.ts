import { markAsRead } from '@/state/actions/messages'
import { useAppDispatch } from '@/state/hooks'
import type { Identifier } from '@/state/records'

type Change = { read: boolean } | { deleted: boolean } | { spam: boolean }

/** Changes messages on the service. Every change but that of `read` takes them out of their folder. */
export function useMessageUpdate() {
  const dispatch = useAppDispatch()
  return (ids: Identifier[], change: Change) =>
    dispatch(markAsRead({ ids, ...change, instantRemove: !('read' in change) }))
}
