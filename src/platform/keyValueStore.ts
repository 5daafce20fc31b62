import { createMMKV } from 'react-native-mmkv'
import type { KeyValueStore } from './keyValueStore.types'
import { storeOver } from './storeOver'

export type { KeyValueStore }

/** Opens the store of that id, or the default one. */
export const openKeyValueStore = (id?: string): KeyValueStore =>
  storeOver(id ? createMMKV({ id }) : createMMKV())
