import { ServerError } from '@apollo/client'
import { address } from '@/core/address'
import { graphqlClient } from '@/core/graphqlClient'
import {
  AddCollectionItemDocument,
  GetReleaseRecsDocument,
  RemoveReleaseFromWantlistDocument,
} from '@/core/graphqlDocuments'
import { postAPIRequest } from '@/core/restClient'
import type { Want } from '@/state/records'

/** Only the service's own word counts: without an answer the release is taken to exist. */
export async function isReleaseGone(vellomiId: number) {
  try {
    await graphqlClient.query({
      query: GetReleaseRecsDocument,
      variables: { vellomiId },
      fetchPolicy: 'no-cache',
      context: { isAskedOnce: true, queryDeduplication: false },
    })
    return false
  } catch (error) {
    return ServerError.is(error) && error.statusCode === 422
  }
}

export const addCollectionItem = (vellomiReleaseId: number) =>
  graphqlClient
    .mutate({ mutation: AddCollectionItemDocument, variables: { input: { vellomiReleaseId } } })
    .then(
      ({ data }) => !!data?.addCollectionItem?.collectionItemId,
      () => false,
    )

export const removeReleaseFromWantlist = (releaseVellomiId: number) =>
  graphqlClient
    .mutate({ mutation: RemoveReleaseFromWantlistDocument, variables: { input: { releaseVellomiId } } })
    .then(
      ({ data }) => (data?.removeReleaseFromWantlist?.success ? 'removed' : 'refused'),
      () => 'failed' as const,
    )

/** The entry with its new note; nothing after a failure. */
export const saveNotesApi = ({ notes, userName, id }: { notes: string; userName: string; id: number }) =>
  postAPIRequest<Want | undefined>(address('/users/{userName}/wants/{id}', { userName, id }), {
    username: userName,
    notes,
  }).then(
    ({ data }) => data,
    () => undefined,
  )
