import { screen } from '@testing-library/react-native'
import { format } from 'node:util'
import { navigationRef } from '@/components/routing/navigate'
import { bugReporter } from '@/platform/bugReporter'
import { faultsOf } from './faultsOf'

/** Each fault with the screen on which it first showed. */
const found = new Map<string, string | undefined>()

function note(fault: string) {
  if (!found.has(fault)) found.set(fault, navigationRef.current?.getCurrentRoute()?.name)
}

const harmless = [
  // Replies come when they come.
  /not wrapped in act|not configured to support act/,
  // Some screens are opened with functions, and the navigation's state is never stored.
  /Non-serializable values/,
  // The sheets look for the native view of their list, which does not exist here.
  /scrollable node handle/,
  // The drawer package still uses it, but also works without it.
  /^InteractionManager has been deprecated/,
]

for (const level of ['error', 'warn'] as const)
  console[level] = (...values: unknown[]) => {
    const text = format(...values)
    if (!harmless.some((pattern) => pattern.test(text))) note(`console.${level}: ${text.slice(0, 700)}`)
  }

// The app catches and reports most errors, including calls of something that a phone does not have.
const { reportError } = bugReporter
bugReporter.reportError = (error, ...rest) => {
  if (error instanceof TypeError || error instanceof ReferenceError)
    note(`caught: ${error.stack?.slice(0, 700)}`)
  return reportError(error, ...rest)
}

/** Notes the faults of what is drawn now. */
export function look() {
  for (const root of [screen.toJSON() ?? []].flat()) for (const fault of faultsOf(root)) note(fault)
}

/** The faults since the last call. */
export function takeFaults() {
  const faults = [...found].map(([fault, place = 'the start']) => `${fault} (on ${place})`)
  found.clear()
  return faults
}
