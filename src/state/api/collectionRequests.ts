import { address } from '@/core/address'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { graphqlClient } from '@/core/graphqlClient'
import { AddCollectionItemDocument, RemoveCollectionItemMutationDocument } from '@/core/graphqlDocuments'
import {
  deleteAPIRequest,
  failureStatus,
  getAPIRequest,
  postAPIRequest,
  putAPIRequest,
  type RequestBody,
} from '@/core/restClient'
import type { CopyValues, CollectionCopies, CollectionField, CollectionRelease } from '@/state/records'
import { isOneSentAt, sendWrite, type End, type Sent } from '../write'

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
  notes: (copy.notes ?? []).map(({ field_id, value = '' }) => ({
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

type Known = { userName: string; releaseId: number; known?: readonly number[] }

/** Whether the user has a copy of a release that was not `known` when one was added. */
export async function hasNewCopy({ userName, releaseId, known = [] }: Known, sentAt: number) {
  const { releases } = await getCollectionDetails(releaseId, userName)
  const added = releases.filter(({ instance_id }) => !known.includes(instance_id))
  return isOneSentAt(
    sentAt,
    added.map(({ date_added }) => date_added),
  )
}

const place = 'your Collection'

// The writes tell how they ended. Each is looked up when its reply is lost.

const endOf = async (sent: Promise<Sent<unknown>>) => (await sent).end

const saveCopyValue = (
  path: string,
  body: RequestBody,
  { userName, releaseId, instanceId }: CopyAddress,
  isHeld: (copy: Copy) => boolean,
) =>
  endOf(
    sendWrite(() => postAPIRequest(path, body), {
      place,
      isDone: async () => {
        const { releases } = await getCollectionDetails(releaseId, userName)
        return releases.some((copy) => copy.instance_id === instanceId && isHeld(copy))
      },
    }),
  )

/** Moves a copy to the folder that its address names. */
export const updateCollectionFolder = (copy: CopyAddress) =>
  saveCopyValue(
    address(COPY, copy),
    { folder_id: copy.folderId },
    copy,
    ({ folder_id }) => folder_id === copy.folderId,
  )

/** Writes a copy's text for one of the user's fields. */
export const updateCollectionFields = ({
  value,
  ...field
}: CopyAddress & { fieldId: number; value: string }) =>
  saveCopyValue(address(`${COPY}/fields/{fieldId}`, field), { value }, field, ({ notes }) => {
    const held = notes.find(({ field_id }) => field_id === field.fieldId)?.value ?? ''
    return held.trim() === value.trim()
  })

type Rating = { userName: string; releaseId: number; rating: number }

/** What the user has given a release, 0 for nothing. */
async function getUserRating({ userName, releaseId }: Omit<Rating, 'rating'>) {
  const path = address('/releases/{releaseId}/rating/{userName}', { releaseId, userName })
  return (await getAPIRequest<{ rating?: number }>(path)).data.rating ?? 0
}

/** Rates a release in the user's name. `deleteUserRating` takes the rating back. */
export async function updateCollectionRating({ rating, ...rated }: Rating) {
  const path = address('/releases/{releaseId}/rating/{userName}', rated)
  const { end } = await sendWrite(() => putAPIRequest(path, { rating }), {
    place: 'your rating',
    isDone: async () => (await getUserRating(rated)) === rating,
  })
  if (end === 'done')
    void logEvent(AnalyticsGeneralEventKey.RATING_SET, { item_id: rated.releaseId, value: rating })
  return end
}

/** Removes the user's rating of a release. */
export async function deleteUserRating(releaseId: number, userName: string): Promise<End> {
  void logEvent(AnalyticsGeneralEventKey.RATING_DELETE, { item_id: releaseId })
  const path = address('/releases/{releaseId}/rating/{userName}', { releaseId, userName })
  const remove = () =>
    deleteAPIRequest(path).catch((error: unknown) => {
      // There was no rating, or an earlier attempt removed it and its reply was lost.
      if (failureStatus(error) !== 404) throw error
    })
  return endOf(
    sendWrite(remove, {
      place: 'your rating',
      isDone: async () => (await getUserRating({ userName, releaseId })) === 0,
    }),
  )
}

/** Adds a copy to the first folder. */
export function updateUserCollection({
  userName,
  albumID,
  known,
}: {
  userName: string
  albumID: number
  known: readonly number[]
}) {
  const path = address('/users/{userName}/collection/folders/1/releases/{albumID}', { userName, albumID })
  return endOf(
    sendWrite(() => postAPIRequest(path), {
      place,
      isDone: (_, sentAt) => hasNewCopy({ userName, releaseId: albumID, known }, sentAt),
    }),
  )
}

/** Adds a copy of a wanted release. */
export const addCollectionItem = (copy: Known) =>
  endOf(
    sendWrite(
      async () => {
        const { data } = await graphqlClient.mutate({
          mutation: AddCollectionItemDocument,
          variables: { input: { vellomiReleaseId: copy.releaseId } },
        })
        if (!data?.addCollectionItem?.collectionItemId) throw new Error('The reply holds no copy.')
      },
      { place, isDone: (_, sentAt) => hasNewCopy(copy, sentAt) },
    ),
  )

/** Removes one copy. */
export const removeCollectionItem = ({ userName, releaseId, instanceId }: Omit<CopyAddress, 'folderId'>) =>
  sendWrite(
    async () => {
      const { data, error } = await graphqlClient.mutate({
        mutation: RemoveCollectionItemMutationDocument,
        variables: { input: { vellomiId: instanceId } },
        errorPolicy: 'all',
      })
      // This may also be the refusal of a repeat, after an attempt of which only the reply was lost.
      if (!data?.removeItemFromCollection?.success) throw new Error('The copy stays.', { cause: error })
    },
    {
      place,
      isDone: async () => {
        const { releases, pagination } = await getCollectionDetails(releaseId, userName)
        if (releases.some(({ instance_id }) => instance_id === instanceId)) return false
        return pagination.pages > 1 ? undefined : true
      },
    },
  )
