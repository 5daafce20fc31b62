import { useEffect, useState } from 'react'
import { z } from 'zod'
import { getItem, setItem } from '@/core/storage'
import { COLLECTION_TOP, database } from './localDatabase'
import type { CollectionItem } from './schema'

const ROWS = 20

const storedTop = z.object({ shownFor: z.string(), total: z.number(), records: z.array(z.unknown()) })

const readTop = () => {
  try {
    const { records, ...top } = storedTop.parse(getItem(COLLECTION_TOP))
    const list = database.newList('CollectionItem')
    for (const record of records) list.add(record)
    return { ...top, list: list.records }
  } catch {
    return null
  }
}

/**
 * The first copies of the collection as its owner saw it last, when that was with the same view. They are there at
 * once, whereas 50,000 copies take seconds to be read.
 */
export const useCollectionTop = <View>(
  username: string | undefined,
  view: View,
  shown: { readonly view?: View; readonly list: readonly CollectionItem[] },
  /** Whether `shown` leaves out nothing. */
  isWhole: boolean,
) => {
  const [top, setTop] = useState(readTop)
  // Once the stored copies are read, these are out of date.
  if (top && shown.list.length) setTop(null)

  useEffect(() => {
    const { list } = shown
    if (!username || !isWhole || !list.length) return
    const shownFor = JSON.stringify([username, shown.view])
    void setItem(COLLECTION_TOP, { shownFor, total: list.length, records: list.slice(0, ROWS) })
  }, [username, shown, isWhole])

  return username && top?.shownFor === JSON.stringify([username, view]) ? top : null
}
