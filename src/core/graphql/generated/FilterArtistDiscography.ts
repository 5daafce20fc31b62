// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { queryHooks } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'
import type {
  ArtistReleaseGroupHeaderInput,
  ArtistHeaderType,
  ArtistReleaseGroupOrderByField,
  OrderByDirection,
} from './schema'

export type FilterArtistDiscographyVariables = {
  vellomiId: number
  perPage: number
  sortDirection?: OrderByDirection | null
  headers: Array<ArtistReleaseGroupHeaderInput>
  creditCategory?: string | null
  desiredPage: number
  creditName?: string | null
  formats?: Array<string | null> | null
  labels?: Array<string | null> | null
  years?: Array<number | null> | null
  countries?: Array<string | null> | null
  search?: string | null
  releaseTypes?: Array<string | null> | null
  field?: ArtistReleaseGroupOrderByField | null
}
export type FilterArtistDiscographyData = {
  __typename?: 'Query'
  artist: {
    __typename?: 'Artist'
    releases: {
      __typename?: 'ArtistReleases'
      releaseGroups: {
        __typename?: 'ArtistReleaseGroups'
        releaseGroupsByHeader: Array<{
          __typename?: 'ArtistReleaseGroupsOfHeader'
          header: {
            __typename?: 'ArtistReleaseGroupHeader'
            headerName: string | null
            headerType: ArtistHeaderType | null
          } | null
          releaseGroupDescriptions: Array<{
            __typename?: 'ArtistReleaseGroup'
            releaseCount: number | null
            orderByValue: string | null
            keyRelease: {
              __typename?: 'Release'
              vellomiId: number
              title: string | null
              primaryArtists: Array<{
                __typename?: 'ReleaseArtist'
                displayName: string | null
              } | null> | null
              country: string | null
              images: {
                __typename?: 'ImageConnection'
                edges: Array<{
                  __typename?: 'ImageEdge'
                  node: {
                    __typename?: 'Image'
                    thumbnail: { __typename?: 'ImageSize'; webpUrl: string | null } | null
                  } | null
                } | null>
              } | null
              id: string
              masterRelease: {
                __typename?: 'MasterRelease'
                vellomiId: number
                id: string
                inUserCollectionCount: number | null
                inUserWantlistCount: number | null
              } | null
            } | null
          } | null> | null
        } | null> | null
      } | null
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

export const FilterArtistDiscographyDocument = graphqlDocument<
  FilterArtistDiscographyData,
  FilterArtistDiscographyVariables
>(
  'query filterArtistDiscography($vellomiId:Int!$perPage:Int!$sortDirection:OrderByDirection$headers:[ArtistReleaseGroupHeaderInput!]!$creditCategory:String$desiredPage:Int!$creditName:String$formats:[String]$labels:[String]$years:[Int]$countries:[String]$search:String$releaseTypes:[String]$field:ArtistReleaseGroupOrderByField){artist(vellomiId:$vellomiId){releases(creditCategory:$creditCategory search:$search countries:$countries formats:$formats labels:$labels releaseTypes:$releaseTypes years:$years creditName:$creditName){releaseGroups(paginationInfo:{artistPages:[]orderBy:{field:$field direction:$sortDirection}desiredPage:$desiredPage perPage:$perPage allHeaders:$headers}){releaseGroupsByHeader{header{headerName headerType}releaseGroupDescriptions{releaseCount orderByValue keyRelease{vellomiId title primaryArtists{displayName}country images(first:1){edges{node{thumbnail{webpUrl}}}}id masterRelease{vellomiId id inUserCollectionCount inUserWantlistCount}}}}}artistCreditFacets{facets{superFacetName totalCount facetDetails{facetName totalCount subFacetDetails{subFacetName totalCount}}}}}}}',
)

export const {
  useWatched: useFilterArtistDiscographyQuery,
  useDeferred: useFilterArtistDiscographyLazyQuery,
} = queryHooks(FilterArtistDiscographyDocument)
