import { openKeyValueStore } from './keyValueStore'

const store = openKeyValueStore('outside-services')

/**
 * Whether a monitoring service may collect. The decision outlives the app run and the clearing of the
 * app's own settings, so that nothing is collected at the next start before consent was looked up.
 */
export const createCollectionSwitch = (service: string) => {
  const key = `${service}-collection`
  return {
    isOn: () => store.getBoolean(key) ?? true,
    set: async (isOn: boolean) => store.set(key, isOn),
  }
}
