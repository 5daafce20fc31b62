// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { mutationHook } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'
import type { RemoveCollectionItemInput } from './schema'

export type RemoveCollectionItemMutationVariables = { input: RemoveCollectionItemInput }
export type RemoveCollectionItemMutationData = {
  __typename?: 'Mutation'
  removeItemFromCollection: { __typename?: 'RemoveCollectionItemPayload'; success: boolean | null } | null
}

export const RemoveCollectionItemMutationDocument = graphqlDocument<
  RemoveCollectionItemMutationData,
  RemoveCollectionItemMutationVariables
>(
  'mutation RemoveCollectionItemMutation($input:RemoveCollectionItemInput!){removeItemFromCollection(input:$input){success}}',
)

export const useRemoveCollectionItemMutation = mutationHook(RemoveCollectionItemMutationDocument)
