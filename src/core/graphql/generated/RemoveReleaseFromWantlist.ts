// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { mutationHook } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'
import type { RemoveReleaseFromWantlistInput } from './schema'

export type RemoveReleaseFromWantlistVariables = { input: RemoveReleaseFromWantlistInput }
export type RemoveReleaseFromWantlistData = {
  __typename?: 'Mutation'
  removeReleaseFromWantlist: {
    __typename?: 'RemoveReleaseFromWantlistPayload'
    success: boolean | null
  } | null
}

export const RemoveReleaseFromWantlistDocument = graphqlDocument<
  RemoveReleaseFromWantlistData,
  RemoveReleaseFromWantlistVariables
>(
  'mutation RemoveReleaseFromWantlist($input:RemoveReleaseFromWantlistInput!){removeReleaseFromWantlist(input:$input){success}}',
)

export const useRemoveReleaseFromWantlistMutation = mutationHook(RemoveReleaseFromWantlistDocument)
