// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { mutationHook } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'
import type { AddCollectionAPIItemInput } from './schema'

export type AddCollectionItemVariables = { input: AddCollectionAPIItemInput }
export type AddCollectionItemData = {
  __typename?: 'Mutation'
  addCollectionItem: { __typename?: 'AddCollectionAPIItemPayload'; collectionItemId: number | null } | null
}

export const AddCollectionItemDocument = graphqlDocument<AddCollectionItemData, AddCollectionItemVariables>(
  'mutation AddCollectionItem($input:AddCollectionAPIItemInput!){addCollectionItem(input:$input){collectionItemId}}',
)

export const useAddCollectionItemMutation = mutationHook(AddCollectionItemDocument)
