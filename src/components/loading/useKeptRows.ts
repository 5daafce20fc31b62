import { useState } from 'react'
import type { ListState } from './listState'

type Change<Item> = (to: (items: readonly Item[]) => readonly Item[]) => void

/**
 * For a list whose queries are sorts and filters of one subject: when the first page of another query fails, the rows
 * from before it show again. They get no further pages, and `retry` asks for the new query.
 */
export function useKeptRows<Item>(list: ListState<Item> & { change?: Change<Item> }) {
  const { items, total, isLoading, failed } = list
  const [kept, setKept] = useState({ items, total })
  if (!isLoading && failed !== 'first' && items !== kept.items) setKept({ items, total })

  const change: Change<Item> = (to) => {
    list.change?.(to)
    setKept((now) => ({ ...now, items: to(now.items) }))
  }
  return { ...list, ...(failed === 'first' && kept), change }
}
