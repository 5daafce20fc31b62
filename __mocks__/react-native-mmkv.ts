// The package's own store in memory; its entry module would ask for native code even in tests.
export { createMockMMKV as createMMKV } from 'react-native-mmkv/lib/createMMKV/createMockMMKV'
