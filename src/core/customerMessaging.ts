import { bugReporter } from '@/platform/bugReporter'
import { customerMessaging } from '@/platform/customerMessaging'
import { device } from '@/platform/device'
import { settings } from '@/platform/settings'

/** Runs only with the user's consent. Never fails. */
export const initializeCustomerIO = (): void => {
  try {
    customerMessaging.initialise({
      siteId: settings.customerMessagingSiteId,
      region: 'EU',
      autoTrackDeviceAttributes: true,
      apiKey: settings.customerMessagingApiKey,
      inApp: { siteId: settings.customerMessagingSiteId },
    })
    bugReporter.log.info('CustomerIO initialized')
    setCustomerIODeviceInfo(device.version, device.buildNumber)
  } catch {
    // The app goes on without messages.
  }
}

export const identifyCustomerIOUser = (email: string, userId: string): void => {
  if (!customerMessaging.isInitialised()) return
  customerMessaging.identify(userId, { email })
  bugReporter.log.info('CustomerIO user set')
}

export const setCustomerIODeviceInfo = (appVersion: string, buildVersion: string): void => {
  if (!customerMessaging.isInitialised()) return
  customerMessaging.setDeviceAttributes({ appInfo: { appVersion, buildVersion } })
  bugReporter.log.info('CustomerIO device info set')
}
