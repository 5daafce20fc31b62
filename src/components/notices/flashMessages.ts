import { showMessage } from 'react-native-flash-message'
import { colors } from '@/theme/colors'
import { announce } from '@/components/primitives/accessibilityProps'

const FALLBACK = 'Something went wrong '

const grounds = {
  danger: colors.redBE3723,
  success: colors.green58661C,
  info: colors.componentAlertInfo,
}

function show(
  type: keyof typeof grounds,
  duration: number,
  message: string,
  more?: { description: string; icon: 'danger' },
) {
  showMessage({
    ...more,
    message,
    type,
    duration,
    backgroundColor: grounds[type],
    color: colors.white,
    titleProps: { role: 'alert' },
  })
  // The banner is gone before a screen reader would find it.
  announce([message, more?.description].filter(Boolean).join(', '))
}

export const showErrorMessage = (message = FALLBACK) => show('danger', 4000, message)
export const showSuccessMessage = (message = 'Successfully Saved') => show('success', 2000, message)
export const showInfoMessage = (message = 'Info') => show('info', 2000, message)

/** Shows the reply body of a failed REST request. */
export const showError = (error: { response?: { data?: unknown } }) =>
  show('danger', 4000, 'Error', { description: extractError(error.response?.data).trimEnd(), icon: 'danger' })

/** Flattens an error body of the service into text. */
export function extractError(body: unknown): string {
  if (typeof body === 'string') return body
  if (Array.isArray(body)) return body.map((item) => `  ${extractError(item)}`).join('')
  if (typeof body === 'object' && body !== null) {
    const entries = Object.entries(body).map(
      ([key, value]) => `- ${key}${Array.isArray(value) ? ':\n ' : ': '}${extractError(value)} \n `,
    )
    return `${entries.join('')} `
  }
  return FALLBACK
}
