import { appState } from '@/platform/appState'

/** Longest chunk of work before touches and rendering get their turn, in milliseconds. */
const CHUNK_TIME = 12

/** Long work that can pause wherever it yields. */
export type PausableWork<T> = Generator<void, T>

/** Works until the time is up or the work is done, and tells which. */
export const runChunk = <T>(work: PausableWork<T>, time: number) => {
  for (const start = performance.now(); ;) {
    const step = work.next()
    if (step.done || performance.now() - start > time) return step
  }
}

/** Does long work without holding up the script thread. */
export const runInChunks = async <T>(work: PausableWork<T>) => {
  for (;;) {
    const step = runChunk(work, CHUNK_TIME)
    if (step.done) return step.value
    await new Promise<void>((resolve) => setTimeout(resolve))
  }
}

/** The same without a pause. */
export const runToEnd = <T>(work: PausableWork<T>) => {
  for (;;) {
    const step = work.next()
    if (step.done) return step.value
  }
}

let idleTime: IdleDeadline | undefined

/** Lets pending rendering go first. Resolves at once while there is idle time, and soon in any case. */
export const whenIdle = async () => {
  // In the background there is nothing to draw, and browsers hardly ever call back.
  if (appState.current() !== 'active' || (idleTime && idleTime.timeRemaining() > 0)) return
  idleTime = await new Promise<IdleDeadline | undefined>((resolve) => {
    if ('requestIdleCallback' in globalThis) requestIdleCallback(resolve, { timeout: 200 })
    // Safari has no such function.
    else setTimeout(() => resolve(undefined))
  })
}
