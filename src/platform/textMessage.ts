import { Platform } from 'react-native'
import { links } from './links'

/** An iPhone ignores a body that follows a question mark. */
const SEPARATOR = Platform.OS === 'ios' ? '&' : '?'

export const textMessage = {
  /** Opens the phone's message app with that text; the user still sends it. */
  compose: (text: string, phoneNumber = ''): Promise<void> =>
    links.open(`sms:${phoneNumber}${SEPARATOR}body=${encodeURIComponent(text)}`),
}
