import { createMMKV } from 'react-native-mmkv'
import type { KeyValueStore } from './keyValueStore.types'
import { subscribeTo } from './subscribeTo'

export type { KeyValueStore }

/** Opens the store of that id, or the default one. */
export const openKeyValueStore = (id?: string): KeyValueStore => {
  const store = id ? createMMKV({ id }) : createMMKV()
  // The package would tell them a task later, and a pressed switch would have its old value until then.
  const listeners = new Set<(key: string) => void>()
  const notify = (key: string) => listeners.forEach((listener) => listener(key))

  return {
    getString: (key) => store.getString(key),
    getBoolean: (key) => store.getBoolean(key),
    getNumber: (key) => store.getNumber(key),
    set: (key, value) => {
      store.set(key, value)
      notify(key)
    },
    remove: (key) => {
      store.remove(key)
      notify(key)
    },
    getAllKeys: () => store.getAllKeys(),
    contains: (key) => store.contains(key),
    onChange: subscribeTo(listeners),
  }
}
