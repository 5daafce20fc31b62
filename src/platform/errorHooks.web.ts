export const errorHooks = {
  /** Calls the handler for each script error that nothing caught. */
  onScriptError(handler: (error: unknown) => void): void {
    window.addEventListener('error', ({ error, message }) => handler(error ?? new Error(message)))
    window.addEventListener('unhandledrejection', ({ reason }) => handler(reason))
  },
}
