import { database } from './localDatabase'

export type ListType = 'CollectionItem' | 'WantlistItem'
type Change = () => void

/** The changes made here since each reply was asked for that is still on its way. */
const recordings = { CollectionItem: new Set<Change[]>(), WantlistItem: new Set<Change[]>() }

/**
 * Changes the stored collection or wantlist. What the service sends at the moment may be older than the change, so the
 * change is made again on that.
 */
export const changeList = (type: ListType, change: Change) => {
  database.write(change)
  for (const changes of recordings[type]) changes.push(change)
}

/**
 * Call it before a list is asked for. It gives the function that ends the recording, and that one gives the change to
 * make once the reply is stored, within the same write.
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
    // The others are to be made all the same.
  }
}
