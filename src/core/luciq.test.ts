import type { NetworkLogEntry } from '@/platform/bugReporter'

const load = () => {
  jest.resetModules()
  const { bugReporter } = require('@/platform/bugReporter') as typeof import('@/platform/bugReporter')
  const calls = {
    start: jest.spyOn(bugReporter, 'start'),
    identify: jest.spyOn(bugReporter, 'identify'),
    setEnabled: jest.spyOn(bugReporter, 'setEnabled'),
  }
  return { ...(require('./luciq') as typeof import('./luciq')), ...calls }
}

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('is set up once, is switched on a moment later, and learns each time who is signed in', async () => {
  const { initializeLuciq, start, identify, setEnabled } = load()
  await initializeLuciq({ username: 'ann' })
  await initializeLuciq({ email: 'ann@example.com', username: 'ann' })
  expect(start).toHaveBeenCalledTimes(1)
  expect(identify).toHaveBeenCalledTimes(1)
  expect(setEnabled).not.toHaveBeenCalled()
  jest.advanceTimersByTime(100)
  expect(setEnabled).toHaveBeenCalledWith(true)
})

test('stays off when consent is refused before or right after the set-up', async () => {
  const { initializeLuciq, enableLuciqByConsent, disableLuciqByConsent, setEnabled } = load()
  enableLuciqByConsent()
  expect(setEnabled).not.toHaveBeenCalled()
  await initializeLuciq(null)
  disableLuciqByConsent()
  jest.advanceTimersByTime(1000)
  expect(setEnabled.mock.calls).toEqual([[false]])
})

test.each<[string, Partial<NetworkLogEntry>, Partial<NetworkLogEntry>]>([
  [
    'masks credentials and drops cookies',
    { requestHeaders: { authorization: 'Bearer x', Accept: 'a', Cookie: 'c' } },
    {
      requestHeaders: { authorization: '[REDACTED]', Accept: 'a' },
      requestBody: 'sent',
      responseBody: 'got',
    },
  ],
  ['keeps no message', { url: 'https://api.test/v3/users/ann/messages' }, {}],
  [
    'keeps no payment',
    { url: 'https://api.test/v3/payment/1/create?token=t' },
    { url: 'https://api.test/v3/payment/1/create' },
  ],
  ['keeps no profile', { url: 'https://api.test/v3/users/ann' }, {}],
  ['keeps no order', { url: 'https://api.test/v3/marketplace/orders/1-2' }, {}],
  ['keeps no address of a person', { url: 'https://api.test/v3/users/ann/address' }, {}],
])('the network log %s', (_, changes, kept) => {
  const { filterNetworkLog } = load()
  const entry = { method: 'POST', url: 'https://api.test/v3/releases/1?a=b', requestHeaders: {}, ...changes }
  expect(filterNetworkLog({ ...entry, requestBody: 'sent', responseBody: 'got' })).toEqual({
    ...entry,
    responseHeaders: {},
    ...kept,
  })
})
