export const systemDialog = {
  /** Shows a message with one button that closes it. */
  alert: (title: string, message?: string): void =>
    window.alert(message === undefined ? title : `${title}\n\n${message}`),
}
