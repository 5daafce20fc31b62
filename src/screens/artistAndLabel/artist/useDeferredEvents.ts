import { useRef } from 'react'

/** Keeps the logging of events out of touch handlers, and out of drags of the scroll view that gets `dragProps`. */
export function useDeferredEvents() {
  // There is a queue only during a drag.
  const queue = useRef<(() => unknown)[]>(null)
  return {
    deferEvent: (log: () => unknown) => {
      if (queue.current) queue.current.push(log)
      else requestAnimationFrame(() => log())
    },
    dragProps: {
      onScrollBeginDrag: () => {
        queue.current = queue.current ?? []
      },
      onScrollEndDrag: () => {
        queue.current?.forEach((log, index) => setTimeout(log, index * 10))
        queue.current = null
      },
    },
  }
}

export type DeferEvent = ReturnType<typeof useDeferredEvents>['deferEvent']
