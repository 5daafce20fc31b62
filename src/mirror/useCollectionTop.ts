import { useState } from 'react'
import { z } from 'zod'
import { getItem, setItem } from '@/core/storage'
import { COLLECTION_TOP, database } from './localDatabase'
import type { CollectionItem } from './schema'

const ROWS = 20

const storedTop = z.object({ shownFor: z.string(), total: z.number(), records: z.array(z.unknown()) })

const totals = new WeakMap<readonly CollectionItem[], number>()

/** How many copies a list has or, when it is only the stored top, how many the whole collection has. */
export const countOf = (list: readonly CollectionItem[]) => totals.get(list) ?? list.length

const readTop = () => {
  try {
    const { records, total, shownFor } = storedTop.parse(getItem(COLLECTION_TOP))
    const list = database.newList('CollectionItem')
    for (const record of records) list.add(record)
    totals.set(list.records, total)
    return { shownFor, list: list.records }
  } catch {
    return null
  }
}

/** Saves the first rows of a list that leaves out no copy, for the next start. */
export const keepCollectionTop = <View>(
  username: string,
  view: View,
  rows: readonly (string | CollectionItem)[],
  total: number,
) => {
  // The rows include the titles of sections, each of which has at least one copy.
  const records = rows
    .slice(0, 2 * ROWS)
    .filter((row) => typeof row !== 'string')
    .slice(0, ROWS)
  void setItem(COLLECTION_TOP, { shownFor: JSON.stringify([username, view]), total, records })
}

/**
 * The first copies of the collection as its owner saw it last, when that was with the same view. They are there at
 * once, whereas 50,000 copies take seconds to be read.
 */
export const useCollectionTop = <View>(
  username: string | undefined,
  view: View,
  list: readonly CollectionItem[],
) => {
  const [top, setTop] = useState(readTop)
  // Once the stored copies are read, these are out of date.
  if (top && list.length) setTop(null)

  return username && top?.shownFor === JSON.stringify([username, view]) ? top.list : null
}
