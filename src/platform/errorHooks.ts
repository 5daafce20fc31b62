declare const ErrorUtils: {
  getGlobalHandler(): (error: unknown, isFatal?: boolean) => void
  setGlobalHandler(handler: (error: unknown, isFatal?: boolean) => void): void
}

export const errorHooks = {
  /** Calls the handler for each script error that nothing caught, before the system's own handling. */
  onScriptError(handler: (error: unknown) => void): void {
    const systemHandler = ErrorUtils.getGlobalHandler()
    ErrorUtils.setGlobalHandler((error, isFatal) => {
      handler(error)
      systemHandler(error, isFatal)
    })
  },
}
