declare const ErrorUtils: {
  getGlobalHandler(): (error: unknown, isFatal?: boolean) => void
  setGlobalHandler(handler: (error: unknown, isFatal?: boolean) => void): void
}

export const errorHooks = {
  /** Calls the handler for each script error that nothing caught. The app goes on. */
  onScriptError(handler: (error: unknown) => void): void {
    const systemHandler = ErrorUtils.getGlobalHandler()
    ErrorUtils.setGlobalHandler((error, isFatal) => {
      handler(error)
      // In development the system shows the error. In a release it would close the app, with the report unsent.
      if (__DEV__) systemHandler(error, isFatal)
    })
  },
}
