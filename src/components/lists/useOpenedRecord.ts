import { useAction } from '@/components/hooks/useAction'
import type { Identifier } from '@/state/records'
import type { Creator } from '@/state/slice'

type Row = { id: Identifier; status?: string }
type List<Item> = {
  items: readonly Item[]
  change: (to: (items: readonly Item[]) => readonly Item[]) => void
}

/**
 * Gives a row what its own page has read, also while the list is out of sight. A record that was changed elsewhere may no
 * longer be what the filter asks for: then `renewOnReturn` is called.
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
