import type { Listing, Offer, Pagination } from '../records'
import { extend, fields, join, list, none, paged, single } from '../slice'

/** A listing was changed or removed; the service answers without a body. */
type Written = { item_id: number; status: number }

/** Loading, editing and removing one of the seller's listings share one slice. */
export const ownListing = {
  load: single(fields('getInventoryDetails', 'Success'), 'GET_INVENTORY_DETAILS', none<Listing>()),
  remove: single(fields('deleteInventoryDetails', 'Success'), 'DELETE_INVENTORY_DETAILS', none<Written>()),
  edit: single(fields('editInventoryDetails', 'Success'), 'EDIT_INVENTORY_DETAILS', none<Written>()),
}

export const selling = {
  sellerInventory: paged(fields('getInventory', 'Success'), 'GET_INVENTORY', 'listings', list<Listing>(), {
    clear: 'CLEAR_INVENTORY',
  }),

  selfInventory: extend(
    paged(fields('getSelfInventory', 'Success'), 'GET_SELF_INVENTORY', 'listings', list<Listing>(), {
      clear: 'CLEAR_SELF_INVENTORY',
    }),
    {},
    {
      GET_INVENTORY_DETAILS_SUCCESS: ({ getSelfInventorySuccess }, listing: Listing) => ({
        getSelfInventorySuccess: getSelfInventorySuccess.map((held) =>
          held.id === listing.id ? listing : held,
        ),
      }),
      DELETE_INVENTORY_DETAILS_SUCCESS: (
        { getSelfInventorySuccess, getSelfInventoryTotalItems },
        { item_id }: Written,
      ) => {
        const kept = getSelfInventorySuccess.filter(({ id }) => id !== item_id)
        // A page that was asked for twice may have brought the listing twice.
        const removed = Number(kept.length < getSelfInventorySuccess.length)
        return {
          getSelfInventorySuccess: kept,
          getSelfInventoryTotalItems: getSelfInventoryTotalItems - removed,
        }
      },
    },
  ),

  sellerInventoryDetails: extend(
    { ...ownListing.load, ...join(join(ownListing.load, ownListing.remove), ownListing.edit) },
    {},
    {
      RESET_INVENTORY_DETAILS: (
        { getInventoryDetailsLoading, getInventoryDetailsSuccess, getInventoryDetailsError },
        _,
        initial,
      ) => ({
        ...initial,
        getInventoryDetailsLoading,
        getInventoryDetailsSuccess,
        getInventoryDetailsError,
      }),
    },
  ),

  offerMade: extend(
    paged(fields('offerMade', 'Data'), 'OFFER_MADE', 'items', list<Offer>(), {
      startsLoading: true,
      clear: 'OFFER_MADE_RESET',
    }),
    { offerMadePagination: none<Pagination>() },
    {
      OFFER_MADE_LOADING: (_, anew?: boolean) => (anew ? { offerMadePagination: null } : {}),
      OFFER_MADE_SUCCESS: (_, reply: { pagination?: Pagination }) => ({
        offerMadePagination: reply.pagination ?? null,
      }),
    },
  ),
}
