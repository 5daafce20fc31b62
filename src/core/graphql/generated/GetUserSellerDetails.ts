// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { queryHooks } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'

export type GetUserSellerDetailsVariables = Record<string, never>
export type GetUserSellerDetailsData = {
  __typename?: 'Query'
  getMarkSellItemsForSale: {
    __typename?: 'MarkSellItemsForSale'
    uid: number | null
    mark_sell_items_for_sale: boolean | null
    seller_exists: boolean | null
    seller_is_not_suspended: boolean | null
    seller_active_before_seller_hold: boolean | null
    shipping_policy_exists: boolean | null
    shipping_policy_enabled_and_complete: boolean | null
    seller_settings_exists: boolean | null
    seller_in_marketplace_footprint: boolean | null
    seller_onboarding_complete: boolean | null
    seller_in_compliance_with_inform_act: boolean | null
  } | null
}

export const GetUserSellerDetailsDocument = graphqlDocument<
  GetUserSellerDetailsData,
  GetUserSellerDetailsVariables
>(
  'query GetUserSellerDetails{getMarkSellItemsForSale{uid mark_sell_items_for_sale seller_exists seller_is_not_suspended seller_active_before_seller_hold shipping_policy_exists shipping_policy_enabled_and_complete seller_settings_exists seller_in_marketplace_footprint seller_onboarding_complete seller_in_compliance_with_inform_act}}',
)

export const { useWatched: useGetUserSellerDetailsQuery, useDeferred: useGetUserSellerDetailsLazyQuery } =
  queryHooks(GetUserSellerDetailsDocument)
