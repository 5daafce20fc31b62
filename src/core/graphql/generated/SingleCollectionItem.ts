// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { queryHooks } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'

export type SingleCollectionItemVariables = { releaseId?: number | null; first?: number | null }
export type SingleCollectionItemData = {
  __typename?: 'Query'
  collectionItems: {
    __typename?: 'CollectionItemConnection'
    totalCount: number
    edges: Array<{
      __typename?: 'CollectionItemEdge'
      node: { __typename?: 'CollectionItem'; vellomiId: number } | null
    } | null>
  } | null
}

export const SingleCollectionItemDocument = graphqlDocument<
  SingleCollectionItemData,
  SingleCollectionItemVariables
>(
  'query SingleCollectionItem($releaseId:Int$first:Int){collectionItems(releaseId:$releaseId first:$first){totalCount edges{node{vellomiId}}}}',
)

export const { useWatched: useSingleCollectionItemQuery, useDeferred: useSingleCollectionItemLazyQuery } =
  queryHooks(SingleCollectionItemDocument)
