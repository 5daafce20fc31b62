import { bugReporter } from '@/platform/bugReporter'
import { SessionEnded } from './SessionEnded'

export type ErrorOptions = {
  /** Groups the reports of one failure, as in "Orders|fetchOrders". */
  fingerprint?: string
  userAttributes?: Record<string, string>
  /** For the reader of the code; the report doesn't carry it. */
  additionalInfo?: string
}

/** Reports a failure that was caught and handled. Never fails itself. */
export const logAppError = (
  error: unknown,
  { fingerprint, userAttributes = {} }: ErrorOptions = {},
): void => {
  if (error instanceof SessionEnded) return
  try {
    const { name, message } = error instanceof Error ? error : { name: 'Error', message: String(error) }
    bugReporter.reportError(error, { fingerprint: fingerprint || `${name}|${message}`, userAttributes })
  } catch {
    // The caller is on its own failure path already.
  }
}
