// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { queryHooks } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'
import type { ListPrivacySetting } from './schema'

export type ArtistListQueryVariables = { vellomiId?: number | null; first?: number | null }
export type ArtistListQueryData = {
  __typename?: 'Query'
  artist: {
    __typename?: 'Artist'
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
            realName: string | null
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

export const ArtistListQueryDocument = graphqlDocument<ArtistListQueryData, ArtistListQueryVariables>(
  'query ArtistListQuery($vellomiId:Int$first:Int){artist(vellomiId:$vellomiId){lists(first:$first){edges{node{name privacySetting created curator{avatarUrl homePage realName username}vellomiId url modified id description{plain}}cursor}pageInfo{hasNextPage endCursor hasPreviousPage startCursor}totalCount}}}',
)

export const { useWatched: useArtistListQuery, useDeferred: useArtistListQueryLazyQuery } =
  queryHooks(ArtistListQueryDocument)
