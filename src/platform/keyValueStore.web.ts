import type { KeyValueStore } from './keyValueStore.types'
import { withMemoryFallback } from './withMemoryFallback'

export type { KeyValueStore }

const decode = (text: string | null): unknown => {
  if (text === null) return undefined
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}

/** A browser that blocks storage throws as soon as `localStorage` is read. */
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
  const storage = browserStorage()
  const read = (key: string) => decode(storage?.getItem(prefix + key) ?? null)
  const saved = {
    getString: (key: string) => {
      const value = read(key)
      return typeof value === 'string' ? value : undefined
    },
    getBoolean: (key: string) => {
      const value = read(key)
      return typeof value === 'boolean' ? value : undefined
    },
    getNumber: (key: string) => {
      const value = read(key)
      return typeof value === 'number' ? value : undefined
    },
    set: (key: string, value: string | boolean | number) => {
      if (!storage) throw new Error('There is no storage.')
      storage.setItem(prefix + key, JSON.stringify(value))
    },
    remove: (key: string) => storage?.removeItem(prefix + key),
    getAllKeys: () =>
      Object.keys(storage ?? {})
        .filter((key) => key.startsWith(prefix))
        .map((key) => key.slice(prefix.length)),
    contains: (key: string) => read(key) !== undefined,
  }
  return withMemoryFallback(saved, (notify) =>
    window.addEventListener('storage', ({ key }) => {
      if (key?.startsWith(prefix)) notify(key.slice(prefix.length))
    }),
  )
}
