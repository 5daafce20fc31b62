import { createMMKV } from 'react-native-mmkv'
import type { KeyValueStore } from './keyValueStore.types'
import { subscribeTo } from './subscribeTo'

export type { KeyValueStore }

/** Opens the store of that id, or the default one. */
export const openKeyValueStore = (id?: string): KeyValueStore => {
  const store = id ? createMMKV({ id }) : createMMKV()
  // What a full phone has no room for lives until the app ends.
  const unsaved = new Map<string, string | boolean | number>()
  // The package would tell them a task later, and a pressed switch would have its old value until then.
  const listeners = new Set<(key: string) => void>()
  const notify = (key: string) => listeners.forEach((listener) => listener(key))

  return {
    getString: (key) => {
      const value = unsaved.get(key)
      return typeof value === 'string' ? value : store.getString(key)
    },
    getBoolean: (key) => {
      const value = unsaved.get(key)
      return typeof value === 'boolean' ? value : store.getBoolean(key)
    },
    getNumber: (key) => {
      const value = unsaved.get(key)
      return typeof value === 'number' ? value : store.getNumber(key)
    },
    set: (key, value) => {
      try {
        store.set(key, value)
        unsaved.delete(key)
      } catch {
        // Or the next start would find the value before it, such as a consent that was withdrawn.
        store.remove(key)
        unsaved.set(key, value)
      }
      notify(key)
    },
    remove: (key) => {
      store.remove(key)
      unsaved.delete(key)
      notify(key)
    },
    getAllKeys: () => [...new Set([...store.getAllKeys(), ...unsaved.keys()])],
    contains: (key) => unsaved.has(key) || store.contains(key),
    onChange: subscribeTo(listeners),
  }
}
