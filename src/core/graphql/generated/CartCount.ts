// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { queryHooks } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'

export type CartCountVariables = Record<string, never>
export type CartCountData = {
  __typename?: 'Query'
  cartCount: { __typename?: 'CartCount'; totalCount: number | null } | null
}

export const CartCountDocument = graphqlDocument<CartCountData, CartCountVariables>(
  'query CartCount{cartCount{totalCount}}',
)

export const { useWatched: useCartCountQuery, useDeferred: useCartCountLazyQuery } =
  queryHooks(CartCountDocument)
