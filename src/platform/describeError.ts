export type ErrorDescription = { name: string; message: string; stack?: string }

/** What a report says about any caught value. */
export const describeError = (error: unknown): ErrorDescription =>
  error instanceof Error
    ? { name: error.name, message: error.message, stack: error.stack }
    : { name: 'Error', message: String(error) }
