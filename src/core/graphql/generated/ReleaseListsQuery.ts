// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { queryHooks } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'
import type { ListsOrder, ListPrivacySetting } from './schema'

export type ReleaseListsQueryVariables = {
  first?: number | null
  vellomiId?: number | null
  orderBy?: ListsOrder | null
}
export type ReleaseListsQueryData = {
  __typename?: 'Query'
  release: {
    __typename?: 'Release'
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

export const ReleaseListsQueryDocument = graphqlDocument<ReleaseListsQueryData, ReleaseListsQueryVariables>(
  'query ReleaseListsQuery($first:Int$vellomiId:Int$orderBy:ListsOrder){release(vellomiId:$vellomiId){lists(first:$first orderBy:$orderBy){edges{node{name privacySetting created curator{avatarUrl homePage username}vellomiId url modified id description{plain}}cursor}pageInfo{hasNextPage endCursor hasPreviousPage startCursor}totalCount}}}',
)

export const { useWatched: useReleaseListsQuery, useDeferred: useReleaseListsQueryLazyQuery } =
  queryHooks(ReleaseListsQueryDocument)
