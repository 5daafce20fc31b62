type Outside = typeof import('./outside')
type Settings = typeof import('./settings')

const load = (address: string) => {
  jest.resetModules()
  const { settings } = require('./settings') as Settings
  settings.outsideAddress = address
  return require('./outside') as Outside
}

const batches: { operation: string; arguments: unknown[] }[][] = []
let isReachable = true

beforeEach(() => {
  jest.useFakeTimers()
  batches.length = 0
  isReachable = true
  globalThis.fetch = jest.fn(async (_address: string, request?: RequestInit) => {
    if (!isReachable) throw new TypeError('Network request failed')
    batches.push(JSON.parse(String(request?.body)).calls)
    return { ok: true, text: async () => '' }
  }) as unknown as typeof fetch
})

afterEach(() => jest.useRealTimers())

test('calls travel together and in order, and wait for the network', async () => {
  const { callOutside } = load('https://outside.test')
  isReachable = false
  callOutside('analytics', 'first')
  await jest.advanceTimersByTimeAsync(1500)
  expect(batches).toEqual([])

  isReachable = true
  callOutside('analytics', 'second', { a: 1 })
  await jest.advanceTimersByTimeAsync(60_000)
  expect(batches).toEqual([
    [expect.objectContaining({ operation: 'first' }), expect.objectContaining({ operation: 'second' })],
  ])
})

test('the queue forgets the oldest calls, and a value that is no JSON spoils nothing', async () => {
  const { callOutside } = load('https://outside.test')
  const cycle: { self?: unknown } = {}
  cycle.self = cycle
  for (let i = 0; i < 1200; i++) callOutside('analytics', String(i), i === 1199 ? cycle : i)
  await jest.advanceTimersByTimeAsync(60_000)

  const operations = batches.flat().map(({ operation }) => operation)
  expect(operations).toHaveLength(1000)
  expect([operations[0], operations.at(-1)]).toEqual(['200', '1199'])
})

test('without an address nothing is sent and the config is empty', async () => {
  const { callOutside, fetchOutsideConfig } = load('')
  callOutside('analytics', 'first')
  await jest.advanceTimersByTimeAsync(60_000)
  expect(await fetchOutsideConfig()).toEqual({ version: 0, values: {}, flags: {} })
  expect(fetch).not.toHaveBeenCalled()
})
