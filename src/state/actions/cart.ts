import { address } from '@/core/address'
import {
  deleteAPIRequest,
  failureMessage,
  failureStatus,
  getAPIRequest,
  goneMessage,
} from '@/core/restClient'
import { currentSession } from '@/core/sessionEnd'
import type { AgreedOrder, Listing, MarketplacePurchase, ModifiedCartRelease, SentOrder } from '../records'
import { get, MAX_ROWS, post, remove, request, showFailure, type Paging, type Thunk } from '../request'
import { action } from '../slice'
import { slices } from '../slices/slices'
import { resolvesToFalse } from '../write'
import { fetchNewPurchasesParams, getUserPurchases } from './purchases'
import { marketPlace } from './steps'

// Listings

export const getSearchItemForSale = request({
  send: ({
    requestIdParams,
    id,
    ...query
  }: {
    /** The query parameter that takes the id: "release_id", "master_id" ... */
    requestIdParams: string
    id: number | string
    sort: string
    order: string
    per_page: number
    facet_limit: number
  }) => get(address('/marketplace/search', { [requestIdParams]: id, ...query })),
  into: slices.searchItemForSale,
  keptByCaller: true,
  result: ({ data }) => data,
})

/** Rejects with the request's error, so that the page can recognise a deleted listing. */
export async function getSearchSaleItemListing({ id }: { id: number | string }): Promise<Listing> {
  const path = address('/marketplace/listings/{id}', { id })
  return (await getAPIRequest<Listing>(path)).data
}

export const getMarketPlace = request({
  send: ({ id }: { id: number | string }) => get(address('/marketplace/listings/{id}', { id })),
  into: marketPlace,
})

/** Listings that match the user's wantlist. */
export const getItemsIWant = request({
  send: ({ page, per_page, nextPage }: Paging) =>
    get(nextPage || address('/marketplace/mywants', { page, per_page, sort: 'posted', order: 'desc' })),
  into: slices.itemIWant,
  keptByCaller: true,
  result: ({ data }) => data,
})
export const clearItemsIWant = action('CLEAR_ITEMS_I_WANT')

// Cart

export const getCartItems = request({
  send: ({ per_page, page, nextPage }: Paging) => get(nextPage || address('/cart/pages', { per_page, page })),
  into: slices.getCartItem,
  banner: true,
})
export const clearCartItem = action('CLEAR_DATA')
export const updateCartItemCount = action<number | undefined>('UPDATE_CART_ITEM_COUNT')
export const getUpdatedDeleteItemList = action<{ itemId: number; remainingItems?: number }>(
  'GET_DELETE_CART_ITEMS_LIST',
)

const SELLERS_PER_PAGE = 5

export const firstOrders = () => getCartItems({ per_page: SELLERS_PER_PAGE, page: 1 })

/**
 * Reloads all orders that are held and `more` further ones, not just the first page, so that none disappears. The
 * service returns at most `MAX_ROWS` at once.
 */
export const renewCart =
  (more = 0): Thunk<Promise<unknown>> =>
  (dispatch, getState) => {
    const pages = Math.ceil((getState().getCartItem.getCartItemData.length + more) / SELLERS_PER_PAGE)
    const per_page = Math.min(Math.max(1, pages) * SELLERS_PER_PAGE, MAX_ROWS)
    return dispatch(getCartItems({ per_page, page: 1 }))
  }

const isInCart = async (id: number) => (await getSearchSaleItemListing({ id })).in_cart

const isSuspended = (error: unknown) =>
  failureStatus(error) === 422 && failureMessage(error)?.includes('suspended from Marketplace') === true

export const addToCartMusicItem = request({
  send: ({ id }: { id: number }) => post('/cart/item', { item_id: id }),
  into: slices.addToCart,
  target: ({ id }) => `cart item ${id}`,
  expects: 201,
  inDoubt: { place: 'your cart', changes: ['cart'], isDone: ([{ id }]) => isInCart(id) },
  result: (): 'success' | 'accountSuspended' => 'success',
  banner: ({ error }) => !isSuspended(error),
  failed: ({ error }) => (isSuspended(error) ? 'accountSuspended' : undefined),
  changesOrders: 'addition',
})

export const deleteCartItems = request({
  send: ({ itemId }: { itemId: number }) => remove(address('/cart/item/{itemId}', { itemId })),
  into: slices.deleteCartItem,
  target: ({ itemId }) => `cart item ${itemId}`,
  expects: 'any success',
  inDoubt: {
    place: 'your cart',
    changes: ['cart'],
    isDone: ([{ itemId }]) => resolvesToFalse(isInCart(itemId)),
  },
  after: ({ dispatch, args: [{ itemId }] }) => {
    dispatch(getUpdatedDeleteItemList({ itemId }))
    void dispatch(renewCart())
  },
  result: ({ status }) => status,
  banner: true,
  changesOrders: 'correction',
})

/** Items that were dropped from the cart because they are no longer for sale. */
export const getModifiedCartItem = () =>
  getAPIRequest<{ releases: ModifiedCartRelease[] }>(
    address('/marketplace/modified-cart', { per_page: 100, page: 1 }),
  )

/** Marks that list as seen. Fire and forget: at worst it is shown again. */
export function deleteModifiedCartItem() {
  const session = currentSession()
  deleteAPIRequest('/marketplace/modified-cart').catch((error: unknown) => {
    if (failureStatus(error) === 401 && session === currentSession()) showFailure(error)
  })
}

// Checkout

export const getSellerAddress = request({
  send: ({ sellerUserName }: { sellerUserName: string }) =>
    get(address('/cart/seller/{sellerUserName}', { sellerUserName })),
  into: slices.sellerAddress,
  // The checkout tells of an empty cart itself, unless its own order has just emptied it.
  banner: ({ error }) => !goneMessage(error),
})

export const clearOrderData = action('PURCHASE_CLEAR')
/** Records how far the order from a seller is; without `sent`, that nothing about it is pending any more. */
export const noteSentOrder = action<{ seller: string; sent?: SentOrder }>('ORDER_SENT')

/** The caller reports failures, after finding out whether the order was placed all the same. */
export const placeOrderPurchase = request({
  send: ({ seller_uid, shipping_method, payment_method }: AgreedOrder['request']) =>
    post('/purchases', {
      seller_uid: Number(seller_uid),
      shipping_method: Number(shipping_method),
      payment_method,
      instructions: '',
    }),
  into: { ...slices.placeYourOrder, error: () => clearOrderData() },
  target: ({ seller_uid }) => `order from ${seller_uid}`,
  expects: 201,
  after: ({ dispatch }) => {
    void dispatch(renewCart())
    void dispatch(getUserPurchases(fetchNewPurchasesParams))
  },
  result: ({ data }): { purchase?: MarketplacePurchase; error?: unknown } => ({ purchase: data }),
  failed: ({ error }) => ({ error }),
})
