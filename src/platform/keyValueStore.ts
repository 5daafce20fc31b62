import { createMMKV } from 'react-native-mmkv'
import type { KeyValueStore } from './keyValueStore.types'

export type { KeyValueStore }

/** Opens the store of that id, or the default one. */
export const openKeyValueStore = (id?: string): KeyValueStore => {
  const store = id ? createMMKV({ id }) : createMMKV()
  return {
    getString: (key) => store.getString(key),
    getBoolean: (key) => store.getBoolean(key),
    getNumber: (key) => store.getNumber(key),
    set: (key, value) => store.set(key, value),
    remove: (key) => {
      store.remove(key)
    },
    getAllKeys: () => store.getAllKeys(),
    contains: (key) => store.contains(key),
    onChange: (listener) => {
      const subscription = store.addOnValueChangedListener(listener)
      return () => subscription.remove()
    },
  }
}
