/** @jest-environment jsdom */
import { openKeyValueStore } from './keyValueStore.web'

test('values keep their type, stores keep apart, and an unreadable value counts as absent', () => {
  const store = openKeyValueStore()
  const other = openKeyValueStore('other')
  store.set('flag', true)
  store.set('text', 'true')
  store.set('number', 0)
  other.set('flag', 'other')
  localStorage.setItem('vellomi/default/broken', '{')

  expect([store.getBoolean('flag'), store.getString('flag')]).toEqual([true, undefined])
  expect([store.getBoolean('text'), store.getString('text')]).toEqual([undefined, 'true'])
  expect(store.getNumber('number')).toBe(0)
  expect(store.contains('broken')).toBe(false)

  store.remove('flag')
  expect(store.contains('flag')).toBe(false)
  expect(other.getAllKeys()).toEqual(['flag'])
})

test('a value for which the browser has no room is still there to be read', () => {
  const store = openKeyValueStore()
  const heard = jest.fn()
  store.onChange(heard)
  store.set('list', 'short')
  const full = jest.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError')
  })
  store.set('list', 'long')
  full.mockRestore()

  expect(store.getString('list')).toBe('long')
  expect(store.getAllKeys().filter((key) => key === 'list')).toHaveLength(1)
  expect(heard).toHaveBeenCalledTimes(2)
})
