import { ServerError } from '@apollo/client'
import { address } from '@/core/address'
import { graphqlClient } from '@/core/graphqlClient'
import {
  Currency,
  GetReleaseRecsDocument,
  RemoveReleaseFromWantlistDocument,
  SearchReleaseQueryDocument,
} from '@/core/graphqlDocuments'
import { getAPIRequest, postAPIRequest } from '@/core/restClient'
import { storedIdentity } from '@/core/storedIdentity'
import type { Want } from '@/state/records'
import { hasValue, isRecordAt, resolvesToFalse, sendWrite, nothingChanged } from '../write'

/** How long users may have to wait for the check, in milliseconds. */
const CHECK_LIMIT = 1000

/** Whether the service says that a release is gone. Without an answer in time, the release is taken to exist. */
export function isReleaseGone(vellomiId: number) {
  const answer = graphqlClient
    .query({
      query: GetReleaseRecsDocument,
      variables: { vellomiId },
      fetchPolicy: 'no-cache',
      context: { isAskedOnce: true, queryDeduplication: false },
    })
    .then(
      () => false,
      (error: unknown) => ServerError.is(error) && error.statusCode === 422,
    )
  return Promise.race([
    answer,
    new Promise<false>((resolve) => setTimeout(() => resolve(false), CHECK_LIMIT)),
  ])
}

/** Whether a release was taken off the wantlist on another device. Without an answer it counts as still wanted. */
export const isNoLongerWanted = (vellomiId: number) =>
  graphqlClient
    .query({
      query: SearchReleaseQueryDocument,
      variables: { vellomiId, toCurrency: Currency.Usd },
      fetchPolicy: 'no-cache',
      context: { isAskedOnce: true },
    })
    .then(
      ({ data }) => data?.release?.inWantlist === null,
      () => false,
    )

const place = 'your Wantlist'

export const wantPath = (userName: string, id: number) =>
  address('/users/{userName}/wants/{id}', { userName, id })

export const removeReleaseFromWantlist = (releaseVellomiId: number) => {
  const path = wantPath(storedIdentity()?.username ?? '', releaseVellomiId)
  return sendWrite(
    async () => {
      const { data, error } = await graphqlClient.mutate({
        mutation: RemoveReleaseFromWantlistDocument,
        variables: { input: { releaseVellomiId } },
        errorPolicy: 'all',
      })
      if (!data?.removeReleaseFromWantlist?.success) throw nothingChanged(error)
    },
    { place, changes: ['wants'], isDone: () => resolvesToFalse(isRecordAt(path)) },
  )
}

export const getWant = async (userName: string, id: number) =>
  (await getAPIRequest<Want>(wantPath(userName, id))).data

/** Saves the user's note on a wanted release. */
export function saveNotesApi({ notes, userName, id }: { notes: string; userName: string; id: number }) {
  const path = wantPath(userName, id)
  return sendWrite(
    async () => {
      const { data } = await postAPIRequest<Want | undefined>(path, { username: userName, notes })
      if (!data?.id) throw new Error('The reply holds no entry.')
    },
    { place, isDone: async () => hasValue((await getWant(userName, id)).notes, notes) },
  )
}
