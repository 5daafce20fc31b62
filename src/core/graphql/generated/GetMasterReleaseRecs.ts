// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { queryHooks } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'

export type GetMasterReleaseRecsVariables = { vellomiId: number }
export type GetMasterReleaseRecsData = {
  __typename?: 'Query'
  masterRelease: {
    __typename?: 'MasterRelease'
    keyRelease: {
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
  } | null
}

export const GetMasterReleaseRecsDocument = graphqlDocument<
  GetMasterReleaseRecsData,
  GetMasterReleaseRecsVariables
>(
  'query GetMasterReleaseRecs($vellomiId:Int!){masterRelease(vellomiId:$vellomiId){keyRelease{recommendations(first:10){edges{node{genres vellomiId title siteUrl released primaryArtists{displayName}images(first:1){edges{node{thumbnail{sourceUrl}}}}}}}}}}',
)

export const { useWatched: useGetMasterReleaseRecsQuery, useDeferred: useGetMasterReleaseRecsLazyQuery } =
  queryHooks(GetMasterReleaseRecsDocument)
