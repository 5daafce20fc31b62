import { address } from '@/core/address'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { requestURL } from '@/core/requestURL'
import { deleteAPIRequest, failureStatus } from '@/core/restClient'

/** Removes the user's rating of a release. After false the rating still stands, and the caller shows it again. */
export async function deleteUserRating(releaseId: number | string, username: string): Promise<boolean> {
  void logEvent(AnalyticsGeneralEventKey.RATING_DELETE, { item_id: releaseId })
  const template = `${requestURL.RELEASES}/{releaseId}${requestURL.RATING}/{username}` as const
  try {
    await deleteAPIRequest(address(template, { releaseId, username }))
    return true
  } catch (error) {
    // There was none, or an earlier request has removed it and only its reply was lost.
    return failureStatus(error) === 404
  }
}
