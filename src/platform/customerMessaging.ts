import { callOutside } from './outside'

export type CustomerMessagingSettings = {
  siteId: string
  region: 'EU'
  autoTrackDeviceAttributes: boolean
  apiKey: string
  inApp: { siteId: string }
}

let isInitialised = false

const send = (operation: string, ...values: unknown[]) =>
  callOutside('customerMessaging', operation, ...values)

export const customerMessaging = {
  initialise({ apiKey, ...rest }: CustomerMessagingSettings): void {
    if (!apiKey) throw new Error('The customer-messaging service has no key.')
    isInitialised = true
    send('initialise', rest)
  },
  isInitialised: () => isInitialised,
  /** From then on nothing is sent until the next set-up. */
  stop(): void {
    isInitialised = false
  },
  identify: (userId: string, attributes: { email: string }): void => send('identify', userId, attributes),
  /** Works before the set-up too. */
  clearIdentity: (): void => send('clearIdentity'),
  setDeviceAttributes: (attributes: Record<string, unknown>): void => send('setDeviceAttributes', attributes),
  screen: (name: string): void => send('screen', name),
}
