import { appState } from './appState'
import { openKeyValueStore } from './keyValueStore'
import { fetchOutsideConfig } from './outside'
import { replaceValues } from './replaceValues'

const CHECK_INTERVAL = 60_000

const store = openKeyValueStore('remote-config')
let fetched: Record<string, string> | undefined

const isActive = (values: Record<string, string>) => {
  const keys = store.getAllKeys()
  return (
    keys.length === Object.keys(values).length && keys.every((key) => store.getString(key) === values[key])
  )
}

const fetchValues = async () => {
  fetched = (await fetchOutsideConfig()).values
}

/** Values that are set from outside. The ones activated last stay on the device. */
export const remoteConfig = {
  /** Fails when the service can't be reached; the values then stay as they were. */
  async fetchAndActivate(): Promise<boolean> {
    await fetchValues()
    return remoteConfig.activate()
  },

  /** Puts the fetched values into effect, and returns whether that changed any. */
  async activate(): Promise<boolean> {
    const values = fetched
    fetched = undefined
    if (!values || isActive(values)) return false
    replaceValues(store, values)
    return true
  },

  /** An empty string for a key without a value. */
  getText: (key: string): string => store.getString(key) ?? '',

  /** Calls the listener when new values were fetched and wait to be activated. */
  onUpdated(listener: () => void): () => void {
    const check = async () => {
      if (appState.current() !== 'active') return
      try {
        await fetchValues()
      } catch {
        return
      }
      if (fetched && !isActive(fetched)) listener()
    }
    const timer = setInterval(check, CHECK_INTERVAL)
    const unsubscribe = appState.onChange(check)
    return () => {
      clearInterval(timer)
      unsubscribe()
    }
  },
}
