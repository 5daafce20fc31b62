import { URLs } from '@/constants/URLs'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { shareDialog } from '@/platform/shareDialog'

/** Offers the web page of a user's collection to the phone's other apps. */
export async function shareCollection(userName: string, content_type = 'Collection') {
  const url = `${URLs.user}${encodeURIComponent(userName)}/collection`
  const invitation = `Please checkout ${userName}'s collection`
  await shareDialog.share({ title: `${invitation}.`, url, message: `${invitation}: ${url}` })
  void logEvent(AnalyticsGeneralEventKey.SHARE, { content_type, shared_url: url })
}
