// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { queryHooks } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'

export type FolderCopyIdsVariables = {
  username?: string | null
  folderId?: number | null
  first?: number | null
}
export type FolderCopyIdsData = {
  __typename?: 'Query'
  user: {
    __typename?: 'User'
    collectionItems: {
      __typename?: 'CollectionItemConnection'
      edges: Array<{
        __typename?: 'CollectionItemEdge'
        node: { __typename?: 'CollectionItem'; id: string } | null
      } | null>
    } | null
  } | null
}

export const FolderCopyIdsDocument = graphqlDocument<FolderCopyIdsData, FolderCopyIdsVariables>(
  'query FolderCopyIds($username:String$folderId:Int$first:Int){user(username:$username){collectionItems(folderId:$folderId first:$first orderBy:{direction:DESC field:ADDED}){edges{node{id}}}}}',
)

export const { useWatched: useFolderCopyIdsQuery, useDeferred: useFolderCopyIdsLazyQuery } =
  queryHooks(FolderCopyIdsDocument)
