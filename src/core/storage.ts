import { useSyncExternalStore } from 'react'
import type { ZodType } from 'zod'
import { bugReporter } from '@/platform/bugReporter'
import { openKeyValueStore } from '@/platform/keyValueStore'
import { errorText } from './errorText'

/** The app's one default store. Single keys are read and written directly as typed values. */
export const storage = openKeyValueStore()

const KEPT_AT_LOGOUT = ['shownInstabugMessage', 'instabug', 'isFreshInstall', 'forceLogoutVersion']

/** The value that `setItem` stored; null when there is none, and also for false, 0 and the empty string. */
export const getItem = (key: string): unknown => {
  const text = storage.getString(key)
  return text ? JSON.parse(text) || null : null
}

/** Stores the value as JSON. It is written when the call returns; the promise carries nothing. */
export const setItem = async (key: string, value: unknown): Promise<void> => {
  storage.set(key, JSON.stringify(value ?? null))
}

/** Empties the store, except for what belongs to the device. */
export const clearStorage = async (): Promise<void> => {
  for (const key of storage.getAllKeys()) {
    if (KEPT_AT_LOGOUT.includes(key)) continue
    storage.remove(key)
    bugReporter.log.info(`Deleted key: ${key}`)
  }
}

/** Marks the first start on this device and tells whether this is it. */
export const isFreshInstallAndInit = (): boolean => {
  try {
    if (storage.contains('isFreshInstall')) {
      bugReporter.log.info('App: Not a fresh install.')
      return false
    }
    bugReporter.log.info('App: Fresh install detected!')
    storage.set('isFreshInstall', false)
    storage.set('instabug', true)
    bugReporter.log.info('Instabug default set to TRUE for fresh install.')
    return true
  } catch (error) {
    bugReporter.log.info(`Error initializing app settings: ${errorText(error)}`)
    return false
  }
}

type Setter<T> = (value: T | undefined) => void

const useStored = <T extends string | boolean | number>(
  key: string,
  read: (key: string) => T | undefined,
): [T | undefined, Setter<T>] => {
  const subscribe = (redraw: () => void) => storage.onChange((changed) => changed === key && redraw())
  const value = useSyncExternalStore(subscribe, () => read(key))
  return [value, (next) => (next === undefined ? storage.remove(key) : storage.set(key, next))]
}

/** One key of the store as a typed setting: its value and a setter. Setting undefined removes the key. */
export const useStoredText = (key: string) => useStored(key, storage.getString)
export const useStoredBoolean = (key: string) => useStored(key, storage.getBoolean)

const parseRecord = <T>(text: string | undefined, schema: ZodType<T>): T | undefined => {
  try {
    return text ? schema.parse(JSON.parse(text)) : undefined
  } catch {
    return undefined
  }
}

/** As above, for a record that is kept as JSON text; what does not fit the schema counts as absent. */
export const useStoredRecord = <T>(
  key: string,
  schema: ZodType<T>,
): [T | undefined, (next: T | undefined | ((stored: T | undefined) => T | undefined)) => void] => {
  const [text, setText] = useStoredText(key)
  return [
    parseRecord(text, schema),
    (next) => {
      const value = next instanceof Function ? next(parseRecord(storage.getString(key), schema)) : next
      setText(value === undefined ? undefined : JSON.stringify(value))
    },
  ]
}
