import { consentPlatform, type ConsentStatus } from '@/platform/consentPlatform'
import { customerMessaging } from '@/platform/customerMessaging'
import { device } from '@/platform/device'
import type { ConsentRecord } from '@/platform/analytics'
import { analyticsInstance, crashlyticsInstance, performanceInstance } from '@/platform/monitoring'
import { settings } from '@/platform/settings'
import { subscribeTo } from '@/platform/subscribeTo'
import { initializeCustomerIO } from './customerMessaging'
import { getFeatureVariations } from './featureFlags'
import { disableLuciqByConsent, enableLuciqByConsent } from './luciq'

/** The consent platform's ids. */
export const Categories = {
  STRICTLY_NECESSARY: 'C0001',
  PERFORMANCE: 'C0002',
  FUNCTIONAL: 'C0003',
  TARGETING: 'C0004',
  SOCIAL_MEDIA: 'C0005',
  PERSONALIZATION: 'C0013',
} as const

export const Consents = { GIVEN: 1, NOT_GIVEN: 0, NOT_GATHERED: -1 } as const

const language = device.locale().startsWith('fr') ? 'fr' : 'en'
const applicationId =
  device.platform === 'android' ? settings.consentApplicationIdAndroid : settings.consentApplicationIdIos

const setGCMConsent = (values: ConsentRecord) => analyticsInstance.setConsent(values)

/** Starts them all at once; one that fails doesn't keep the others from switching. */
const runEach = (...switches: (() => unknown)[]) =>
  Promise.allSettled(switches.map(async (switchService) => switchService()))

const setDataCollection = (isOn: boolean) => [
  () => crashlyticsInstance.setCollectionEnabled(isOn),
  () => analyticsInstance.setCollectionEnabled(isOn),
  () => performanceInstance.setCollectionEnabled(isOn),
]

const listeners = new Set<() => void>()
/** Calls the listener whenever consent has switched the services on. While they are off, whatever they are told is lost. */
export const onServicesOn = subscribeTo(listeners)

let latestDecision = 0

const enablePerformanceSDKs = async () => {
  const decision = ++latestDecision
  const { firebase, customerIo } = await getFeatureVariations()
  // The user may have changed their mind while the flags were on their way.
  if (decision !== latestDecision) return
  await runEach(
    ...(firebase ? setDataCollection(true) : []),
    ...(customerIo ? [initializeCustomerIO] : []),
    () => setGCMConsent({ analytics_storage: true }),
  )
  listeners.forEach((listener) => listener())
}

const disablePerformanceSDKS = async () => {
  latestDecision++
  await runEach(
    ...setDataCollection(false),
    () => customerMessaging.clearIdentity(),
    () => customerMessaging.stop(),
    () => setGCMConsent({ analytics_storage: false }),
  )
}

const applyChange = (status: ConsentStatus) => {
  if (status === Consents.GIVEN) {
    void enablePerformanceSDKs()
    enableLuciqByConsent()
  } else {
    void disablePerformanceSDKS()
    disableLuciqByConsent()
  }
}

/**
 * Runs at the start, before the first event. The banner may be answered before anything else reads the consent, and a
 * refusal holds on this device whether or not somebody is signed in.
 */
export async function followConsent(): Promise<void> {
  void runEach(() =>
    setGCMConsent({
      analytics_storage: true,
      ad_storage: false,
      ad_user_data: false,
      ad_personalization: false,
    }),
  )
  consentPlatform.onChange(Categories.PERFORMANCE, applyChange)
  const status = await consentPlatform.status(Categories.PERFORMANCE)
  if (status === Consents.NOT_GIVEN) applyChange(status)
}

/** Starts the consent platform and makes the monitoring services follow the user's present consent. */
export const initializeOneTrust = async (): Promise<void> => {
  try {
    await consentPlatform.start(settings.consentLocation, applicationId, language)
  } catch {
    // An earlier decision is stored on the device.
  }
  consentPlatform.restrictBroadcasts([Categories.PERFORMANCE])

  const status = await consentPlatform.status(Categories.PERFORMANCE)
  if (status === Consents.NOT_GATHERED) void disablePerformanceSDKS()
  else applyChange(status)
}
