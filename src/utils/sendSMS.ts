import { textMessage } from '@/platform/textMessage'

/** Hands the text to the phone's message app, if it has one. */
export function sendSMS(phoneNumber: string, body: string): void {
  textMessage.compose(body, phoneNumber).catch(() => {})
}
