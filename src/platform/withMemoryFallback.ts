import type { KeyValueStore } from './keyValueStore.types'
import { subscribeTo } from './subscribeTo'

/** The underlying storage. Its `set` throws when there is no room. */
type SavedValues = Omit<KeyValueStore, 'onChange'>
type Notify = (key: string) => void

/**
 * A store on top of `saved`. What has no room there is kept in memory until the app ends. `watch` gets a function to
 * call after a change that was made elsewhere, as in another tab.
 */
export function withMemoryFallback(saved: SavedValues, watch?: (notify: Notify) => void): KeyValueStore {
  const unsaved = new Map<string, string | boolean | number>()
  // Called synchronously, or a switch would show its old value for a moment after a press.
  const listeners = new Set<Notify>()
  const notify = (key: string) => listeners.forEach((listener) => listener(key))
  watch?.(notify)

  return {
    getString: (key) => {
      const value = unsaved.get(key)
      return typeof value === 'string' ? value : saved.getString(key)
    },
    getBoolean: (key) => {
      const value = unsaved.get(key)
      return typeof value === 'boolean' ? value : saved.getBoolean(key)
    },
    getNumber: (key) => {
      const value = unsaved.get(key)
      return typeof value === 'number' ? value : saved.getNumber(key)
    },
    set: (key, value) => {
      try {
        saved.set(key, value)
        unsaved.delete(key)
      } catch {
        // Otherwise the next start would read the previous value, such as a consent that has been withdrawn.
        saved.remove(key)
        unsaved.set(key, value)
      }
      notify(key)
    },
    remove: (key) => {
      saved.remove(key)
      unsaved.delete(key)
      notify(key)
    },
    getAllKeys: () => [...new Set([...saved.getAllKeys(), ...unsaved.keys()])],
    contains: (key) => unsaved.has(key) || saved.contains(key),
    onChange: subscribeTo(listeners),
  }
}
