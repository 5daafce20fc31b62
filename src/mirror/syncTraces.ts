import { performanceInstance } from '@/platform/monitoring'
import type { Trace } from '@/platform/performance'
import { store } from '@/state/store'

export const customTraceName = { Collection: 'Collection sync', Wantlist: 'Wantlist sync' } as const

/** Starts a performance trace for the signed-in user; null when there is none, or when that fails. */
export const customTrace = async (name = ''): Promise<Trace | null> => {
  const profile = store.getState().userProfileReducer.getUserProfileSuccess
  if (!name || !profile) return null
  try {
    const trace = performanceInstance.newTrace(name)
    trace.putAttribute('username', profile.username || 'Unknown')
    // The address of a user is not the monitoring service's business.
    trace.putAttribute('email', 'Unknown')
    await trace.start()
    return trace
  } catch {
    return null
  }
}

export const stopTrace = async (trace: Trace | null): Promise<void> => {
  await trace?.stop().catch(() => {})
}
