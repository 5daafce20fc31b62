import { database } from './localDatabase'

export type ListType = 'CollectionItem' | 'WantlistItem'
type Change = () => void

/** For each request for a list that is not answered yet: the changes that were made here since it was sent. */
const recordings = { CollectionItem: new Set<Change[]>(), WantlistItem: new Set<Change[]>() }

/**
 * Changes the stored collection or wantlist. A reply that is still on its way may not know of the change, which is
 * therefore made again once that reply is stored.
 */
export const changeList = (type: ListType, change: Change) => {
  database.write(change)
  for (const changes of recordings[type]) changes.push(change)
}

/**
 * Call this before a list is requested, and the returned function before the reply is stored. That one returns another,
 * which makes the recorded changes again, to be called in the same write.
 */
export const recordChanges = (type: ListType) => {
  const changes: Change[] = []
  recordings[type].add(changes)
  return (): Change => {
    recordings[type].delete(changes)
    return () => changes.forEach(changeIfFit)
  }
}

/** Makes one change of a write, or leaves it out when the database refuses the record. */
export const changeIfFit = (change: Change) => {
  try {
    change()
  } catch {
    // The other changes must be made all the same.
  }
}
