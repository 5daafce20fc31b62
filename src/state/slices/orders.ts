import type {
  Feedback,
  FeedbackCount,
  FeedbackDetails,
  MarketplaceOrder,
  MarketplacePurchase,
  OrderRefund,
  OrderTimeline,
  PurchaseTimeline,
} from '../records'
import { extend, fields, list, none, paged, single } from '../slice'

/** Purchases are the buyer's side of a sale, orders the seller's; both have feedback. */
export const orders = {
  userPurchase: paged(
    fields('getUserPurchases', 'Success'),
    'GET_USER_PURCHASE',
    'items',
    list<MarketplacePurchase>(),
    { startsLoading: true, clear: 'CLEAR_USER_PURCHASE' },
  ),
  userFilteredPurchase: paged(
    fields('filteredUserPurchase', 'Success'),
    'GET_USER_FILTERED_PURCHASE',
    'items',
    list<MarketplacePurchase>(),
    { startsLoading: true, clear: 'CLEAR_USER_FILTERED_PURCHASE' },
  ),
  userPurchaseDetail: single(
    fields('getUserPurchaseDetail', 'Success'),
    'GET_USER_PURCHASE_DETAIL',
    none<MarketplacePurchase>(),
    { startsLoading: true, clear: 'CLEAR_USER_PURCHASE_DETAIL', clearsToIdle: true },
  ),
  userPurchaseTimeLine: single(
    fields('getUserPurchaseTimeLine', 'Success'),
    'GET_USER_PURCHASE_DETAIL_TIMELINE',
    none<PurchaseTimeline>(),
    { startsLoading: true },
  ),
  sellerMessage: single(fields('sellerMessageCreate', 'Success'), 'SELLER_MESSAGE', none<unknown>(), {
    clear: 'SELLER_MESSAGE_CLEAR',
  }),

  getOrders: paged(fields('getOrders', 'Data'), 'GET_ORDERS', 'orders', list<MarketplaceOrder>(), {
    clear: 'CLEAR_ORDERS',
  }),
  userOrderDetail: single(
    fields('getUserOrderDetail', 'Success'),
    'GET_USER_ORDER_DETAIL',
    none<MarketplaceOrder>(),
    { startsLoading: true, clear: 'CLEAR_USER_ORDER_DETAIL', clearsToIdle: true },
  ),
  userOrderTimeLine: single(
    fields('getUserOrderTimeLine', 'Success'),
    'GET_USER_ORDER_DETAIL_TIMELINE',
    none<OrderTimeline>(),
    { startsLoading: true },
  ),
  userOrderRefund: single(
    fields('getUserOrderRefund', 'Success'),
    'GET_USER_ORDER_REFUND',
    none<OrderRefund>(),
    { startsLoading: true },
  ),

  getFeedback: extend(
    paged(fields('getFeedback', 'Data'), 'GET_FEEDBACK', 'items', list<Feedback>(), {
      clear: 'CLEAR_FEEDBACK',
    }),
    { getFeedbackCount: none<FeedbackCount>() },
    {
      GET_FEEDBACK_SUCCESS: (_, reply: { count?: FeedbackCount }) => ({
        getFeedbackCount: reply.count ?? null,
      }),
    },
  ),
  getFeedbackDetails: single(
    fields('getFeedbackDetails', 'Success'),
    'GET_FEEDBACK_DETAILS',
    none<FeedbackDetails>(),
  ),
  addFeedback: single(fields('addFeedback', 'Success'), 'ADD_FEEDBACK', none<unknown>()),
}
