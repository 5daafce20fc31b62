import { act, renderHook } from '@testing-library/react-native'
import { z } from 'zod'
import {
  clearStorage,
  getItem,
  isFreshInstallAndInit,
  setItem,
  storage,
  useStoredBoolean,
  useStoredRecord,
} from './storage'
import { storedIdentity } from './storedIdentity'

beforeEach(() => storage.getAllKeys().forEach(storage.remove))

test.each([
  [false, null],
  [0, null],
  ['', null],
  [null, null],
  [true, true],
  ['text', 'text'],
  [{ a: [1] }, { a: [1] }],
  ['{"a":1}', '{"a":1}'],
])('setItem(%j) is read as %j', (value, read) => {
  void setItem('key', value)
  expect(getItem('key')).toEqual(read)
})

test('a logout keeps what belongs to the device, so that the next start is no first one', async () => {
  expect(isFreshInstallAndInit()).toBe(true)
  expect(storage.getBoolean('instabug')).toBe(true)
  storage.set('instabug', 'false')
  await setItem('UserIdentity', JSON.stringify({ id: 1, username: 'ann' }))
  expect(storedIdentity()?.username).toBe('ann')

  await clearStorage()

  expect(storage.getAllKeys().sort()).toEqual(['instabug', 'isFreshInstall'])
  expect(storedIdentity()).toBeNull()
  expect(isFreshInstallAndInit()).toBe(false)
  expect(storage.getString('instabug')).toBe('false')
})

test('a binding follows every write, and setting nothing removes the key', async () => {
  const { result } = renderHook(() => useStoredBoolean('randomItem'))
  expect(result.current[0]).toBeUndefined()
  await act(async () => storage.set('randomItem', true))
  expect(result.current[0]).toBe(true)
  await act(async () => result.current[1](undefined))
  expect(result.current[0]).toBeUndefined()
  expect(storage.contains('randomItem')).toBe(false)
})

test('a record binding builds on what is stored; an unreadable one counts as absent', async () => {
  storage.set('view', '{"size":"large"}')
  const { result } = renderHook(() => useStoredRecord('view', z.object({ size: z.number() })))
  expect(result.current[0]).toBeUndefined()
  await act(async () => result.current[1]((stored) => ({ size: (stored?.size ?? 0) + 1 })))
  await act(async () => result.current[1]((stored) => ({ size: (stored?.size ?? 0) + 1 })))
  expect(result.current[0]).toEqual({ size: 2 })
})
