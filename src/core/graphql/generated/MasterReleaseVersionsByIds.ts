// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { queryHooks } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'
import type { Currency, ReleaseLabelRole } from './schema'

export type MasterReleaseVersionsByIdsVariables = {
  vellomiIds?: Array<number | null> | null
  toCurrency: Currency
}
export type MasterReleaseVersionsByIdsData = {
  __typename?: 'Query'
  releases: Array<{
    __typename?: 'Release'
    title: string | null
    released: string | null
    primaryArtists: Array<{
      __typename?: 'ReleaseArtist'
      displayName: string | null
      joiningText: string | null
    } | null> | null
    country: string | null
    vellomiId: number
    images: {
      __typename?: 'ImageConnection'
      edges: Array<{
        __typename?: 'ImageEdge'
        node: {
          __typename?: 'Image'
          tiny: { __typename?: 'ImageSize'; sourceUrl: string | null } | null
        } | null
      } | null>
    } | null
    labels: Array<{
      __typename?: 'ReleaseLabel'
      labelRole: ReleaseLabelRole | null
      displayName: string | null
      catalogNumber: string | null
    } | null> | null
    formats: Array<{
      __typename?: 'ReleaseFormat'
      text: string | null
      quantity: string | null
      name: string | null
      description: Array<string | null> | null
    } | null> | null
    copiesForSale: number | null
    lowestPrice: {
      __typename?: 'Money'
      currency: Currency
      amount: number
      converted: { __typename?: 'Money'; amount: number; currency: Currency } | null
    } | null
    blockedFromSale: boolean | null
    inWantlist: { __typename?: 'WantlistItem'; addedAt: string | null } | null
    collectionItems: { __typename?: 'CollectionItemConnection'; totalCount: number } | null
  } | null> | null
}

export const MasterReleaseVersionsByIdsDocument = graphqlDocument<
  MasterReleaseVersionsByIdsData,
  MasterReleaseVersionsByIdsVariables
>(
  'query MasterReleaseVersionsByIds($vellomiIds:[Int]$toCurrency:Currency!){releases(vellomiIds:$vellomiIds){title released primaryArtists{displayName joiningText}country vellomiId images(first:1){edges{node{tiny{sourceUrl}}}}labels{labelRole displayName catalogNumber}formats{text quantity name description}copiesForSale lowestPrice{currency amount converted(toCurrency:$toCurrency){amount currency}}blockedFromSale inWantlist{addedAt}collectionItems(first:1){totalCount}}}',
)

export const {
  useWatched: useMasterReleaseVersionsByIdsQuery,
  useDeferred: useMasterReleaseVersionsByIdsLazyQuery,
} = queryHooks(MasterReleaseVersionsByIdsDocument)
