import type { KeyValueStore } from './keyValueStore.types'
import { subscribeTo } from './subscribeTo'

export type { KeyValueStore }

type Value = string | boolean | number

const decode = (text: string | null): unknown => {
  if (text === null) return undefined
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}

/** A browser that is set to keep nothing refuses even the question. */
const browserStorage = (): Storage | undefined => {
  try {
    return window.localStorage
  } catch {
    return undefined
  }
}

/**
 * Opens the store of that id, or the default one. The values lie in the browser's local storage as JSON, so
 * that the boolean true and the text "true" stay apart.
 */
export const openKeyValueStore = (id = 'default'): KeyValueStore => {
  const prefix = `vellomi/${id}/`
  const saved = browserStorage()
  const listeners = new Set<(key: string) => void>()
  // What the browser had no room for lives until the page is closed.
  const unsaved = new Map<string, Value>()

  const notify = (key: string) => listeners.forEach((listener) => listener(key))
  const read = (key: string) =>
    unsaved.has(key) ? unsaved.get(key) : decode(saved?.getItem(prefix + key) ?? null)

  window.addEventListener('storage', ({ key }) => {
    if (key?.startsWith(prefix)) notify(key.slice(prefix.length))
  })

  const getAllKeys = () => {
    const savedKeys = Object.keys(saved ?? {}).filter((key) => key.startsWith(prefix))
    return [...savedKeys.map((key) => key.slice(prefix.length)), ...unsaved.keys()]
  }

  return {
    getString: (key) => {
      const value = read(key)
      return typeof value === 'string' ? value : undefined
    },
    getBoolean: (key) => {
      const value = read(key)
      return typeof value === 'boolean' ? value : undefined
    },
    getNumber: (key) => {
      const value = read(key)
      return typeof value === 'number' ? value : undefined
    },
    set: (key, value) => {
      unsaved.delete(key)
      try {
        if (!saved) throw new Error('There is no storage.')
        saved.setItem(prefix + key, JSON.stringify(value))
      } catch {
        saved?.removeItem(prefix + key)
        unsaved.set(key, value)
      }
      notify(key)
    },
    remove: (key) => {
      saved?.removeItem(prefix + key)
      unsaved.delete(key)
      notify(key)
    },
    getAllKeys,
    contains: (key) => read(key) !== undefined,
    onChange: subscribeTo(listeners),
  }
}
