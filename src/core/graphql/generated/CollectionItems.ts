// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { queryHooks } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'
import type { CollectionItemOrder, Currency, ReleaseLabelRole } from './schema'

export type CollectionItemsVariables = {
  first?: number | null
  before?: string | null
  after?: string | null
  orderBy?: CollectionItemOrder | null
  username?: string | null
}
export type CollectionItemsData = {
  __typename?: 'Query'
  user: {
    __typename?: 'User'
    id: string
    collectionItems: {
      __typename?: 'CollectionItemConnection'
      pageInfo: { __typename?: 'PageInfo'; hasNextPage: boolean; endCursor: string | null }
      totalCount: number
      edges: Array<{
        __typename?: 'CollectionItemEdge'
        node: {
          __typename?: 'CollectionItem'
          id: string
          addedAt: string | null
          vellomiId: number
          folder: {
            __typename?: 'CollectionFolder'
            id: string
            vellomiId: number
            name: string | null
          } | null
          release: {
            __typename?: 'Release'
            id: string
            vellomiId: number
            title: string | null
            primaryArtists: Array<{
              __typename?: 'ReleaseArtist'
              artist: { __typename?: 'Artist'; id: string; vellomiId: number; name: string | null } | null
              displayName: string | null
              joiningText: string | null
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
            country: string | null
            released: string | null
            genres: Array<string | null> | null
            styles: Array<string | null> | null
            lowestForSalePrice: { __typename?: 'Money'; amount: number; currency: Currency } | null
            copiesForSale: number | null
            rating: { __typename?: 'Rating'; value: number | null } | null
            formats: Array<{
              __typename?: 'ReleaseFormat'
              name: string | null
              quantity: string | null
              text: string | null
            } | null> | null
            labels: Array<{
              __typename?: 'ReleaseLabel'
              displayName: string | null
              catalogNumber: string | null
              labelRole: ReleaseLabelRole | null
            } | null> | null
            salesStats: {
              __typename?: 'SalesStats'
              maxValue: { __typename?: 'Money'; amount: number; currency: Currency } | null
              medianValue: { __typename?: 'Money'; amount: number; currency: Currency } | null
              minValue: { __typename?: 'Money'; amount: number; currency: Currency } | null
            } | null
          } | null
        } | null
      } | null>
    } | null
  } | null
}

export const CollectionItemsDocument = graphqlDocument<CollectionItemsData, CollectionItemsVariables>(
  'query CollectionItems($first:Int$before:String$after:String$orderBy:CollectionItemOrder$username:String){user(username:$username){id collectionItems(first:$first orderBy:$orderBy before:$before after:$after){pageInfo{hasNextPage endCursor}totalCount edges{node{id addedAt vellomiId folder{id vellomiId name}release{id vellomiId title primaryArtists{artist{...on Artist{id vellomiId name}}displayName joiningText}images(first:1){edges{node{thumbnail{sourceUrl}}}}country released genres styles lowestForSalePrice{amount currency}copiesForSale rating{value}formats{name quantity text}labels{displayName catalogNumber labelRole}salesStats{maxValue{amount currency}medianValue{amount currency}minValue{amount currency}}}}}}}}',
)

export const { useWatched: useCollectionItemsQuery, useDeferred: useCollectionItemsLazyQuery } =
  queryHooks(CollectionItemsDocument)
