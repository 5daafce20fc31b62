import { onSessionEnd } from '@/core/sessionEnd'
import { SessionEnded } from '@/core/SessionEnded'

/** Waits for a promise, but no longer than the session lasts. */
export type InSession = <T>(promise: Promise<T>) => Promise<T>

/** Runs work that belongs to the running session. When that ends, the work stops where it waits next. */
export const sessionBound = async <T>(work: (inSession: InSession) => Promise<T>) => {
  let hasEnded = false
  let stop = (_reason: SessionEnded) => {}
  const end = new Promise<never>((_, reject) => {
    stop = reject
  })
  end.catch(() => {})
  const leave = onSessionEnd(() => {
    hasEnded = true
    stop(new SessionEnded())
  })

  const inSession: InSession = async (promise) => {
    const result = await Promise.race([promise, end])
    if (hasEnded) throw new SessionEnded()
    return result
  }
  try {
    return await work(inSession)
  } finally {
    leave()
  }
}
