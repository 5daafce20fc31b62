import { address } from '@/core/address'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { getAPIRequest, postAPIRequest, putAPIRequest } from '@/core/restClient'
import type { CopyValues, CollectionCopies, CollectionField, CollectionRelease } from '@/state/records'

export type Copy = CollectionRelease & CopyValues

/** The user's copies of a release. */
export async function getCollectionDetails(releaseId: number, userName: string) {
  const path = address('/users/{userName}/collection/releases/{releaseId}', { userName, releaseId })
  const { data } = await getAPIRequest<CollectionCopies>(path)
  return { ...data, releases: data.releases.map(readCopy) }
}

/** The service marks the line breaks of notes with tags. */
const readCopy = (copy: CollectionRelease): Copy => ({
  ...copy,
  notes: (copy.notes ?? []).map(({ field_id, value }) => ({
    field_id,
    value: value.replace(/<br\s*\/?>/gi, '\n'),
  })),
})

/** The fields that the user has defined for the copies, in their order. */
export async function getCollectionFields(userName: string) {
  const path = address('/users/{userName}/collection/fields', { userName })
  const { data } = await getAPIRequest<{ fields?: CollectionField[] }>(path)
  return [...(data.fields ?? [])].sort((one, other) => one.position - other.position)
}

/** Identifies a copy. `instanceId` is its own id: a user may have several copies of a release. */
export type CopyAddress = { userName: string; folderId: number; releaseId: number; instanceId: number }

const COPY = '/users/{userName}/collection/folders/{folderId}/releases/{releaseId}/instances/{instanceId}'

// The writes to a copy resolve to whether they succeeded.

/** Moves a copy to the folder that its address names. */
export const updateCollectionFolder = (copy: CopyAddress) =>
  succeeds(postAPIRequest(address(COPY, copy), { folder_id: copy.folderId }))

/** Writes a copy's text for one of the user's fields. */
export const updateCollectionFields = ({
  value,
  ...field
}: CopyAddress & { fieldId: number; value: string }) =>
  succeeds(postAPIRequest(address(`${COPY}/fields/{fieldId}`, field), { value }))

type Rating = { userName: string; releaseId: number; rating: number }

/** Rates a release in the user's name. `deleteUserRating` takes the rating back. */
export async function updateCollectionRating({ userName, releaseId, rating }: Rating) {
  const path = address('/releases/{releaseId}/rating/{userName}', { releaseId, userName })
  const isRated = await succeeds(putAPIRequest(path, { rating }))
  if (isRated) void logEvent(AnalyticsGeneralEventKey.RATING_SET, { item_id: releaseId, value: rating })
  return isRated
}

/** Adds a copy to the first folder. Resolves to the status: 201 when it was added. */
export async function updateUserCollection({ userName, albumID }: { userName: string; albumID: number }) {
  const path = address('/users/{userName}/collection/folders/1/releases/{albumID}', { userName, albumID })
  return postAPIRequest(path).then(
    ({ status }) => status,
    () => 404,
  )
}

const succeeds = (request: Promise<unknown>) =>
  request.then(
    () => true,
    () => false,
  )
