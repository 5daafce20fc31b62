import { bugReporter, type NetworkLogEntry } from '@/platform/bugReporter'
import { settings } from '@/platform/settings'

const ENABLE_DELAY = 100
const MASKED_HEADERS = ['authorization', 'apq-allowlist-bypass']
const OMITTED_HEADERS = ['cookie', 'set-cookie']
// Only these are known to hold nothing personal. Of all other requests, query and bodies stay on the device.
const PUBLIC_PATHS = [
  /^\/(releases|masters|artists|labels)\/\d+(\/(versions|releases))?$/,
  /^\/settings\/(currencies|countries)(\/|$)/,
  /^\/blog\/release_spotlights$/,
]

const isPublic = (url: string) => {
  const path = url.replace(/^https?:\/\/[^/]+(\/v3)?/, '').replace(/\?.*/s, '')
  return PUBLIC_PATHS.some((pattern) => pattern.test(path))
}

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
  const isPrivate = !isPublic(entry.url)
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
