import type { KeyValueStore } from './keyValueStore'

/** Makes the store hold these values and no others. */
export const replaceValues = (store: KeyValueStore, values: Record<string, string | boolean>): void => {
  for (const key of store.getAllKeys()) if (!(key in values)) store.remove(key)
  for (const [key, value] of Object.entries(values)) store.set(key, value)
}
