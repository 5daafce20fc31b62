// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { queryHooks } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'

export type MasterReleaseReviewQueryVariables = {
  vellomiId?: number | null
  first?: number | null
  after?: string | null
  imagesFirst2?: number | null
}
export type MasterReleaseReviewQueryData = {
  __typename?: 'Query'
  masterRelease: {
    __typename?: 'MasterRelease'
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
          reviewItem:
            | {
                __typename?: 'Release'
                released: string | null
                title: string | null
                formats: Array<{
                  __typename?: 'ReleaseFormat'
                  text: string | null
                  name: string | null
                  description: Array<string | null> | null
                } | null> | null
                images: {
                  __typename?: 'ImageConnection'
                  edges: Array<{
                    __typename?: 'ImageEdge'
                    node: {
                      __typename?: 'Image'
                      image: { __typename?: 'ImageSize'; sourceUrl: string | null } | null
                    } | null
                  } | null>
                } | null
              }
            | { __typename?: 'MasterRelease' }
            | null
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

export const MasterReleaseReviewQueryDocument = graphqlDocument<
  MasterReleaseReviewQueryData,
  MasterReleaseReviewQueryVariables
>(
  'query MasterReleaseReviewQuery($vellomiId:Int$first:Int$after:String$imagesFirst2:Int){masterRelease(vellomiId:$vellomiId){reviews(first:$first after:$after){totalCount edges{node{vellomiId reviewer{avatarUrl username}content{plain}created rating{value}replies{content{plain}reviewer{avatarUrl username vellomiId}created}reviewItem{...on Release{released title formats{text name description}images(first:$imagesFirst2){edges{node{image{sourceUrl}}}}}}}}pageInfo{hasNextPage hasPreviousPage startCursor endCursor}}ratings{totalCount averageRating}}}',
)

export const { useWatched: useMasterReleaseReviewQuery, useDeferred: useMasterReleaseReviewQueryLazyQuery } =
  queryHooks(MasterReleaseReviewQueryDocument)
