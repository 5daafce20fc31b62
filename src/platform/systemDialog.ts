import { Alert } from 'react-native'

export const systemDialog = {
  /** Shows a message with one button that closes it. */
  alert: (title: string, message?: string): void => Alert.alert(title, message),
}
