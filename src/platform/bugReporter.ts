import type { ApolloLink } from '@apollo/client'
import { describeError } from './describeError'
import { callOutside, deliverOutside } from './outside'
import { subscribeTo } from './subscribeTo'

export type ErrorReportOptions = { fingerprint?: string; userAttributes?: Record<string, string> }

export type NetworkLogEntry = {
  method: string
  url: string
  requestHeaders: Record<string, string>
  requestBody?: unknown
  status?: number
  responseHeaders?: Record<string, string>
  responseBody?: unknown
  duration?: number
}

type LogLevel = 'info' | 'warn' | 'error'

const HELD_CALLS = 300
const NETWORK_LOG_LENGTH = 50
const LONGEST_BODY = 2000

// Until the reporter is switched on or off, nothing leaves the device and nothing is lost.
let mode: 'undecided' | 'on' | 'off' = 'undecided'
let held: [operation: string, values: unknown[]][] = []
let networkFilter: ((entry: NetworkLogEntry) => NetworkLogEntry | null) | undefined
let networkLog: NetworkLogEntry[] = []
const showListeners = new Set<() => void>()

const send = (operation: string, ...values: unknown[]) => {
  if (mode === 'on') callOutside('bugReporter', operation, ...values)
  else if (mode === 'undecided') held = [...held.slice(1 - HELD_CALLS), [operation, values]]
}

const log = (level: LogLevel) => (text: string) => send('log', level, text)

export const bugReporter = {
  log: { info: log('info'), warn: log('warn'), error: log('error') },

  start({ token, ...options }: { token: string; invocationEvents: string[]; logLevel: LogLevel }): void {
    if (!token) throw new Error('The bug reporter has no token.')
    send('start', options)
  },
  setEnabled(isEnabled: boolean): void {
    mode = isEnabled ? 'on' : 'off'
    const calls = held
    held = []
    if (isEnabled) calls.forEach(([operation, values]) => send(operation, ...values))
    else networkLog = []
  },

  identify: (email: string, username: string | undefined): void => send('identify', email, username),
  /** A text that goes with the reports of the identified user. */
  setUserData: (data: string): void => send('setUserData', data),
  /** The next user's report holds none of the former one's requests. */
  logOut(): void {
    networkLog = []
    send('logOut')
  },
  setInvocationEvents: (events: string[]): void => send('setInvocationEvents', events),
  setReproductionSteps: (isOn: boolean): void => send('setReproductionSteps', isOn),
  setWelcomeMessage: (isShown: boolean): void => send('setWelcomeMessage', isShown),
  showWelcomeMessage: (): void => send('showWelcomeMessage'),

  reportError: (error: unknown, options: ErrorReportOptions = {}): void =>
    send('reportError', describeError(error), options),

  startFlow: (name: string): void => send('startFlow', name),
  endFlow: (name: string): void => send('endFlow', name),
  setFlowAttribute: (name: string, key: string, value: string): void =>
    send('setFlowAttribute', name, key, value),

  /** The latest requests, as the filter returns them, are attached to a report that the user writes. */
  setNetworkLogging(filter: (entry: NetworkLogEntry) => NetworkLogEntry | null): void {
    networkFilter = filter
  },
  logRequest(entry: NetworkLogEntry): void {
    const filtered = mode === 'off' ? null : networkFilter?.(entry)
    if (filtered) networkLog = [...networkLog.slice(1 - NETWORK_LOG_LENGTH), filtered]
  },
  /** An Apollo link handler that logs each operation and passes it on. */
  graphqlRequestHandler: ((operation, forward) => {
    bugReporter.logRequest({
      method: 'POST',
      url: `/graphql#${operation.operationName ?? ''}`,
      requestHeaders: {},
    })
    return forward(operation)
  }) satisfies ApolloLink.RequestHandler,

  onNavigationState(state: unknown): void {
    send('navigationState', routePath(state))
  },
  screenShown: (name: string, duration: number): void => send('screenShown', name, duration),

  /** Asks for the entry screen, which the app draws (`BugReportSheet`). */
  show: (): void => showListeners.forEach((listener) => listener()),
  onShow: subscribeTo(showListeners),
  /** Sends what the user wrote, even while the reporter is off. Rejects if it did not arrive. */
  sendReport: (text: string): Promise<void> =>
    deliverOutside(
      'bugReporter',
      'report',
      text,
      networkLog.map((entry) => ({
        ...entry,
        requestBody: shorten(entry.requestBody),
        responseBody: shorten(entry.responseBody),
      })),
    ),
}

const shorten = (body: unknown) =>
  (typeof body === 'string' ? body : JSON.stringify(body))?.slice(0, LONGEST_BODY)

/** The names of the routes that lead to the focused screen; their parameters stay on the device. */
const routePath = (state: unknown): string[] => {
  if (typeof state !== 'object' || state === null || !('routes' in state) || !Array.isArray(state.routes))
    return []
  const index = 'index' in state && typeof state.index === 'number' ? state.index : state.routes.length - 1
  const route: unknown = state.routes[index]
  if (typeof route !== 'object' || route === null || !('name' in route)) return []
  return [String(route.name), ...('state' in route ? routePath(route.state) : [])]
}
