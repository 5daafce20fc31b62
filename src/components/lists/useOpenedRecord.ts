import { useAction } from '@/components/hooks/useAction'
import type { Identifier } from '@/state/records'
import type { Creator } from '@/state/slice'

type Row = { id: Identifier; status?: string }
type List<Item> = {
  items: readonly Item[]
  change: (to: (items: readonly Item[]) => readonly Item[]) => void
}

/**
 * Updates a row with what the record's own page has loaded, even while the list is out of sight. If its status differs, it
 * may no longer match the filter, and `renewOnReturn` is called.
 */
export function useOpenedRecord<Item extends Row>(
  read: Creator<Item>,
  list: List<Item>,
  renewOnReturn: () => void,
) {
  useAction(read, (record) => {
    const isSame = ({ id }: Item) => String(id) === String(record.id)
    if (list.items.find(isSame)?.status !== record.status) renewOnReturn()
    list.change((items) => items.map((item) => (isSame(item) ? record : item)))
  })
}
