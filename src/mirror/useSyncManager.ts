import { useState } from 'react'

export interface SyncRequest {
  key: string
  /** Runs the job and calls `done` when it has finished or given up. */
  syncFn: (done: () => void) => void
}

/** Runs jobs one after another. A request whose key runs or waits already is dropped. */
const createSyncQueue = (onChange: (runningKey: string | null) => void) => {
  const waiting: SyncRequest[] = []
  let running: SyncRequest | null = null

  const next = () => {
    const request = waiting.shift() ?? null
    running = request
    onChange(request?.key ?? null)
    request?.syncFn(() => {
      if (running === request) next()
    })
  }

  return (request: SyncRequest) => {
    if ([running, ...waiting].some((other) => other?.key === request.key)) return
    waiting.push(request)
    if (!running) next()
  }
}

/** A queue for the calling component, which runs one sync at a time. */
export const useSyncManager = () => {
  const [currentSyncOperation, setCurrentSyncOperation] = useState<string | null>(null)
  const [requestSync] = useState(() => createSyncQueue(setCurrentSyncOperation))
  return { requestSync, currentSyncOperation }
}
