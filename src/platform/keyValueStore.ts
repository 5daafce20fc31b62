import { createMMKV } from 'react-native-mmkv'
import type { KeyValueStore } from './keyValueStore.types'
import { withMemoryFallback } from './withMemoryFallback'

export type { KeyValueStore }

/** Opens the store of that id, or the default one. */
export const openKeyValueStore = (id?: string): KeyValueStore =>
  withMemoryFallback(id ? createMMKV({ id }) : createMMKV())
