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

/** Starts the navigation, opened by the one link, and then receives the others. */
async function receive(opening: string | null, ...later: string[]) {
  let deliver = (_link: string) => {}
  jest.spyOn(links, 'initialLink').mockResolvedValue(opening)
  jest.spyOn(links, 'onLink').mockImplementation((listener) => {
    deliver = listener
    return () => {}
  })
  const { rerender, unmount } = renderHook((phase: SessionPhase) => useHandleDeepLinking(phase, 'USD'), {
    initialProps: 'user',
  })
  await act(async () => {})
  for (const link of later) await act(async () => deliver(link))
  return { unmount, setPhase: (phase: SessionPhase) => act(async () => rerender(phase)) }
}

test('the link that opened the app is not followed again when the navigation is mounted anew', async () => {
  const opening = `${settings.webHost}/sell/cart?add=7`
  const { unmount } = await receive(opening, `${settings.webHost}/sell/cart?add=8`)
  expect([await answer(422), await answer(422)]).toMatchObject([
    { body: { item_id: 7 } },
    { body: { item_id: 8 } },
  ])
  unmount()
  await receive(opening)
  expect(requests).toEqual([])
})

test('a link does nothing in the name of a user who is about to be logged out', async () => {
  let endCheck = () => {}
  mockRestoring = new Promise((resolve) => (endCheck = resolve))
  const { setPhase } = await receive(null, `${settings.webHost}/sell/cart?add=7`)
  await setPhase('nobody')
  await act(async () => endCheck())
  expect(requests).toEqual([])

  await setPhase('user')
  expect(await answer(422)).toMatchObject({ call: 'POST /cart/item', body: { item_id: 7 } })
})

test('a number too long to be an id puts nothing into the cart', async () => {
  await receive(null, `${settings.webHost}/sell/cart?add=${'9'.repeat(400)}`)
  expect(requests).toEqual([])
})

test('token and payer of a payment stay out of the log', async () => {
  const info = jest.spyOn(bugReporter.log, 'info')
  await receive(null, 'dozavovive://paypal/false/12/SECRET/SECRET')
  expect(info.mock.calls.join()).toContain('paypal')
  expect(info.mock.calls.join()).not.toContain('SECRET')
})
