import type { Listing } from '../records'
import { creators, steps } from '../slice'
import { mainRelease } from '../slices/databasePages'
import { ownListing } from '../slices/selling'
import { slices } from '../slices/slices'

// The loading, success and error action creators of each request.

// Discovery
export const [trendingReleasesFetchLoading, trendingReleasesFetchSuccess, trendingReleasesFetchError] =
  creators(slices.trendingRelease)
export const [mostColletedFetchLoading, mostColletedFetchSuccess, mostColletedFetchError] = creators(
  slices.mostCollected,
)
export const [mostWantedFetchLoading, mostWantedFetchSuccess, mostWantedFetchError] = creators(
  slices.mostWanted,
)

// Search
export const [searchAllQueryFetchLoading, searchAllQueryFetchSuccess, searchAllQueryFetchError] = creators(
  slices.searchAllQuery,
)

// Database pages
export const [searchMasterReleaseLoading, searchMasterReleaseSuccess, searchMasterReleaseError] = creators(
  slices.searchMasterRelease,
)
export const [searchMasterMainReleaseLoading, searchMasterMainReleaseSuccess, searchMasterMainReleaseError] =
  creators(mainRelease)
export const [
  searchMasterReleaseVersionsLoading,
  searchMasterReleaseVersionsSuccess,
  searchMasterReleaseVersionsError,
] = creators(slices.searchMasterReleaseVersions)
export const [
  getArtistDiscographyDataLoading,
  getArtistDiscographyDataSuccess,
  getArtistDiscographyDataError,
] = creators(slices.artistDiscography)
export const [getLabelReleaseLoading, getLabelReleaseSuccess, getLabelReleaseError] = creators(
  slices.labelRelease,
)

// Cart
export const [searchItemForSaleLoading, searchItemForSaleSuccess, searchItemForSaleError] = creators(
  slices.searchItemForSale,
)
export const [getItemsIWantLoading, getItemsIWantSuccess, getItemsIWantError] = creators(slices.itemIWant)
export const [getCartItemLoading, getCartItemSuccess, getCartItemError] = creators(slices.getCartItem)
export const [addToCartLoading, addToCartSuccess, addToCartError] = creators(slices.addToCart)
export const [deleteCartItemLoading, deleteCartItemSuccess, deleteCartItemError] = creators(
  slices.deleteCartItem,
)
export const [getSellerAddressFetchLoading, getSellerAddressFetchSuccess, getSellerAddressFetchError] =
  creators(slices.sellerAddress)
export const [placeOrderLoading, placeOrderSuccess, placeOrderError] = creators(slices.placeYourOrder)
export const [getSellerPolicyLoading, getSellerPolicySuccess, getSellerPolicyError] = creators(
  slices.getSellerPolicy,
)

// Payment
export const [payPalCommerceCreateLoading, payPalCommerceCreateSuccess, payPalCommerceCreateError] = creators(
  slices.payPalCommerce,
)
export const [paypalCommerceCaptureLoading, paypalCommerceCaptureSuccess, paypalCommerceCaptureError] =
  creators(slices.payPalCapture)

// Account
export const [getUserIdentityLoading, getUserIdentitySuccess, getUserIdentityError] = creators(
  slices.userIdentity,
)
export const [getUserProfileLoading, getUserProfileSuccess, getUserProfileError] = creators(
  slices.userProfileReducer,
)
export const [getBuyerAddressFetchLoading, getBuyerAddressFetchSuccess, getBuyerAddressFetchError] = creators(
  slices.buyerAddress,
)
export const [getRegionLoading, getRegionSuccess, getRegionError] = creators(slices.getRegion)
export const [getCurrencyLoading, getCurrencySuccess, getCurrencyError] = creators(slices.getCurrency)
export const [getCountryLoading, getCountrySuccess, getCountryError] = creators(slices.getCountry)
export const [updateUserProfileLoading, updateUserProfileSuccess, updateUserProfileError] = creators(
  slices.updateUser,
)
export const [shippingAddressLoading, shippingAddressSuccess, shippingAddressError] = creators(
  slices.shippingInformation,
)
export const [getUserShippingPolicyLoading, getUserShippingPolicySuccess, getUserShippingPolicyError] =
  creators(slices.getUserShippingPolicy)

// Wantlist and collection
export const [getUserWantlistLoading, getUserWantlistSuccess, getUserWantListError] = creators(
  slices.userWantListReducer,
)
export const [getUserCollectionLoading, getUserCollectionSuccess, getUserCollectionError] = creators(
  slices.userCollectionReducer,
)
export const [addToWantlistLoading, addToWantlistSuccess, addToWantlistError] = creators(slices.addToWantlist)
export const [removeWantlistLoading, removeWantlistSuccess, removeWantlistError] = creators(
  slices.removeWantlist,
)
export const [addToCollectionLoading, addToCollectionSuccess, addToCollectionError] = creators(
  slices.addToCollection,
)
export const [removeCollectionLoading, removeCollectionSuccess, removeCollectionError] = creators(
  slices.removeCollection,
)
export const [getCollectionMedianLoading, getCollectionMedianSuccess, getCollectionMedianError] = creators(
  slices.userCollectionMedian,
)
export const [getCollectionFolderListLoading, getCollectionFolderListSuccess, getCollectionFolderListError] =
  creators(slices.userCollectionFolderList)

