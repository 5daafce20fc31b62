import { useWhenChanged } from './useWhenChanged'

/** Acts each time the user comes back to the screen, be it from another one or from outside the app. */
export const useReturns = (act: () => unknown) => useWhenChanged('return', act, { andOnReturn: true })
