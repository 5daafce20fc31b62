import { Alert } from 'react-native'

type Choice = { text: string; onPress: () => void }

export const systemDialog = {
  /** Shows a message with one button that closes it. */
  alert: (title: string, message?: string): void => Alert.alert(title, message),
  /** Shows a message with two buttons, one of which has to be pressed. */
  choose: (title: string, message: string, cancel: Choice, confirm: Choice): void =>
    Alert.alert(title, message, [{ ...cancel, style: 'cancel' }, confirm]),
}
