import { withoutCartItems } from '../cartOrders'
import type {
  CartOrder,
  Facet,
  MarketplaceItem,
  MarketplacePurchase,
  PayPalPayment,
  SellerCheckout,
  SentOrder,
  ShippingPolicies,
} from '../records'
import { extend, fields, list, none, paged, plain, single } from '../slice'

export const buying = {
  searchItemForSale: paged(
    fields('searchItemForSale', 'Success'),
    'SEARCH_ITEM_FOR_SALE',
    'items',
    list<MarketplaceItem>(),
    { startsLoading: true },
  ),

  itemIWant: extend(
    paged(fields('itemIWant', 'Data'), 'ITEMS_I_WANT', 'items', list<MarketplaceItem>(), {
      clear: 'CLEAR_ITEMS_I_WANT',
    }),
    { itemIWantFilterFacets: none<Facet[]>() },
    {
      ITEMS_I_WANT_SUCCESS: (_, reply: { filter_facets?: Facet[] }) => ({
        itemIWantFilterFacets: reply.filter_facets ?? null,
      }),
    },
  ),

  getSellerPolicy: single(
    fields('getSellerPolicy', 'Success'),
    'GET_SELLER_POLICY',
    none<ShippingPolicies>(),
  ),

  getCartItem: extend(
    paged(
      { ...fields('getCartItem', 'Data'), total: 'getCartItemTotalOrders' },
      'GET_CART_ITEM',
      'items',
      list<CartOrder>(),
      { startsLoading: true, clear: 'CLEAR_DATA' },
    ),
    {
      /** The number of items, which every header shows. It comes from a query of its own. */
      getCartItemTotalItems: 0,
      /** The number of sellers; unknown until the first reply, so that a failure does not look like an empty cart. */
      getCartItemTotalOrders: none<number>(),
    },
    {
      CLEAR_DATA: ({ getCartItemTotalItems, getCartItemTotalOrders }) => ({
        getCartItemTotalItems,
        getCartItemTotalOrders,
      }),
      UPDATE_CART_ITEM_COUNT: ({ getCartItemTotalItems }, count: number | undefined) => ({
        getCartItemTotalItems: count ?? getCartItemTotalItems,
      }),
      GET_DELETE_CART_ITEMS_LIST: ({ getCartItemData }, { itemId }: { itemId: number }) => ({
        getCartItemData: withoutCartItems(getCartItemData, [itemId]),
        // The next page would now leave out a seller. The orders are loaded again anyway.
        getCartItemNextPageUrl: '',
      }),
    },
  ),

  addToCart: extend(
    single(fields('addToCart', 'Success'), 'ADD_TO_CART', none<unknown>()),
    { navigateToCart: false },
    {
      ADD_TO_CART_LOADING: () => ({ navigateToCart: false }),
      ADD_TO_CART_SUCCESS: () => ({ navigateToCart: true }),
    },
  ),

  deleteCartItem: single(fields('deleteCartItem', 'Data'), 'DELETE_CART_ITEM', none<unknown>()),

  sellerAddress: single(fields('sellerAddress', 'Data'), 'SELLER_ADDRESS_FETCH', none<SellerCheckout>()),

  placeYourOrder: extend(
    single(fields('placeOrder', 'Success'), 'PURCHASE_ORDER', none<MarketplacePurchase>(), {
      clear: 'PURCHASE_CLEAR',
    }),
    { navigateToOrderConfirmation: false, showErrorModal: false },
    {
      PURCHASE_ORDER_SUCCESS: () => ({ navigateToOrderConfirmation: true, showErrorModal: false }),
      PURCHASE_ORDER_ERROR: () => ({ navigateToOrderConfirmation: false, showErrorModal: true }),
    },
  ),

  /**
   * The orders that are being placed, or may have been, by seller. They outlive the checkout, which can be left and
   * opened again.
   */
  sentOrders: plain<Record<string, SentOrder | undefined>>(
    {},
    { ORDER_SENT: (_, { seller, sent }: { seller: string; sent?: SentOrder }) => ({ [seller]: sent }) },
  ),

  payPalCommerce: extend(
    single(fields('payPalCommerceCreate', 'Success'), 'PAY_PAL_COMMERCE', none<PayPalPayment>(), {
      clear: 'PAY_PAL_COMMERCE_CLEAR',
    }),
    /** Where the buyer approves the payment. */
    { payPalCommerceURL: '' },
    {
      PAY_PAL_COMMERCE_LOADING: () => ({ payPalCommerceURL: '' }),
      PAY_PAL_COMMERCE_SUCCESS: (_, payment: PayPalPayment) => ({
        payPalCommerceURL: payment.urls?.approve?.href ?? '',
      }),
    },
  ),

  payPalCapture: single(
    fields('paypalCapture', 'Success'),
    'PAY_PAL_CAPTURE',
    none<Record<string, unknown> | string>(),
    {
      clear: 'PAY_PAL_CAPTURE_CLEAR',
    },
  ),
}
