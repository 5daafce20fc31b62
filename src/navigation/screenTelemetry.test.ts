import { customerMessaging } from '@/platform/customerMessaging'
import { createScreenTracker } from './screenTelemetry'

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
