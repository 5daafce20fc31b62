import type { KeyValueStore } from './keyValueStore.types'
import { subscribeTo } from './subscribeTo'

/** Where the values lie. Its `set` fails when there is no room. */
type SavedValues = Omit<KeyValueStore, 'onChange'>
type Notify = (key: string) => void

/**
 * A store over these values. What they have no room for lives until the app ends. `watch` gets what to call for a change
 * that was made elsewhere, as in another tab.
 */
export function storeOver(saved: SavedValues, watch?: (notify: Notify) => void): KeyValueStore {
  const unsaved = new Map<string, string | boolean | number>()
  // They hear at once, or a pressed switch would have its old value for a moment.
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
        // Or the next start would find the value before it, such as a consent that was withdrawn.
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
