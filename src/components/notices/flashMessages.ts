import { GENERAL_ERROR, showBanner } from '@/utils/banners'

export { showErrorMessage, showInfoMessage, showSuccessMessage, showTooLate } from '@/utils/banners'

/** Shows the reply body of a failed REST request. */
export const showError = (error: { response?: { data?: unknown } }) =>
  showBanner({
    type: 'danger',
    message: 'Error',
    description: extractError(error.response?.data).trimEnd(),
    icon: 'danger',
  })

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
  return GENERAL_ERROR
}
