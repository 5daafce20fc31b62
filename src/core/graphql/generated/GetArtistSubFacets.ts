// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { queryHooks } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'

export type GetArtistSubFacetsVariables = { vellomiId?: number | null; creditCategory?: string | null }
export type GetArtistSubFacetsData = {
  __typename?: 'Query'
  artist: {
    __typename?: 'Artist'
    name: string | null
    releases: {
      __typename?: 'ArtistReleases'
      artistCreditFacets: {
        __typename?: 'ArtistCreditFacets'
        facets: Array<{
          __typename?: 'ArtistCreditFacet'
          superFacetName: string | null
          totalCount: number | null
          facetDetails: Array<{
            __typename?: 'ArtistCreditFacetDetail'
            facetName: string | null
            totalCount: number | null
            subFacetDetails: Array<{
              __typename?: 'ArtistCreditSubFacetDetail'
              subFacetName: string | null
              totalCount: number | null
            } | null> | null
          } | null> | null
        } | null> | null
      } | null
    } | null
  } | null
}

export const GetArtistSubFacetsDocument = graphqlDocument<
  GetArtistSubFacetsData,
  GetArtistSubFacetsVariables
>(
  'query getArtistSubFacets($vellomiId:Int$creditCategory:String){artist(vellomiId:$vellomiId){name releases(creditCategory:$creditCategory){artistCreditFacets{facets{superFacetName totalCount facetDetails{facetName totalCount subFacetDetails{subFacetName totalCount}}}}}}}',
)

export const { useWatched: useGetArtistSubFacetsQuery, useDeferred: useGetArtistSubFacetsLazyQuery } =
  queryHooks(GetArtistSubFacetsDocument)
