import { act, renderHook } from '@testing-library/react-native'
import { bugReporter } from '@/platform/bugReporter'
import { links } from '@/platform/links'
import { settings } from '@/platform/settings'
import { answer, requests } from '@/state/testServer'
import type { SessionPhase } from '../start/startUpEffects'
import { useHandleDeepLinking } from './useHandleDeepLinking'

let mockRestoring = Promise.resolve()
jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)
jest.mock('@/core/restoreSession', () => ({ sessionRestored: () => mockRestoring }))
jest.mock('@/components/routing/navigate', () => ({
  navigationRef: { isReady: () => true, addListener: () => () => {}, dispatch: () => {} },
}))

async function startWith(link: string) {
  jest.spyOn(links, 'initialLink').mockResolvedValue(link)
  jest.spyOn(links, 'onLink').mockReturnValue(() => {})
  const { rerender } = renderHook((phase: SessionPhase) => useHandleDeepLinking(phase, 'USD'), {
    initialProps: 'user',
  })
  await act(async () => {})
  return (phase: SessionPhase) => act(async () => rerender(phase))
}

test('a link does nothing in the name of a user who is about to be logged out', async () => {
  let endCheck = () => {}
  mockRestoring = new Promise((resolve) => (endCheck = resolve))
  const setPhase = await startWith(`${settings.webHost}/sell/cart?add=7`)
  await setPhase('nobody')
  await act(async () => endCheck())
  expect(requests).toEqual([])

  await setPhase('user')
  expect(await answer(422)).toMatchObject({ call: 'POST /cart/item', body: { item_id: 7 } })
})

test('a number too long to be an id puts nothing into the cart', async () => {
  await startWith(`${settings.webHost}/sell/cart?add=${'9'.repeat(400)}`)
  expect(requests).toEqual([])
})

test('token and payer of a payment stay out of the log', async () => {
  const info = jest.spyOn(bugReporter.log, 'info')
  await startWith('dozavovive://paypal/false/12/SECRET/SECRET')
  expect(info.mock.calls.join()).toContain('paypal')
  expect(info.mock.calls.join()).not.toContain('SECRET')
})
