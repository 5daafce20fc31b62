import { address } from '@/core/address'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { requestURL } from '@/core/requestURL'
import { deleteAPIRequest, failureStatus } from '@/core/restClient'

/** Removes the user's rating of a release. False means that it failed and the caller should show the rating again. */
export async function deleteUserRating(releaseId: number | string, username: string): Promise<boolean> {
  void logEvent(AnalyticsGeneralEventKey.RATING_DELETE, { item_id: releaseId })
  const template = `${requestURL.RELEASES}/{releaseId}${requestURL.RATING}/{username}` as const
  try {
    await deleteAPIRequest(address(template, { releaseId, username }))
    return true
  } catch (error) {
    // 404: there was no rating, or an earlier attempt removed it and its reply was lost.
    return failureStatus(error) === 404
  }
}
