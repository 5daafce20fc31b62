import { address } from '@/core/address'
import { NotSent } from '@/core/NotSent'
import { requestURL } from '@/core/requestURL'
import { failureMessage, failureStatus, getAPIRequest } from '@/core/restClient'
import { storedIdentity } from '@/core/storedIdentity'
import { translate } from '@/i18n/translate'
import { recordOf } from '@/utils/record'
import { tellChanged } from '../changes'
import type { Listing, ListingEdit, NewListing, PagedReply } from '../records'
import { get, post, remove, request, type Paging } from '../request'
import { action } from '../slice'
import { ownListing } from '../slices/selling'
import { slices } from '../slices/slices'
import { areAll, hasValue, hasValues, isRecordAt, resolvesToFalse, type End } from '../write'

type InventoryOptions = Paging & {
  seller?: string
  query?: string
  sort_order?: string
  sort?: string
  status?: string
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
  keptByCaller: true,
  result: ({ data }) => data,
  banner: ({ args: [{ nextPage }] }) => !nextPage,
})
export const clearSelfInventory = action('CLEAR_SELF_INVENTORY')

/** The address of a listing, and so the target of every write to it. */
export const listingPath = (item_id: number) => address('/marketplace/listings/{item_id}', { item_id })

/** Resolves to null for a listing that is gone. */
export const getInventoryDetails = request({
  send: ({ item_id }: { item_id: number }) => get(listingPath(item_id)),
  into: ownListing.load,
  keptByCaller: true,
  result: ({ data }): Listing | null => data,
  failed: ({ dispatch, error, args: [{ item_id }] }) => {
    if (failureStatus(error) !== 404) return undefined
    // It was removed on another device, and leaves the inventory here, too.
    dispatch(ownListing.remove.success({ item_id, status: 404 }))
    tellChanged(['inventory'])
    return null
  },
})

/** How a write to the inventory ended, with the service's words for a refusal. Undefined after a sign-out. */
type ListingWrite = { end: End; status?: number; reason?: string }

const ending = {
  result: ({ status }: { status: number }): ListingWrite => ({ end: 'done', status }),
  failed: ({ end, error }: { end: End; error: unknown }): ListingWrite => ({
    end,
    reason: failureMessage(error),
  }),
}

const inventory = { place: 'your inventory', changes: ['inventory', 'market'] } as const

type OfferedCopy = Partial<Pick<NewListing, 'condition' | 'sleeve_condition'>> & { price: number | undefined }

/** The user's own copies for sale and sold, the newest first. */
async function newestListings() {
  const seller = storedIdentity()?.username
  const path = inventoryPath('q', { seller, status: 'All', sort: 'listed', sort_order: 'desc' })
  return (await getAPIRequest<PagedReply<'listings', Listing>>(path)).data.listings
}

/** The currency in which the user sells; they may see prices in another one. Undefined until they have listed a copy. */
export const sellersCurrency = async () => (await newestListings())[0]?.original_price?.curr_abbr

const copyText = ({ condition, sleeve_condition, price }: OfferedCopy) =>
  `${condition}, ${sleeve_condition}, ${price}`

/** How to find a new copy for sale among the others of the release. */
const newListing = ({ release_id, price, ...copy }: NewListing & { release_id: number }) => ({
  to: `copies for sale of ${release_id}`,
  text: copyText({ ...copy, price: Number(price) }),
  read: async () =>
    (await newestListings())
      .filter(({ release }) => release.id === release_id)
      .map((held) => ({
        text: copyText({ ...held, price: held.original_price?.value }),
        date: held.posted,
      })),
})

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

let listings = 0

/** Puts a copy up for sale; only the status 201 means that it is. */
export const addToInventoryAPI = request({
  send: (listing: NewListing & { release_id: number }) =>
    post(
      requestURL.SEARCH_MARKETPLACE_LISTING,
      recordOf(NEW_LISTING, (field) => listing[field]),
    ),
  // A seller may list two equal copies, and a double tap is caught before this.
  target: () => `listing ${++listings}`,
  expects: 201,
  inDoubt: { ...inventory, adds: ([listing]) => newListing(listing) },
  ...ending,
})

/** `status` is the one that the seller has seen. */
type ShownListing = { item_id: number; status?: Listing['status'] }

export const deleteInventoryDetails = request({
  send: ({ item_id }: ShownListing) => remove(listingPath(item_id)),
  // A copy that was sold meanwhile must not be removed as one for sale.
  first: async ({ item_id, status }): Promise<[ShownListing]> => {
    const held = status && (await getAPIRequest<Listing>(listingPath(item_id)).catch(() => undefined))
    if (held && held.data.status !== status) throw new NotSent(`${translate('Status')}: ${held.data.status}`)
    return [{ item_id }]
  },
  into: ownListing.remove,
  expects: 204,
  inDoubt: { ...inventory, isDone: ([{ item_id }]) => resolvesToFalse(isRecordAt(listingPath(item_id))) },
  payload: ({ status }, [{ item_id }]) => ({ item_id, status }),
  after: ({ dispatch }) => dispatch(clearInventory()),
  ...ending,
})

type ListingChange = Partial<ListingEdit> & { item_id: number }

/** Whether the listing has these values. A text that differs proves nothing, since the service may have reformatted it. */
async function isChanged({ item_id, price, weight, ...change }: ListingChange) {
  const { data: listing } = await getAPIRequest<Listing>(listingPath(item_id))
  const { comments, external_id, location, ...choices } = change
  const { original_price, estimated_weight } = listing
  const hasWeight = (grams?: number | string) => (grams ? hasValue(listing.weight, grams) : undefined)
  return areAll([
    !price || hasValue(original_price?.value, price),
    !weight || hasWeight(weight === 'auto' ? estimated_weight : Number(weight)),
    hasValues(listing, choices),
    hasValues(listing, { comments, external_id, location }) || undefined,
  ])
}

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
  inDoubt: { ...inventory, isDone: ([change]) => isChanged(change) },
  payload: ({ status }, [{ item_id }]) => ({ item_id, status }),
  after: ({ dispatch }) => dispatch(clearInventory()),
  ...ending,
})

export const resetEditInventoryDetails = action('RESET_INVENTORY_DETAILS')
export const resetInventoryDetails = resetEditInventoryDetails
