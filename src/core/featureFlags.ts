import { createFeatureFlagClient, type FeatureFlagClient } from '@/platform/featureFlags'
import { settings } from '@/platform/settings'

export type FeatureVariations = {
  instabug: boolean
  customerIo: boolean
  firebase: boolean
  darkMode: boolean
}

const DEFAULTS: FeatureVariations = { instabug: true, customerIo: true, firebase: true, darkMode: false }

let client: FeatureFlagClient | null = null

/** The one flag client of the app run; null when it can't be created or its first configuration fails. */
export const initializeLaunchDarkly = async (): Promise<FeatureFlagClient | null> => {
  if (client) return client
  try {
    client = createFeatureFlagClient(settings.featureFlagMobileKey)
    await client.configure({ kind: 'user', key: settings.featureFlagContextKey })
    return client
  } catch {
    return null
  }
}

export const getLaunchDarklyClient = (): FeatureFlagClient | null => client

/** Which services and features are on; without the flag service, the defaults. */
export const getFeatureVariations = async (): Promise<FeatureVariations> => {
  try {
    const flags = await initializeLaunchDarkly()
    if (!flags) return DEFAULTS
    return {
      instabug: await flags.readBoolean('instabug', DEFAULTS.instabug),
      customerIo: await flags.readBoolean('customerio', DEFAULTS.customerIo),
      firebase: await flags.readBoolean('firebase', DEFAULTS.firebase),
      darkMode: await flags.readBoolean('dark_mode_toggle_enabled', DEFAULTS.darkMode),
    }
  } catch {
    return DEFAULTS
  }
}
