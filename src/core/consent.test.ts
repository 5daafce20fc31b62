import { bugReporter } from '@/platform/bugReporter'
import { consentPlatform } from '@/platform/consentPlatform'
import { customerMessaging } from '@/platform/customerMessaging'
import { analyticsInstance, crashlyticsInstance, performanceInstance } from '@/platform/monitoring'
import { Categories, followConsent, initializeOneTrust } from './consent'
import { getFeatureVariations } from './featureFlags'

const mockFlags = { instabug: true, customerIo: true, firebase: true, darkMode: false }
jest.mock('./featureFlags', () => ({ getFeatureVariations: jest.fn(async () => mockFlags) }))

const crashes = jest.spyOn(crashlyticsInstance, 'setCollectionEnabled')
const events = jest.spyOn(analyticsInstance, 'setCollectionEnabled')
const traces = jest.spyOn(performanceInstance, 'setCollectionEnabled')
const storage = jest.spyOn(analyticsInstance, 'setConsent')

const settled = () => new Promise((resolve) => setTimeout(resolve, 0))
const decide = (isGiven: boolean) => consentPlatform.decide({ [Categories.PERFORMANCE]: isGiven })

beforeEach(followConsent)

test('a refusal from an earlier run holds before anybody is signed in', async () => {
  decide(false)
  const setEnabled = jest.spyOn(bugReporter, 'setEnabled')
  await followConsent()
  expect(setEnabled.mock.calls).toEqual([[false]])
})

test('an answer to the banner switches the services, even before anything else has read the consent', async () => {
  decide(true)
  await settled()
  for (const collection of [crashes, events, traces]) expect(collection).toHaveBeenLastCalledWith(true)
  expect(storage).toHaveBeenLastCalledWith({ analytics_storage: true })
  expect(customerMessaging.isInitialised()).toBe(true)
})

test('a switch that fails does not keep the other services on', async () => {
  crashes.mockRejectedValueOnce(new Error('no answer'))
  decide(false)
  await settled()
  expect(events).toHaveBeenLastCalledWith(false)
  expect(traces).toHaveBeenLastCalledWith(false)
  expect(storage).toHaveBeenLastCalledWith({ analytics_storage: false })
  expect(customerMessaging.isInitialised()).toBe(false)
})

test('the later decision wins, also over one that still waits for its flags', async () => {
  let giveFlags = (_: typeof mockFlags) => {}
  jest.mocked(getFeatureVariations).mockReturnValueOnce(new Promise((resolve) => (giveFlags = resolve)))
  decide(true)
  decide(false)
  giveFlags(mockFlags)
  await settled()
  expect(events).toHaveBeenLastCalledWith(false)
  expect(customerMessaging.isInitialised()).toBe(false)
})

test('with the flag off, consent does not switch data collection', async () => {
  jest.mocked(getFeatureVariations).mockResolvedValueOnce({ ...mockFlags, firebase: false })
  events.mockClear()
  decide(true)
  await settled()
  expect(events).not.toHaveBeenCalled()
  expect(storage).toHaveBeenLastCalledWith({ analytics_storage: true })
})

test('however often it is started, one change is applied once', async () => {
  await initializeOneTrust()
  await initializeOneTrust()
  await settled()
  events.mockClear()
  decide(false)
  await settled()
  expect(events).toHaveBeenCalledTimes(1)
})
