import { customerMessaging } from '@/platform/customerMessaging'
import { analyticsInstance } from '@/platform/monitoring'
import { createScreenTracker } from './screenTelemetry'

it('reports a screen once, also when the navigation changes again while that is under way', async () => {
  const logScreenView = jest.spyOn(analyticsInstance, 'logScreenView').mockClear()
  const screenFocused = createScreenTracker()
  await Promise.all([screenFocused('cart', false), screenFocused('cart', false)])
  expect(logScreenView).toHaveBeenCalledTimes(1)

  logScreenView.mockRejectedValueOnce(new Error('no answer'))
  await screenFocused('home', false)
  await screenFocused('home', false)
  expect(logScreenView).toHaveBeenCalledTimes(3)
})

it('holds the last 50 screens for the messaging service until the user has consented to it', async () => {
  const sent: string[] = []
  jest.spyOn(customerMessaging, 'screen').mockImplementation((name) => void sent.push(name))
  const isInitialised = jest.spyOn(customerMessaging, 'isInitialised').mockReturnValue(false)
  const screenFocused = createScreenTracker()

  for (let i = 1; i <= 60; i++) await screenFocused(`screen ${i}`, false)
  expect(sent).toEqual([])

  isInitialised.mockReturnValue(true)
  await screenFocused('cart', false)
  await screenFocused('cart', false)
  expect(sent).toHaveLength(51)
  expect([sent[0], sent.at(-1)]).toEqual(['screen 11', 'cart'])
})
