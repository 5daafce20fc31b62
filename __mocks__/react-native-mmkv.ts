import { createMockMMKV } from 'react-native-mmkv/lib/createMMKV/createMockMMKV'

/**
 * The package's own store in memory; its entry module would ask for native code even in tests. Its listeners hear of a
 * change a task later, as on a phone.
 */
export function createMMKV(...options: Parameters<typeof createMockMMKV>) {
  const store = createMockMMKV(...options)
  const listen = store.addOnValueChangedListener
  store.addOnValueChangedListener = (listener) => listen((key) => setTimeout(listener, 0, key))
  return store
}
