import { address } from '@/core/address'
import { requestURL } from '@/core/requestURL'
import { failureMessage } from '@/core/restClient'
import { recordOf } from '@/utils/record'
import type { ListingEdit, NewListing } from '../records'
import { get, post, remove, request } from '../request'
import { action } from '../slice'
import { ownListing } from '../slices/selling'
import { slices } from '../slices/slices'

type InventoryOptions = {
  seller?: string
  page?: number
  query?: string
  per_page?: number
  sort_order?: string
  sort?: string
  status?: string
  nextPage?: string
}

const inventoryPath = (searchKey: 'q' | 'query', options: InventoryOptions) =>
  address('/users/{seller}/inventory', {
    seller: options.seller ?? '',
    page: options.page || 1,
    [searchKey]: options.query ?? '',
    per_page: options.per_page || 20,
    sort_order: options.sort_order || 'asc',
    sort: options.sort || 'listed',
    status: options.status || 'For Sale',
  })

export const getInventory = request({
  send: (options: InventoryOptions) => get(options.nextPage || inventoryPath('query', options)),
  into: slices.sellerInventory,
})
export const clearInventory = action('CLEAR_INVENTORY')

export const getSelfInventory = request({
  send: (options: InventoryOptions) => get(options.nextPage || inventoryPath('q', options)),
  into: slices.selfInventory,
  banner: ({ args: [{ nextPage }] }) => !nextPage,
  quietly: ([{ nextPage }]) => Boolean(nextPage),
})
export const clearSelfInventory = action('CLEAR_SELF_INVENTORY')

/** The address of a listing, and so the target of every write to it. */
export const listingPath = (item_id: number) => address('/marketplace/listings/{item_id}', { item_id })

export const getInventoryDetails = request({
  send: ({ item_id }: { item_id: number }) => get(listingPath(item_id)),
  into: ownListing.load,
})

/** How a write to the inventory ended. It is undefined when the user has signed out meanwhile. */
type ListingWrite = { status?: number; reason?: string }

const ending = {
  result: ({ status }: { status: number }): ListingWrite => ({ status }),
  failed: ({ error }: { error: unknown }): ListingWrite => ({ reason: failureMessage(error) }),
}

const NEW_LISTING = [
  'release_id',
  'condition',
  'sleeve_condition',
  'price',
  'comments',
  'external_id',
  'location',
  'weight',
  'format_quantity',
  'allow_offers',
] as const

/** Puts a copy up for sale; only the status 201 means that it is. */
export const addToInventoryAPI = request({
  send: (listing: NewListing & { release_id: number }) =>
    post(
      requestURL.SEARCH_MARKETPLACE_LISTING,
      recordOf(NEW_LISTING, (field) => listing[field]),
    ),
  ...ending,
})

export const deleteInventoryDetails = request({
  send: ({ item_id }: { item_id: number }) => remove(listingPath(item_id)),
  into: ownListing.remove,
  expects: 204,
  payload: ({ status }, [{ item_id }]) => ({ item_id, status }),
  after: ({ dispatch }) => dispatch(clearInventory()),
  ...ending,
})

type ListingChange = Partial<ListingEdit> & { item_id: number }

/** Empty texts are sent, so that a seller can remove notes; an empty price or weight is left out. */
export const editInventoryDetails = request({
  send: ({ item_id, price, weight, ...changes }: ListingChange) =>
    post(listingPath(item_id), {
      ...changes,
      price: price || undefined,
      weight: weight || undefined,
    }),
  into: ownListing.edit,
  expects: 204,
  payload: ({ status }, [{ item_id }]) => ({ item_id, status }),
  after: ({ dispatch }) => dispatch(clearInventory()),
  ...ending,
})

export const resetEditInventoryDetails = action('RESET_INVENTORY_DETAILS')
export const resetInventoryDetails = resetEditInventoryDetails
