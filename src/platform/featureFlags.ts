import { openKeyValueStore } from './keyValueStore'
import { callOutside, fetchOutsideConfig, onOutsideConfig } from './outside'
import { replaceValues } from './replaceValues'

export interface FeatureFlagClient {
  /** Loads the user's flags. Offline the stored ones stay in use; without any, it fails. */
  configure(context: { kind: 'user'; key: string }): Promise<void>
  readBoolean(flag: string, defaultValue: boolean): Promise<boolean>
  track(event: string, data?: unknown): void
}

export const createFeatureFlagClient = (mobileKey: string): FeatureFlagClient => {
  if (!mobileKey) throw new Error('The feature-flag service has no key.')
  const store = openKeyValueStore('feature-flags')
  onOutsideConfig(({ flags }) => replaceValues(store, flags))

  return {
    async configure() {
      try {
        await fetchOutsideConfig()
      } catch (error) {
        if (store.getAllKeys().length === 0) throw error
      }
    },
    readBoolean: async (flag, defaultValue) => store.getBoolean(flag) ?? defaultValue,
    track: (event, data) => callOutside('featureFlags', 'track', event, data),
  }
}
