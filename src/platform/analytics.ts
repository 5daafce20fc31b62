import { createDataCollectionSwitch } from './dataCollectionSwitch'
import { callOutside } from './outside'

export type EventParameters = Record<string, unknown>

export type ConsentRecord = Partial<
  Record<'analytics_storage' | 'ad_storage' | 'ad_user_data' | 'ad_personalization', boolean>
>

const dataCollection = createDataCollectionSwitch('analytics')

const send = async (operation: string, ...values: unknown[]) => {
  if (dataCollection.isOn()) callOutside('analytics', operation, ...values)
}

export const analytics = {
  async logEvent(name: string, parameters?: EventParameters): Promise<void> {
    if (typeof name !== 'string' || name === '') throw new TypeError('An event needs a name.')
    await (parameters === undefined ? send('logEvent', name) : send('logEvent', name, parameters))
  },
  logScreenView: (view: { screen_name: string; screen_class: string; theme_mode: string }): Promise<void> =>
    send('logScreenView', view),
  setUserProperty: (name: string, value: string): Promise<void> => send('setUserProperty', name, value),
  setCollectionEnabled: dataCollection.set,
  async setConsent(consent: ConsentRecord): Promise<void> {
    callOutside('analytics', 'setConsent', consent)
  },
}
