// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { queryHooks } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'
import type { ListsOrder, ListPrivacySetting } from './schema'

export type MasterReleaseListsQueryVariables = {
  first?: number | null
  vellomiId?: number | null
  orderBy?: ListsOrder | null
}
export type MasterReleaseListsQueryData = {
  __typename?: 'Query'
  masterRelease: {
    __typename?: 'MasterRelease'
    lists: {
      __typename?: 'UserListConnection'
      edges: Array<{
        __typename?: 'UserListEdge'
        node: {
          __typename?: 'UserList'
          name: string | null
          privacySetting: ListPrivacySetting | null
          created: string | null
          curator: {
            __typename?: 'User'
            avatarUrl: string | null
            homePage: string | null
            username: string
          } | null
          vellomiId: number
          url: string | null
          modified: string | null
          id: string
          description: { __typename?: 'MarkupText'; plain: string | null } | null
        } | null
        cursor: string
      } | null>
      pageInfo: {
        __typename?: 'PageInfo'
        hasNextPage: boolean
        endCursor: string | null
        hasPreviousPage: boolean
        startCursor: string | null
      }
      totalCount: number
    } | null
  } | null
}

export const MasterReleaseListsQueryDocument = graphqlDocument<
  MasterReleaseListsQueryData,
  MasterReleaseListsQueryVariables
>(
  'query MasterReleaseListsQuery($first:Int$vellomiId:Int$orderBy:ListsOrder){masterRelease(vellomiId:$vellomiId){lists(first:$first orderBy:$orderBy){edges{node{name privacySetting created curator{avatarUrl homePage username}vellomiId url modified id description{plain}}cursor}pageInfo{hasNextPage endCursor hasPreviousPage startCursor}totalCount}}}',
)

export const { useWatched: useMasterReleaseListsQuery, useDeferred: useMasterReleaseListsQueryLazyQuery } =
  queryHooks(MasterReleaseListsQueryDocument)
