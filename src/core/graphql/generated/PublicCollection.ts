// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { queryHooks } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'
import type { CollectionItemOrder, CollectionSearchFilterInput, Currency, ReleaseLabelRole } from './schema'

export type PublicCollectionVariables = {
  after?: string | null
  before?: string | null
  first?: number | null
  folderId?: number | null
  orderBy?: CollectionItemOrder | null
  search?: string | null
  username?: string | null
  filters?: CollectionSearchFilterInput | null
  imagesFirst2?: number | null
}
export type PublicCollectionData = {
  __typename?: 'Query'
  user: {
    __typename?: 'User'
    collectionItems: {
      __typename?: 'CollectionItemConnection'
      totalCount: number
      pageInfo: {
        __typename?: 'PageInfo'
        startCursor: string | null
        hasNextPage: boolean
        endCursor: string | null
      }
      edges: Array<{
        __typename?: 'CollectionItemEdge'
        node: {
          __typename?: 'CollectionItem'
          release: {
            __typename?: 'Release'
            id: string
            formats: Array<{
              __typename?: 'ReleaseFormat'
              text: string | null
              name: string | null
              description: Array<string | null> | null
            } | null> | null
            vellomiId: number
            images: {
              __typename?: 'ImageConnection'
              edges: Array<{
                __typename?: 'ImageEdge'
                node: {
                  __typename?: 'Image'
                  id: string
                  thumbnail: { __typename?: 'ImageSize'; sourceUrl: string | null } | null
                } | null
              } | null>
            } | null
            labels: Array<{
              __typename?: 'ReleaseLabel'
              label: { __typename?: 'Label'; name: string | null } | null
              catalogNumber: string | null
              displayName: string | null
              labelRole: ReleaseLabelRole | null
            } | null> | null
            primaryArtists: Array<{ __typename?: 'ReleaseArtist'; displayName: string | null } | null> | null
            title: string | null
            released: string | null
            country: string | null
            siteUrl: string | null
            masterRelease: {
              __typename?: 'MasterRelease'
              vellomiId: number
              id: string
              siteUrl: string | null
            } | null
            genres: Array<string | null> | null
            styles: Array<string | null> | null
            lowestForSalePrice: { __typename?: 'Money'; amount: number; currency: Currency } | null
            copiesForSale: number | null
            rating: { __typename?: 'Rating'; value: number | null } | null
            salesStats: {
              __typename?: 'SalesStats'
              maxValue: { __typename?: 'Money'; amount: number; currency: Currency } | null
              medianValue: { __typename?: 'Money'; amount: number; currency: Currency } | null
              minValue: { __typename?: 'Money'; amount: number; currency: Currency } | null
            } | null
          } | null
          addedAt: string | null
          id: string
          vellomiId: number
        } | null
      } | null>
    } | null
  } | null
}

export const PublicCollectionDocument = graphqlDocument<PublicCollectionData, PublicCollectionVariables>(
  'query PublicCollection($after:String$before:String$first:Int$folderId:Int$orderBy:CollectionItemOrder$search:String$username:String$filters:CollectionSearchFilterInput$imagesFirst2:Int){user(username:$username){collectionItems(after:$after before:$before first:$first folderId:$folderId orderBy:$orderBy search:$search filters:$filters){totalCount pageInfo{startCursor hasNextPage endCursor}edges{node{release{id formats{text name description}vellomiId images(first:$imagesFirst2){edges{node{id thumbnail{sourceUrl}}}}labels{label{...on Label{name}}catalogNumber displayName labelRole}primaryArtists{displayName}title released country siteUrl masterRelease{vellomiId id siteUrl}genres styles lowestForSalePrice{amount currency}copiesForSale rating{value}salesStats{maxValue{amount currency}medianValue{amount currency}minValue{amount currency}}}addedAt id vellomiId}}}}}',
)

export const { useWatched: usePublicCollectionQuery, useDeferred: usePublicCollectionLazyQuery } =
  queryHooks(PublicCollectionDocument)
