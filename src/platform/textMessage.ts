import { links } from './links'

export const textMessage = {
  /** Opens the phone's message app with that text; the user still sends it. */
  compose: (text: string, phoneNumber = ''): Promise<void> =>
    links.open(`sms:${phoneNumber}?body=${encodeURIComponent(text)}`),
}
