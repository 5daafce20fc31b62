// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { queryHooks } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'
import type { WantlistOrder, Currency, ReleaseLabelRole } from './schema'

export type WantlistQueryVariables = {
  username?: string | null
  after?: string | null
  before?: string | null
  first?: number | null
  last?: number | null
  orderBy?: WantlistOrder | null
  imagesFirst2?: number | null
  toCurrency: Currency
}
export type WantlistQueryData = {
  __typename?: 'Query'
  user: {
    __typename?: 'User'
    wantlist: {
      __typename?: 'WantlistItemConnection'
      totalCount: number
      edges: Array<{
        __typename?: 'WantlistItemEdge'
        node: {
          __typename?: 'WantlistItem'
          release: {
            __typename?: 'Release'
            formats: Array<{
              __typename?: 'ReleaseFormat'
              description: Array<string | null> | null
              name: string | null
              quantity: string | null
              text: string | null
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
            labels: Array<{
              __typename?: 'ReleaseLabel'
              displayName: string | null
              catalogNumber: string | null
              labelRole: ReleaseLabelRole | null
            } | null> | null
            lowestPrice: {
              __typename?: 'Money'
              amount: number
              currency: Currency
              converted: { __typename?: 'Money'; amount: number; currency: Currency } | null
            } | null
            primaryArtists: Array<{
              __typename?: 'ReleaseArtist'
              nameVariation: string | null
              joiningText: string | null
              displayName: string | null
            } | null> | null
            released: string | null
            siteUrl: string | null
            title: string | null
            copiesForSale: number | null
            country: string | null
            vellomiId: number
            id: string
            masterRelease: {
              __typename?: 'MasterRelease'
              id: string
              siteUrl: string | null
              vellomiId: number
            } | null
            genres: Array<string | null> | null
            styles: Array<string | null> | null
            rating: { __typename?: 'Rating'; value: number | null } | null
            salesStats: {
              __typename?: 'SalesStats'
              maxValue: { __typename?: 'Money'; amount: number; currency: Currency } | null
              medianValue: { __typename?: 'Money'; amount: number; currency: Currency } | null
              minValue: { __typename?: 'Money'; amount: number; currency: Currency } | null
            } | null
          } | null
          notes: {
            __typename?: 'MarkupText'
            html: string | null
            markup: string | null
            plain: string | null
          } | null
          id: string
          addedAt: string | null
          vellomiId: number
        } | null
      } | null>
      pageInfo: { __typename?: 'PageInfo'; hasNextPage: boolean; endCursor: string | null }
    } | null
  } | null
}

export const WantlistQueryDocument = graphqlDocument<WantlistQueryData, WantlistQueryVariables>(
  'query WantlistQuery($username:String$after:String$before:String$first:Int$last:Int$orderBy:WantlistOrder$imagesFirst2:Int$toCurrency:Currency!){user(username:$username){wantlist(after:$after before:$before first:$first last:$last orderBy:$orderBy){totalCount edges{node{release{formats{description name quantity text}images(first:$imagesFirst2){edges{node{thumbnail{sourceUrl}}}}labels{displayName catalogNumber labelRole}lowestPrice{amount currency converted(toCurrency:$toCurrency){amount currency}}primaryArtists{nameVariation joiningText displayName}released siteUrl title copiesForSale country vellomiId id masterRelease{id siteUrl vellomiId}genres styles rating{value}salesStats{maxValue{amount currency}medianValue{amount currency}minValue{amount currency}}}notes{html markup plain}id addedAt vellomiId}}pageInfo{hasNextPage endCursor}}}}',
)

export const { useWatched: useWantlistQuery, useDeferred: useWantlistQueryLazyQuery } =
  queryHooks(WantlistQueryDocument)
