import { openKeyValueStore } from './keyValueStore'

const store = openKeyValueStore('outside-services')

/**
 * Whether a monitoring service may collect data. The decision survives a restart and the clearing of the app's own
 * settings, so that the next start collects nothing before it has read the consent.
 */
export const createDataCollectionSwitch = (service: string) => {
  const key = `${service}-collection`
  return {
    isOn: () => store.getBoolean(key) ?? true,
    set: async (isOn: boolean) => store.set(key, isOn),
  }
}
