import { bugReporter, type NetworkLogEntry } from '@/platform/bugReporter'
import { settings } from '@/platform/settings'

const ENABLE_DELAY = 100
const MASKED_HEADERS = ['authorization', 'apq-allowlist-bypass']
const OMITTED_HEADERS = ['cookie', 'set-cookie']
// Names, addresses, messages, payments and passwords stay on the device.
const PRIVATE_ADDRESS = /identity|oauth|payment|paypal|address|message|inbox|audioscrobbler|last\.fm/i

let isLuciqInitialized = false
let isLuciqDisabledByConsent = false

const maskHeaders = (headers: Record<string, string> = {}) =>
  Object.fromEntries(
    Object.entries(headers)
      .filter(([name]) => !OMITTED_HEADERS.includes(name.toLowerCase()))
      .map(([name, value]) => [
        name,
        value && MASKED_HEADERS.includes(name.toLowerCase()) ? '[REDACTED]' : value,
      ]),
  )

/** What the bug reporter may keep of a request. */
export const filterNetworkLog = (entry: NetworkLogEntry): NetworkLogEntry => {
  const { requestBody, responseBody, ...rest } = entry
  const isPrivate = PRIVATE_ADDRESS.test(entry.url)
  return {
    ...rest,
    url: isPrivate ? entry.url.replace(/\?.*/, '') : entry.url,
    requestHeaders: maskHeaders(entry.requestHeaders),
    responseHeaders: maskHeaders(entry.responseHeaders),
    ...(isPrivate ? {} : { requestBody, responseBody }),
  }
}

const setUp = () => {
  bugReporter.start({ token: settings.bugReporterToken, invocationEvents: [], logLevel: 'error' })
  bugReporter.setReproductionSteps(true)
  bugReporter.setWelcomeMessage(false)
  bugReporter.setNetworkLogging(filterNetworkLog)
  setTimeout(() => {
    if (!isLuciqDisabledByConsent) bugReporter.setEnabled(true)
  }, ENABLE_DELAY)
  isLuciqInitialized = true
}

/** Sets the bug reporter up once per app run, and tells it at each call who is signed in. Never fails. */
export const initializeLuciq = async (
  profile: { email?: string; username?: string } | null | undefined,
): Promise<void> => {
  try {
    if (!isLuciqInitialized) setUp()
    if (profile?.email) bugReporter.identify(profile.email, profile.username)
  } catch {
    // The next call tries again.
  }
}

export const enableLuciqByConsent = (): void => {
  isLuciqDisabledByConsent = false
  if (isLuciqInitialized) bugReporter.setEnabled(true)
}

export const disableLuciqByConsent = (): void => {
  isLuciqDisabledByConsent = true
  bugReporter.setEnabled(false)
}
