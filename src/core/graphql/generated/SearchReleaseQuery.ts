// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { queryHooks } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'
import type { Currency } from './schema'

export type SearchReleaseQueryVariables = { vellomiId?: number | null; toCurrency: Currency }
export type SearchReleaseQueryData = {
  __typename?: 'Query'
  release: {
    __typename?: 'Release'
    lowestPrice: {
      __typename?: 'Money'
      amount: number
      currency: Currency
      converted: { __typename?: 'Money'; amount: number; currency: Currency } | null
    } | null
    id: string
    vellomiId: number
    country: string | null
    title: string | null
    copiesForSale: number | null
    released: string | null
    siteUrl: string | null
    inWantlist: {
      __typename?: 'WantlistItem'
      addedAt: string | null
      notes: { __typename?: 'MarkupText'; plain: string | null } | null
      id: string
      vellomiId: number
    } | null
  } | null
}

export const SearchReleaseQueryDocument = graphqlDocument<
  SearchReleaseQueryData,
  SearchReleaseQueryVariables
>(
  'query SearchReleaseQuery($vellomiId:Int$toCurrency:Currency!){release(vellomiId:$vellomiId){lowestPrice{amount currency converted(toCurrency:$toCurrency){amount currency}}id vellomiId country title copiesForSale released siteUrl inWantlist{addedAt notes{plain}id vellomiId}}}',
)

export const { useWatched: useSearchReleaseQuery, useDeferred: useSearchReleaseQueryLazyQuery } =
  queryHooks(SearchReleaseQueryDocument)
