import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { links } from '@/platform/links'
import { settings } from '@/platform/settings'
import { systemDialog } from '@/platform/systemDialog'
import { withoutSecrets } from './parseLink'

/** Addresses also come from texts of other users, who could start any app on the phone with them. */
export const isWebOrMail = (url: string) => /^(https?|mailto):/i.test(url)

export const canOpenOutside = async (url: string) => isWebOrMail(url) && links.canOpen(url)

/** Opens an address outside the app. Shows every failure to the user, and never rejects. */
export async function LinkHelper(url: string): Promise<void> {
  await open(url, isWebOrMail(url), withoutSecrets(url))
}

type Opener = Pick<typeof links, 'open'>

/**
 * Opens a payment page, which must use https or belong to the local service. Resolves to whether it was opened. Its path
 * can contain a key, so only the host is logged.
 *
 * @param within the window that `links.prepareWindow` has opened at the tap, when the address came later
 */
export function openPaymentPage(
  url: string,
  { isLogged = false, within }: { isLogged?: boolean; within?: Opener } = {},
): Promise<boolean> {
  const isSecure = /^https:/i.test(url) || url.startsWith(`${new URL(settings.apiHost).origin}/`)
  return open(url, isSecure, isLogged && isSecure ? new URL(url).origin : undefined, within)
}

async function open(url: string, isAllowed: boolean, loggedAs: string | undefined, within: Opener = links) {
  try {
    if (isAllowed && (await links.canOpen(url))) {
      if (loggedAs) void logEvent(AnalyticsGeneralEventKey.VIEW_WEBSITE, { web_url: loggedAs })
      await within.open(url)
      return true
    }
    systemDialog.alert('Error', `Cannot open this URL: ${url}`)
  } catch {
    systemDialog.alert('Error', 'An unexpected error occurred while opening the URL.')
  }
  return false
}
