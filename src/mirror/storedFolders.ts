import type { CollectionItem } from '@/mirror/schema'
import type { Folder } from '@/state/records'

/** The folders that the stored copies name, for when the service can't be reached. Empty ones are missing. */
export function storedFolders(copies: readonly CollectionItem[]): Folder[] {
  const folders = new Map<number, Folder>()
  for (const { folder } of copies) {
    if (!folder) continue
    const { vellomiId: id, name } = folder
    folders.set(id, { id, name, count: (folders.get(id)?.count ?? 0) + 1 })
  }
  const inOrder = [...folders.values()].sort((one, other) => one.id - other.id)
  return [{ id: 0, name: 'All', count: copies.length }, ...inOrder]
}
