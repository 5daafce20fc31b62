/** How the log lines write a caught error: the JSON text of its message, or of the error itself. */
export const errorText = (error: unknown): string => {
  const message = error instanceof Error && error.message ? error.message : error
  try {
    return JSON.stringify(message) ?? String(message)
  } catch {
    return String(message)
  }
}
