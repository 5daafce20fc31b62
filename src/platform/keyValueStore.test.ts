import * as mmkv from 'react-native-mmkv'
import { openKeyValueStore } from './keyValueStore'

test('a value for which the phone has no room is still there to be read', () => {
  const native = mmkv.createMMKV()
  jest.spyOn(mmkv, 'createMMKV').mockReturnValue(native)
  const store = openKeyValueStore()
  store.set('list', 'short')
  const full = jest.spyOn(native, 'set').mockImplementation(() => {
    throw new Error('Failed to set value for key "list"!')
  })
  store.set('list', 'long')
  store.set('switch', false)
  expect([store.getString('list'), store.getBoolean('switch')]).toEqual(['long', false])
  expect(store.getAllKeys()).toEqual(['list', 'switch'])
  // The next start must not take an old value for the newest.
  expect(openKeyValueStore().getString('list')).toBeUndefined()

  store.remove('switch')
  full.mockRestore()
  store.set('list', 'new')
  expect([store.getString('list'), store.contains('switch')]).toEqual(['new', false])
})
