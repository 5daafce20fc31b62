// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { queryHooks } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'
import type { CollectionItemOrder } from './schema'

export type CollectionCountAndVellomiIdVariables = {
  username?: string | null
  orderBy?: CollectionItemOrder | null
}
export type CollectionCountAndVellomiIdData = {
  __typename?: 'Query'
  user: {
    __typename?: 'User'
    collectionItems: {
      __typename?: 'CollectionItemConnection'
      totalCount: number
      edges: Array<{
        __typename?: 'CollectionItemEdge'
        node: { __typename?: 'CollectionItem'; vellomiId: number } | null
      } | null>
    } | null
  } | null
}

export const CollectionCountAndVellomiIdDocument = graphqlDocument<
  CollectionCountAndVellomiIdData,
  CollectionCountAndVellomiIdVariables
>(
  'query CollectionCountAndVellomiId($username:String$orderBy:CollectionItemOrder){user(username:$username){collectionItems(orderBy:$orderBy first:1){totalCount edges{node{vellomiId}}}}}',
)

export const {
  useWatched: useCollectionCountAndVellomiIdQuery,
  useDeferred: useCollectionCountAndVellomiIdLazyQuery,
} = queryHooks(CollectionCountAndVellomiIdDocument)
