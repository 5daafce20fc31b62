import { appState } from './appState'
import { settings } from './settings'
import { subscribeTo } from './subscribeTo'

export type OutsideCall = { service: string; operation: string; arguments: unknown[]; at: string }

const BATCH_DELAY = 1000
const BATCH_SIZE = 100
const QUEUE_LIMIT = 1000
const LONGEST_DELAY = 60_000
const TIME_LIMIT = 10_000

let queue: OutsideCall[] = []
let timer: ReturnType<typeof setTimeout> | undefined
let delay = BATCH_DELAY
let isSending = false

const request = async (path: string, options: RequestInit = {}) => {
  const limit = new AbortController()
  const limitTimer = setTimeout(() => limit.abort(), TIME_LIMIT)
  try {
    const reply = await fetch(`${settings.outsideAddress}${path}`, { ...options, signal: limit.signal })
    if (!reply.ok) throw new Error(`The outside service answered ${reply.status}.`)
    return await reply.text()
  } finally {
    clearTimeout(limitTimer)
  }
}

const post = (calls: OutsideCall[]) =>
  request('/calls', {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ calls }),
  })

const schedule = () => {
  timer ??= setTimeout(sendQueue, delay)
}

// A failure ends the round: the next call, or the user's return to the app, begins another.
const sendQueue = async () => {
  clearTimeout(timer)
  timer = undefined
  if (isSending) return
  isSending = true
  try {
    while (queue.length > 0) {
      const batch = queue.slice(0, BATCH_SIZE)
      await post(batch)
      // Calls that the full queue dropped meanwhile were the first of this batch.
      queue = queue.filter((call) => !batch.includes(call))
    }
    delay = BATCH_DELAY
  } catch {
    delay = Math.min(delay * 2, LONGEST_DELAY)
  } finally {
    isSending = false
  }
}

// The system may kill the app in the background, and the network may be back when the user is.
appState.onChange(() => void sendQueue())

/** What JSON can't carry (a cycle, a function) must not spoil the whole batch. */
const asJson = (values: unknown[]): unknown[] =>
  values.map((value) => {
    try {
      const text = JSON.stringify(value)
      return text === undefined ? null : (JSON.parse(text) as unknown)
    } catch {
      return String(value)
    }
  })

const describe = (service: string, operation: string, values: unknown[]): OutsideCall => ({
  service,
  operation,
  arguments: asJson(values),
  at: new Date().toISOString(),
})

/**
 * Sends a call to an outside service. Calls go out in batches; while the network is away for long, the oldest are
 * dropped. It never fails, and does nothing when no address is configured.
 */
export const callOutside = (service: string, operation: string, ...values: unknown[]): void => {
  if (!settings.outsideAddress) return
  queue.push(describe(service, operation, values))
  if (queue.length > QUEUE_LIMIT) queue.shift()
  schedule()
}

/** The same for what the user sends on purpose: goes at once, and a failure reaches the caller. */
export const deliverOutside = async (
  service: string,
  operation: string,
  ...values: unknown[]
): Promise<void> => {
  if (!settings.outsideAddress) throw new Error('No address is configured for outside services.')
  await post([describe(service, operation, values)])
}

export type OutsideConfig = {
  version: number
  values: Record<string, string>
  flags: Record<string, boolean>
}

// Checked without zod, which takes long to load, since the answer comes while the first screen is being drawn.
function readConfig(text: string): OutsideConfig {
  const { version, values, flags } = JSON.parse(text) as Partial<Record<keyof OutsideConfig, unknown>>
  if (typeof version === 'number' && isRecordOf(isText, values) && isRecordOf(isFlag, flags))
    return { version, values, flags }
  throw new Error('The outside service gave no configuration.')
}

const isText = (value: unknown) => typeof value === 'string'
const isFlag = (value: unknown) => typeof value === 'boolean'

const isRecordOf = <Value>(
  isValue: (value: unknown) => value is Value,
  record: unknown,
): record is Record<string, Value> =>
  typeof record === 'object' && record !== null && Object.values(record).every(isValue)

const configListeners = new Set<(config: OutsideConfig) => void>()

/** Calls the listener with what each fetch brings, whoever asked for it. */
export const onOutsideConfig = subscribeTo(configListeners)

let pendingConfig: Promise<OutsideConfig> | undefined

/** Remote values and feature flags. Callers at the same time share one request; a failure reaches them. */
export const fetchOutsideConfig = (): Promise<OutsideConfig> => {
  if (!settings.outsideAddress) return Promise.resolve({ version: 0, values: {}, flags: {} })
  pendingConfig ??= request('/config')
    .then((text) => {
      const config = readConfig(text)
      configListeners.forEach((listener) => listener(config))
      return config
    })
    .finally(() => {
      pendingConfig = undefined
    })
  return pendingConfig
}
