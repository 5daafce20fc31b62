// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { queryHooks } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'

export type ReleaseReviewQueryVariables = {
  vellomiId?: number | null
  first?: number | null
  after?: string | null
}
export type ReleaseReviewQueryData = {
  __typename?: 'Query'
  release: {
    __typename?: 'Release'
    title: string | null
    isOffensive: boolean | null
    reviews: {
      __typename?: 'ReviewConnection'
      totalCount: number
      edges: Array<{
        __typename?: 'ReviewEdge'
        node: {
          __typename?: 'Review'
          vellomiId: number
          reviewer: { __typename?: 'User'; avatarUrl: string | null; username: string } | null
          content: { __typename?: 'MarkupText'; plain: string | null } | null
          created: string | null
          rating: { __typename?: 'Rating'; value: number | null } | null
          replies: Array<{
            __typename?: 'ReviewReply'
            content: { __typename?: 'MarkupText'; plain: string | null } | null
            reviewer: {
              __typename?: 'User'
              avatarUrl: string | null
              username: string
              vellomiId: number
            } | null
            created: string | null
          } | null> | null
        } | null
      } | null>
      pageInfo: {
        __typename?: 'PageInfo'
        hasNextPage: boolean
        hasPreviousPage: boolean
        startCursor: string | null
        endCursor: string | null
      }
    } | null
    ratings: { __typename?: 'Ratings'; totalCount: number | null; averageRating: number | null } | null
  } | null
}

export const ReleaseReviewQueryDocument = graphqlDocument<
  ReleaseReviewQueryData,
  ReleaseReviewQueryVariables
>(
  'query ReleaseReviewQuery($vellomiId:Int$first:Int$after:String){release(vellomiId:$vellomiId){title isOffensive reviews(first:$first after:$after){totalCount edges{node{vellomiId reviewer{avatarUrl username}content{plain}created rating{value}replies{content{plain}reviewer{avatarUrl username vellomiId}created}}}pageInfo{hasNextPage hasPreviousPage startCursor endCursor}}ratings(first:$first){totalCount averageRating}}}',
)

export const { useWatched: useReleaseReviewQuery, useDeferred: useReleaseReviewQueryLazyQuery } =
  queryHooks(ReleaseReviewQueryDocument)
