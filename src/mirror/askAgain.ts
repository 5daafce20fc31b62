import { shouldRetryError } from '@/core/graphqlLinks'
import { appState } from '@/platform/appState'
import type { InSession } from './sessionBound'

const PAUSE = 1000

/**
 * Repeats a request until a reply comes. Failures that may pass are retried for `patience` milliseconds. Since phones
 * cut the connections of an app in the background, it also asks again when the user comes back.
 */
export const askAgain = async <T>(ask: () => Promise<T>, inSession: InSession, patience = 0): Promise<T> => {
  let startedAt = Date.now()
  for (;;) {
    let stopListening = () => {}
    const cameBack = new Promise<null>((resolve) => {
      stopListening = appState.onReturn(() => {
        startedAt = Date.now()
        resolve(null)
      })
    })
    try {
      const reply = await inSession(Promise.race([ask().then((value) => ({ value })), cameBack]))
      if (reply) return reply.value
    } catch (error) {
      const mayPass = error instanceof Error && shouldRetryError(error)
      const isPatient = Date.now() - startedAt < patience
      // After sleep an iPhone reports the lost connection first, and only then that the user is back.
      if (!mayPass || (!isPatient && appState.current() === 'active')) throw error
      await inSession(isPatient ? new Promise((resolve) => setTimeout(resolve, PAUSE)) : cameBack)
    } finally {
      stopListening()
    }
  }
}
