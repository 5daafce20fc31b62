import { useOnAppReturn } from './useOnAppReturn'
import { useOnReturn } from './useOnReturn'

/** Acts each time the user comes back to the screen, be it from another one or from outside the app. */
export function useReturns(act: () => unknown) {
  useOnReturn(act)
  useOnAppReturn(act)
}
