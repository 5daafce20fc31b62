import { openDB } from 'idb'
import type { BlockStore } from './blockStore'

export const openBlockStore = async (): Promise<BlockStore> => {
  const db = await openDB<{ blocks: { key: string; value: string } }>('mirror', 1, {
    upgrade: (opened) => void opened.createObjectStore('blocks'),
  })

  return {
    keys: () => db.getAllKeys('blocks'),
    read: (key) => db.get('blocks', key),
    async write(texts) {
      const transaction = db.transaction('blocks', 'readwrite')
      const requests = [...texts].map(([key, text]) =>
        text === null ? transaction.store.delete(key) : transaction.store.put(text, key),
      )
      await Promise.all([...requests, transaction.done])
    },
    // Browsers have locks only in a secure context.
    withLock: (work) => navigator.locks?.request('mirror', work) ?? work(),
  }
}
