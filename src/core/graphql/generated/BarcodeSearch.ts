// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { queryHooks } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'
import type { SearchOrder } from './schema'

export type BarcodeSearchVariables = {
  search: string
  barcode?: string | null
  perPage?: number | null
  orderBy?: SearchOrder | null
}
export type BarcodeSearchData = {
  __typename?: 'Query'
  search: {
    __typename?: 'SearchResults'
    totalCount: number
    results: Array<{
      __typename?: 'SearchResultItem'
      result:
        | {
            __typename?: 'Release'
            vellomiId: number
            title: string | null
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
          }
        | {
            __typename?: 'MasterRelease'
            vellomiId: number
            keyRelease: {
              __typename?: 'Release'
              title: string | null
              primaryArtists: Array<{
                __typename?: 'ReleaseArtist'
                displayName: string | null
              } | null> | null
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
          }
        | { __typename?: 'Artist' }
        | { __typename?: 'Label' }
        | null
    } | null> | null
  } | null
}

export const BarcodeSearchDocument = graphqlDocument<BarcodeSearchData, BarcodeSearchVariables>(
  'query BarcodeSearch($search:String!$barcode:String$perPage:Int$orderBy:SearchOrder){search(search:$search barcode:$barcode perPage:$perPage orderBy:$orderBy){totalCount results{result{...on Release{vellomiId title primaryArtists{displayName}images(first:1){edges{node{thumbnail{sourceUrl}}}}}...on MasterRelease{vellomiId keyRelease{title primaryArtists{displayName}images(first:1){edges{node{thumbnail{sourceUrl}}}}}}}}}}',
)

export const { useWatched: useBarcodeSearchQuery, useDeferred: useBarcodeSearchLazyQuery } =
  queryHooks(BarcodeSearchDocument)