// Community
export const [getUserFriendLoading, getUserFriendSuccess, getUserFriendError] = creators(
  slices.userFriendReducer,
)
export const [getActivityLoading, getActivitySuccess, getActivityError] = creators(slices.activityList)
export const [addUserFriendLoading, addUserFriendSuccess, addUserFriendError] = creators(slices.addFriend)
export const [removeFriendLoading, removeFriendSuccess, removeFriendError] = creators(slices.removeFriend)
export const [getUserPublicProfileLoading, getUserPublicProfileSuccess, getUserPublicProfileError] = creators(
  slices.getPublicProfile,
)
export const [getUserListsLoading, getUserListsSuccess, getUserListsError] = creators(slices.getUserLists)
export const [userContributionsLoading, userContributionsSuccess, userContributionsError] = creators(
  slices.userContributions,
)
export const [userItemForSaleLoading, userItemForSaleSuccess, userItemForSaleError] = creators(
  slices.userItemForSale,
)
export const [userLitsLoading, userLitsSuccess, userLitsError] = creators(slices.userList)

// Purchases
export const [getUserPurchasesLoading, getUserPurchasesSuccess, getUserPurchasesError] = creators(
  slices.userPurchase,
)
export const [getUserPurchaseDetailLoading, getUserPurchaseDetailSuccess, getUserPurchaseDetailError] =
  creators(slices.userPurchaseDetail)
export const [
  getUserPurchaseDetailTimeLineLoading,
  getUserPurchaseDetailTimeLineSuccess,
  getUserPurchaseDetailTimeLineError,
] = creators(slices.userPurchaseTimeLine)
export const [sellerMessageCreateLoading, sellerMessageCreateSuccess, sellerMessageCreateError] = creators(
  slices.sellerMessage,
)
export const [filteredUserPurchaseLoading, filteredUserPurchaseSuccess, filteredUserPurchaseError] = creators(
  slices.userFilteredPurchase,
)

// Orders
export const [getOrdersLoading, getOrdersSuccess, getOrdersError] = creators(slices.getOrders)
export const [getUserOrderDetailLoading, getUserOrderDetailSuccess, getUserOrderDetailError] = creators(
  slices.userOrderDetail,
)
export const [
  getUserOrderDetailTimeLineLoading,
  getUserOrderDetailTimeLineSuccess,
  getUserOrderDetailTimeLineError,
] = creators(slices.userOrderTimeLine)
export const [getUserOrderRefundLoading, getUserOrderRefundSuccess, getUserOrderRefundError] = creators(
  slices.userOrderRefund,
)

// Feedback
export const [getFeedbackLoading, getFeedbackSuccess, getFeedbackError] = creators(slices.getFeedback)
export const [getFeedbackDetailsLoading, getFeedbackDetailsSuccess, getFeedbackDetailsError] = creators(
  slices.getFeedbackDetails,
)

// Messages
export const [getMessagesLoading, getMessagesSuccess, getMessagesError] = creators(slices.getMessages)
export const [composeMessageToUserLoading, composeMessageToUserSuccess, composeMessageToUserError] = creators(
  slices.composeMessageData,
)
export const [getMessageDetailLoading, getMessageDetailSuccess, getMessageDetailError] = creators(
  slices.getMessageDetail,
)

// Inventory
export const [getInventoryLoading, getInventorySuccess, getInventoryError] = creators(slices.sellerInventory)
export const [getSelfInventoryLoading, getSelfInventorySuccess, getSelfInventoryError] = creators(
  slices.selfInventory,
)
export const [getInventoryDetailsLoading, getInventoryDetailsSuccess, getInventoryDetailsError] = creators(
  ownListing.load,
)
export const [deleteInventoryDetailsLoading, deleteInventoryDetailsSuccess, deleteInventoryDetailsError] =
  creators(ownListing.remove)
export const [editInventoryDetailsLoading, editInventoryDetailsSuccess, editInventoryDetailsError] = creators(
  ownListing.edit,
)

// Without a slice
export const marketPlace = steps<Listing>('GET_MARKETPLACE')
export const buyerMessage = steps('BUYER_MESSAGE')
export const [getMarketPlaceLoading, getMarketPlaceSuccess, getMarketPlaceError] = creators(marketPlace)
export const [buyerMessageCreateLoading, buyerMessageCreateSuccess, buyerMessageCreateError] =
  creators(buyerMessage)
