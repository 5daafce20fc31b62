import { address } from '@/core/address'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { graphqlClient } from '@/core/graphqlClient'
import { AddCollectionItemDocument, RemoveCollectionItemMutationDocument } from '@/core/graphqlDocuments'
import { replyOrder } from '@/core/replyOrder'
import {
  deleteAPIRequest,
  failureStatus,
  getAPIRequest,
  postAPIRequest,
  putAPIRequest,
  type RequestBody,
} from '@/core/restClient'
import type { CopyValues, CollectionCopies, CollectionField, CollectionRelease } from '@/state/records'
import { updateOwnMarks } from '../ownMarks'
import { hasValue, sendWrite, nothingChanged, type End, type Sent } from '../write'

export type Copy = CollectionRelease & CopyValues

const copiesPath = (userName: string, releaseId: number) =>
  address('/users/{userName}/collection/releases/{releaseId}', { userName, releaseId })

const copiesOrder = replyOrder()

/** The user's copies of a release. Only a reply that `isNewest` may replace what is stored already. */
export async function getCollectionDetails(releaseId: number, userName: string) {
  const isTheNewest = copiesOrder.ask(releaseId)
  const { data } = await getAPIRequest<CollectionCopies>(copiesPath(userName, releaseId))
  const isNewest = isTheNewest()
  if (isNewest) updateOwnMarks(releaseId, { in_collection: data.pagination?.items ?? data.releases.length })
  return { ...data, isNewest, releases: data.releases.map(readCopy) }
}

/** The service marks the line breaks of notes with tags. */
const readCopy = (copy: CollectionRelease): Copy => ({
  ...copy,
  rating: copy.rating ?? 0,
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

/** How to find a copy that is being added to the collection, apart from those that are `known`. */
export const newCopy = ({ userName, releaseId, known = [] }: Known) => ({
  // Names the known copies, so that earlier additions, which are among them by now, don't count.
  to: `copies beside ${known.join()}`,
  text: String(releaseId),
  read: async () => {
    const { releases } = await getCollectionDetails(releaseId, userName)
    return releases
      .filter(({ instance_id }) => !known.includes(instance_id))
      .map(({ date_added }) => ({ text: String(releaseId), date: date_added }))
  },
})

const collection = { place: 'your Collection', changes: ['copies'] } as const

// Each write returns how it ended. If its reply is lost, the service is asked.

const endOf = async (sent: Promise<Sent<unknown>>) => (await sent).end

const saveCopyValue = (
  path: string,
  body: RequestBody,
  { userName, releaseId, instanceId }: CopyAddress,
  isHeld: (copy: CollectionRelease) => boolean | undefined,
) =>
  endOf(
    sendWrite(() => postAPIRequest(path, body), {
      ...collection,
      isDone: async () => {
        const { data } = await getAPIRequest<CollectionCopies>(copiesPath(userName, releaseId))
        const copy = data.releases.find(({ instance_id }) => instance_id === instanceId)
        return copy && isHeld(copy)
      },
    }),
  ).finally(() => copiesOrder.wrote(releaseId))

/** Moves a copy to the folder that its address names. */
export const updateCollectionFolder = (copy: CopyAddress) =>
  saveCopyValue(address(COPY, copy), { folder_id: copy.folderId }, copy, ({ folder_id }) =>
    hasValue(folder_id, copy.folderId),
  )

/** Writes a copy's text for one of the user's fields. */
export const updateCollectionFields = ({
  value,
  ...field
}: CopyAddress & { fieldId: number; value: string }) =>
  saveCopyValue(address(`${COPY}/fields/{fieldId}`, field), { value }, field, (copy) => {
    const held = copy.notes && readCopy(copy).notes.find(({ field_id }) => field_id === field.fieldId)
    // If the copy has notes but not this one, this one is empty. Without `notes` nothing is known.
    return copy.notes && hasValue(held?.value ?? '', value)
  })

type Rating = { userName: string; releaseId: number; rating: number }

/** Whether the user has given a release these stars, 0 for none. */
async function isRated({ userName, releaseId, rating }: Rating) {
  const path = address('/releases/{releaseId}/rating/{userName}', { releaseId, userName })
  return hasValue((await getAPIRequest<{ rating?: number }>(path)).data.rating, rating)
}

/** Rates a release in the user's name. `deleteUserRating` takes the rating back. */
export async function updateCollectionRating({ rating, ...rated }: Rating) {
  const path = address('/releases/{releaseId}/rating/{userName}', rated)
  const { end } = await sendWrite(() => putAPIRequest(path, { rating }), {
    place: 'your rating',
    changes: ['copies'],
    isDone: () => isRated({ ...rated, rating }),
  })
  if (end === 'done')
    void logEvent(AnalyticsGeneralEventKey.RATING_SET, { item_id: rated.releaseId, value: rating })
  return end
}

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
      changes: ['copies'],
      isDone: () => isRated({ userName, releaseId, rating: 0 }),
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
      ...collection,
      adds: () => newCopy({ userName, releaseId: albumID, known }),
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
      { ...collection, adds: () => newCopy(copy) },
    ),
  )

export const removeCollectionItem = ({ userName, releaseId, instanceId }: Omit<CopyAddress, 'folderId'>) =>
  sendWrite(
    async () => {
      const { data, error } = await graphqlClient.mutate({
        mutation: RemoveCollectionItemMutationDocument,
        variables: { input: { vellomiId: instanceId } },
        errorPolicy: 'all',
      })
      if (!data?.removeItemFromCollection?.success) throw nothingChanged(error)
    },
    {
      ...collection,
      isDone: async () => {
        const { releases, pagination } = await getCollectionDetails(releaseId, userName)
        if (releases.some(({ instance_id }) => instance_id === instanceId)) return false
        return pagination.pages > 1 ? undefined : true
      },
    },
  )
