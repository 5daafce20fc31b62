// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { queryHooks } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'
import type { CollectionItemOrder, CollectionSearchFilterInput, Currency, ReleaseLabelRole } from './schema'

export type FilterSortCollectionVariables = {
  after?: string | null
  before?: string | null
  first?: number | null
  folderId?: number | null
  orderBy?: CollectionItemOrder | null
  search?: string | null
  username?: string | null
  filters?: CollectionSearchFilterInput | null
  imagesFirst2?: number | null
  toCurrency: Currency
}
export type FilterSortCollectionData = {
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
            salesStats: {
              __typename?: 'SalesStats'
              maxValue: {
                __typename?: 'Money'
                amount: number
                currency: Currency
                converted: { __typename?: 'Money'; amount: number; currency: Currency } | null
              } | null
              medianValue: {
                __typename?: 'Money'
                amount: number
                currency: Currency
                converted: { __typename?: 'Money'; amount: number; currency: Currency } | null
              } | null
              minValue: {
                __typename?: 'Money'
                amount: number
                currency: Currency
                converted: { __typename?: 'Money'; amount: number; currency: Currency } | null
              } | null
            } | null
          } | null
          addedAt: string | null
          id: string
          notes: Array<{
            __typename?: 'CollectionItemNote'
            text: { __typename?: 'MarkupText'; plain: string | null } | null
            id: string
          } | null> | null
          vellomiId: number
          folder: {
            __typename?: 'CollectionFolder'
            id: string
            name: string | null
            totalCount: number
            vellomiId: number
          } | null
        } | null
      } | null>
    } | null
  } | null
}

export const FilterSortCollectionDocument = graphqlDocument<
  FilterSortCollectionData,
  FilterSortCollectionVariables
>(
  'query FilterSortCollection($after:String$before:String$first:Int$folderId:Int$orderBy:CollectionItemOrder$search:String$username:String$filters:CollectionSearchFilterInput$imagesFirst2:Int$toCurrency:Currency!){user(username:$username){collectionItems(after:$after before:$before first:$first folderId:$folderId orderBy:$orderBy search:$search filters:$filters){totalCount pageInfo{startCursor hasNextPage endCursor}edges{node{release{id formats{text name description}vellomiId images(first:$imagesFirst2){edges{node{id thumbnail{sourceUrl}}}}labels{label{...on Label{name}}catalogNumber displayName labelRole}primaryArtists{displayName}title released country siteUrl masterRelease{vellomiId id siteUrl}genres styles lowestForSalePrice{amount currency}copiesForSale salesStats{maxValue{amount currency converted(toCurrency:$toCurrency){amount currency}}medianValue{amount currency converted(toCurrency:$toCurrency){amount currency}}minValue{amount currency converted(toCurrency:$toCurrency){amount currency}}}}addedAt id notes{text{plain}id}vellomiId folder{id name totalCount vellomiId}}}}}}',
)

export const { useWatched: useFilterSortCollectionQuery, useDeferred: useFilterSortCollectionLazyQuery } =
  queryHooks(FilterSortCollectionDocument)
