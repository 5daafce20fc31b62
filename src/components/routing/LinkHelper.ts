import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { links } from '@/platform/links'
import { systemDialog } from '@/platform/systemDialog'
import { withoutSecrets } from './parseLink'

/** Opens an address outside the app. The user hears of every failure here; the caller hears of none. */
export async function LinkHelper(url: string): Promise<void> {
  try {
    // Addresses also come from texts of other users, who could start any app on the phone with them.
    if (/^(https?|mailto):/i.test(url) && (await links.canOpen(url))) {
      void logEvent(AnalyticsGeneralEventKey.VIEW_WEBSITE, { web_url: withoutSecrets(url) })
      await links.open(url)
    } else {
      systemDialog.alert('Error', `Cannot open this URL: ${url}`)
    }
  } catch {
    systemDialog.alert('Error', 'An unexpected error occurred while opening the URL.')
  }
}
