// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { queryHooks } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'
import type { CollectionSearchFilterInput } from './schema'

export type CollectionItemsFacetsVariables = {
  username?: string | null
  filters?: CollectionSearchFilterInput | null
  search?: string | null
  folderId?: number | null
}
export type CollectionItemsFacetsData = {
  __typename?: 'Query'
  user: {
    __typename?: 'User'
    collectionItems: {
      __typename?: 'CollectionItemConnection'
      facets: Array<{
        __typename?: 'CollectionFacet'
        id: string
        title: string
        values: Array<{ __typename?: 'CollectionFacetValue'; title: string; count: number } | null>
      } | null>
    } | null
  } | null
}

export const CollectionItemsFacetsDocument = graphqlDocument<
  CollectionItemsFacetsData,
  CollectionItemsFacetsVariables
>(
  'query CollectionItemsFacets($username:String$filters:CollectionSearchFilterInput$search:String$folderId:Int){user(username:$username){collectionItems(filters:$filters search:$search folderId:$folderId){facets{id title values{title count}}}}}',
)

export const { useWatched: useCollectionItemsFacetsQuery, useDeferred: useCollectionItemsFacetsLazyQuery } =
  queryHooks(CollectionItemsFacetsDocument)
