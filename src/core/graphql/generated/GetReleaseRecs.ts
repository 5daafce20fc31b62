// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { queryHooks } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'

export type GetReleaseRecsVariables = { vellomiId: number }
export type GetReleaseRecsData = {
  __typename?: 'Query'
  release: {
    __typename?: 'Release'
    recommendations: {
      __typename?: 'ReleaseConnection'
      edges: Array<{
        __typename?: 'ReleaseEdge'
        node: {
          __typename?: 'Release'
          genres: Array<string | null> | null
          vellomiId: number
          title: string | null
          siteUrl: string | null
          released: string | null
          primaryArtists: Array<{ __typename?: 'ReleaseArtist'; displayName: string | null } | null> | null
          images: {
            __typename?: 'ImageConnection'
            edges: Array<{
              __typename?: 'ImageEdge'
              node: {
                __typename?: 'Image'
                thumbnail: { __typename?: 'ImageSize'; sourceUrl: string | null } | null
              } | null
            } | null>
          } | null
        } | null
      } | null>
    } | null
  } | null
}

export const GetReleaseRecsDocument = graphqlDocument<GetReleaseRecsData, GetReleaseRecsVariables>(
  'query GetReleaseRecs($vellomiId:Int!){release(vellomiId:$vellomiId){recommendations(first:10){edges{node{genres vellomiId title siteUrl released primaryArtists{displayName}images(first:1){edges{node{thumbnail{sourceUrl}}}}}}}}}',
)

export const { useWatched: useGetReleaseRecsQuery, useDeferred: useGetReleaseRecsLazyQuery } =
  queryHooks(GetReleaseRecsDocument)
