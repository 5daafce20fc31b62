type Choice = { text: string; onPress: () => void }

export const systemDialog = {
  /** Shows a message with one button that closes it. */
  alert: (title: string, message?: string): void =>
    window.alert(message === undefined ? title : `${title}\n\n${message}`),
  /** A browser words its two buttons itself. */
  choose: (title: string, message: string, cancel: Choice, confirm: Choice): void =>
    (window.confirm(`${title}\n\n${message}`) ? confirm : cancel).onPress(),
}
