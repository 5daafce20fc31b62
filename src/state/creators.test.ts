/** @jest-environment node */
import axios, { type AxiosError } from 'axios'
import type * as ActionCreators from './actionCreatorIndex'
import type * as OfferCreators from './actions/offers'
import { startLocalService } from './localService'
import type { Identifier } from './records'
import type { RootState } from './rootReducer'
import type { Thunk } from './request'
import type * as Store from './store'

// Runs every creator against the local service: it must accept the requests, and the replies must fit the slices.

jest.mock('@/platform/outside')
jest.mock('react-native-flash-message')
// Here only axios's build for Node.js reaches the network.
jest.mock('axios', () => jest.requireActual('axios/dist/node/axios.cjs'))
let mockToken = ''
jest.mock('@/core/getToken', () => ({ getToken: async () => mockToken }))

let service: Awaited<ReturnType<typeof startLocalService>>
let app: typeof ActionCreators & typeof OfferCreators
let store: typeof Store.store

beforeAll(async () => {
  service = await startLocalService()
  store = jest.requireActual<typeof Store>('./store').store
  app = { ...jest.requireActual('./actionCreatorIndex'), ...jest.requireActual('./actions/offers') }
}, 120_000)

afterAll(() => service.stop())

const signInAs = (user: keyof typeof service.tokens) => {
  mockToken = `Bearer ${service.tokens[user]}`
}

/** Runs a creator and gives its slice, which must have ended loading without an error. */
async function load<Key extends keyof RootState>(
  key: Key,
  thunk: Thunk<Promise<unknown>>,
): Promise<RootState[Key]> {
  await store.dispatch(thunk)
  const slice = store.getState()[key]
  const unsound = Object.entries(slice).filter(([field, value]) => /(Loading|Error)$/.test(field) && value)
  expect(unsound).toEqual([])
  return slice
}

/** The reply to a GET as text, or its status when it fails. Asks the service itself, past the store. */
const lookUp = (path: string) =>
  axios
    .get<string>(`${service.address}/v3${path}`, {
      headers: { Authorization: mockToken },
      responseType: 'text',
    })
    .then(
      ({ data }) => data,
      (error: AxiosError) => String(error.response?.status),
    )

/** Runs a removal and checks that `entry` was in the service's reply to `path` before, and is gone after. */
async function expectRemoval(thunk: Thunk<Promise<unknown>>, path: string, entry: string) {
  expect(await lookUp(path)).toContain(entry)
  const result = await store.dispatch(thunk)
  expect(await lookUp(path)).not.toContain(entry)
  return result
}

const some = expect.arrayContaining([expect.anything()])
const query = { page: 1, per_page: 2 }
const collector = { userName: 'collector' }

describe('reading', () => {
  beforeAll(() => signInAs('collector'))

  it.each<[keyof RootState, () => Thunk<Promise<unknown>>, object]>([
    ['userIdentity', () => app.getUserIdentity(), { userIdentitySuccess: { username: 'collector' } }],
    [
      'userProfileReducer',
      () => app.getUserProfile('collector'),
      { getUserProfileSuccess: { num_unread: expect.any(Number) } },
    ],
    ['getCurrency', () => app.getCurrency(), { getCurrencySuccess: some }],
    ['getCountry', () => app.getCountry(), { getCountrySuccess: some }],
    ['getRegion', () => app.getRegionList({ countryCode: 'US' }), { getRegionSuccess: some }],
    [
      'buyerAddress',
      () => app.getBuyerAddress(collector),
      { buyerAddressData: { country: 'United States' } },
    ],
    [
      'trendingRelease',
      () => app.getTrendingReleases({ sort: 'hot', per_page: 2 }),
      { trendingReleaseData: some },
    ],
    [
      'mostWanted',
      () => app.getMostWanted({ sort: 'want', per_page: 2, type: 'release' }),
      { mostWantedData: some },
    ],
    [
      'mostCollected',
      () => app.getMostCollected({ sort: 'have', per_page: 2, type: 'release' }),
      { mostColletedData: some },
    ],
    [
      'searchAllQuery',
      () => app.getAllSearchQuery(query),
      { searchAllResultData: some, searchAllResultsFilters: some },
    ],
    [
      'userWantListReducer',
      () => app.getUserWantList({ ...collector, ...query }),
      { getUserWantListSuccess: some },
    ],
    [
      'userCollectionReducer',
      () => app.getUserCollection({ ...collector, ...query }),
      { getUserCollectionSuccess: some },
    ],
    [
      'userCollectionMedian',
      () => app.getCollectionMedianData(collector),
      { userCollectionMedianData: { median: expect.any(String) } },
    ],
    [
      'userCollectionFolderList',
      () => app.getCollectionFolderListData(collector),
      { userCollectionFolderListData: { folders: some } },
    ],
    [
      'userFriendReducer',
      () => app.getUserFriend({ ...collector, ...query }),
      { getUserFriendSuccess: some },
    ],
    ['activityList', () => app.getActivity(collector), { activityListSuccess: { activity: some } }],
    [
      'getPublicProfile',
      () => app.getUserPublicProfiles('seller'),
      { getUserPublicProfileSuccess: { username: 'seller' } },
    ],
    [
      'getUserLists',
      () => app.getUserLists({ username: 'collector', ...query }),
      { getUserListSuccess: some },
    ],
    ['userList', () => app.userLits({ username: 'collector' }), { userListData: some }],
    [
      'userContributions',
      () => app.userContributions({ username: 'collector' }),
      { userContributionsData: some },
    ],
    ['userItemForSale', () => app.userItemForSale({ username: 'seller' }), { userItemForSaleData: some }],
    ['sellerInventory', () => app.getInventory({ seller: 'seller' }), { getInventorySuccess: some }],
    [
      'getFeedback',
      () => app.getFeedback({ username: 'seller', type: 'Seller', ...query }),
      { getFeedbackData: some, getFeedbackCount: { positive: expect.any(Number) } },
    ],
    ['offerMade', () => app.getOfferMade({ status: 'Pending' }), { offerMadeData: some }],
    [
      'userPurchase',
      () => app.getUserPurchases(app.fetchNewPurchasesParams),
      { getUserPurchasesSuccess: some },
    ],
    [
      'userFilteredPurchase',
      () => app.filteredUserPurchase({ ...query, status: 'Invoice sent' }),
      { filteredUserPurchaseSuccess: [{ status: 'Invoice Sent' }, { status: 'Invoice Sent' }] },
    ],
  ])('fills %s', async (key, creator, expected) => {
    expect(await load(key, creator())).toMatchObject(expected)
  })

  it('follows a master release to its versions, artist and label', async () => {
    const { mostWantedData } = await load(
      'mostWanted',
      app.getMostWanted({ sort: 'want', per_page: 1, type: 'master' }),
    )
    const master = await load(
      'searchMasterRelease',
      app.searchMasterReleaseData(mostWantedData[0]?.resource_url ?? '', true),
    )
    expect(master.searchMasterReleaseCount).toMatchObject({ in_collection: expect.any(Number) })

    const { id, artists } = master.searchMasterReleaseSuccessData
    const { labels } = master.searchMasterMainReleaseSuccessData
    const artistId = artists?.[0]?.id ?? 0
    expect(
      await load(
        'searchMasterReleaseVersions',
        app.searchMasterReleaseVersionsData({ urlId: id, per_Page: 2 }),
      ),
    ).toMatchObject({ searchMasterReleaseVersionsSuccessData: some })
    expect(
      await load('artistDiscography', app.getArtistDiscography({ artistId, per_page: 2 })),
    ).toMatchObject({ getArtistDiscographyData: some })
    expect(
      await load('labelRelease', app.getLabelRelease({ labelId: labels?.[0]?.id, ...query })),
    ).toMatchObject({ labelReleaseData: some })
    expect((await app.getVersionsAndReleases(artistId, 'master')).data.pagination.items).toBeGreaterThan(0)
    expect((await app.getArtistWantAndCollectionCount(artistId)).data).toMatchObject({
      in_wantlist: expect.any(Number),
    })
  })
})

describe('writing', () => {
  it('changes the account, the wantlist, the collection and the friends', async () => {
    signInAs('collector')
    const { dispatch } = store
    await load(
      'shippingInformation',
      app.updateShippingAddress({ ...collector, city: 'Bern', phone: '0401 23' }),
    )
    expect(await dispatch(app.updateUser({ ...collector, requestData: { curr_abbr: 'EUR' } }))).toBe(200)

    const { mostWantedData } = await load(
      'mostWanted',
      app.getMostWanted({ sort: 'have', per_page: 1, type: 'release' }),
    )
    const albumID = mostWantedData[0]?.id ?? 0
    await dispatch(app.removeWantlist({ ...collector, releaseID: albumID }))
    expect(await dispatch(app.addToWantlist({ ...collector, albumID }))).toBe(201)
    const unwant = app.removeWantlist({ ...collector, releaseID: albumID })
    expect(await expectRemoval(unwant, `/users/collector/wants/${albumID}`, `"id":${albumID}`)).toBe(204)
    expect(await dispatch(app.addToCollection({ ...collector, albumID }))).toMatchObject({ status: 201 })
    const copies = `/users/collector/collection/releases/${albumID}`
    await expectRemoval(app.removeCollection({ ...collector, albumID }), copies, '"folder_id":1,')

    const friend = { ...collector, friendName: 'seller' }
    await dispatch(app.removeFriend(friend))
    expect(await dispatch(app.addFriend(friend))).toBe(201)
    expect(await expectRemoval(app.removeFriend(friend), '/users/collector/friends', '"seller"')).toBe(204)
  })

  it('reads, marks and sends messages', async () => {
    signInAs('collector')
    const { getMessageData } = await load(
      'getMessages',
      app.getMessages({ folder: 'inbox', unread_only: true, ...query }),
    )
    const messageID = getMessageData[0]?.id ?? ''
    expect(await load('getMessageDetail', app.getMessageDetail({ messageID }))).toMatchObject({
      getMessageDetailSuccess: { id: messageID },
    })
    await store.dispatch(app.markAsRead({ ids: [String(messageID)], read: true }))
    expect(store.getState().getMessages.getMessageData[0]).toMatchObject({ id: messageID, read: true })

    const message = { subject: 'Hello', body: 'Is it still there?' }
    expect(await store.dispatch(app.composeMessageToUser({ ...message, recipient: 'seller' }))).toBe(204)
    expect(await store.dispatch(app.composeMessageToUser({ ...message, recipient: 'no one' }))).toBe(404)
    expect(store.getState().composeMessageData.composeMessageError).toBe(
      'Could not send message to no one. no one does not exist.',
    )
  })

  it('buys a record, from the search to the payment', async () => {
    signInAs('collector')
    const { itemIWantData } = await load('itemIWant', app.getItemsIWant(query))
    const { item_id = 0, release, seller } = itemIWantData[0] ?? {}
    expect(await app.getSearchSaleItemListing({ id: item_id })).toMatchObject({ id: item_id })
    await load(
      'searchItemForSale',
      app.getSearchItemForSale({
        requestIdParams: 'release_id',
        id: release?.id ?? 0,
        sort: 'price',
        order: 'asc',
        per_page: 2,
        facet_limit: 1,
      }),
    )
    expect(await load('getSellerPolicy', app.getSellerPolicy(seller?.id ?? 0))).toMatchObject({
      getSellerPolicySuccess: { policies: some },
    })
    expect((await app.getModifiedCartItem()).data.releases).toEqual(some)

    expect(await store.dispatch(app.addToCartMusicItem({ id: item_id }))).toBe('success')
    const { getCartItemData } = await load('getCartItem', app.getCartItems({ per_page: 5, page: 1 }))
    const [first, second] = getCartItemData
    const itemId = second?.cart_items[0]?.item_id ?? 0
    expect(await expectRemoval(app.deleteCartItems({ itemId }), '/cart/pages', `"item_id":${itemId},`)).toBe(
      204,
    )

    const { sellerAddressData } = await load(
      'sellerAddress',
      app.getSellerAddress({ sellerUserName: first?.seller.username ?? '' }),
    )
    const { placeOrderSuccess } = await load(
      'placeYourOrder',
      app.placeOrderPurchase({
        seller_uid: sellerAddressData?.seller.uid ?? 0,
        shipping_method: sellerAddressData?.shipping_methods[0]?.method_id ?? 0,
        payment_method: sellerAddressData?.payment_methods[0] ?? '',
      }),
    )
    const id = placeOrderSuccess?.id ?? ''
    const { getUserPurchaseDetailSuccess } = await load(
      'userPurchaseDetail',
      app.getUserPurchaseDetail({ purchaseId: id }),
    )
    const amount = getUserPurchaseDetailSuccess?.total?.value ?? 0
    expect(await store.dispatch(app.sellerMessageCreate({ order_id: id, message: 'Thank you' }))).toBe(201)
    expect(
      await load('userPurchaseTimeLine', app.getUserPurchaseDetailTimeLine({ purchaseId: id })),
    ).toMatchObject({ getUserPurchaseTimeLineSuccess: { timeline: some } })

    const back = (outcome: string) => `dozavovive://paypal/${outcome}?purchaseId=${id}`
    const { payPalCommerceURL } = await load(
      'payPalCommerce',
      app.payPalCommerceCreate({
        id,
        total_amnt: amount,
        return_url: back('success'),
        cancel_url: back('failure'),
      }),
    )
    await axios.post(payPalCommerceURL)
    for (const attempt of ['first', 'again']) {
      const { paypalCaptureSuccess } = await load('payPalCapture', app.paypalCommerceCapture({ id, amount }))
      expect([attempt, paypalCaptureSuccess]).toEqual([attempt, expect.anything()])
    }
  })

  it('sells: orders, feedback and own listings', async () => {
    signInAs('seller')
    const { getOrdersData } = await load('getOrders', app.getOrders({ page: 1, per_page: 50 }))
    const onDone = jest.fn()
    const idOf = (isWanted: (order: (typeof getOrdersData)[number]) => boolean | undefined): Identifier =>
      getOrdersData.find(isWanted)?.id ?? ''

    const orderId = idOf(({ status }) => status === 'Invoice Sent')
    await load('userOrderRefund', app.getUserOrderRefund({ id: orderId }))
    expect(await store.dispatch(app.buyerMessageCreate({ order_id: orderId, message: 'Hello' }))).toBe(201)
    await store.dispatch(app.addShipping({ id: orderId }, { shipping: '5.00' }, onDone))
    await store.dispatch(app.setOrderStatus({ id: orderId }, { status: 'Payment Pending' }, onDone))
    expect(await load('userOrderDetail', app.getUserOrderDetail({ orderId }))).toMatchObject({
      getUserOrderDetailSuccess: { status: 'Payment Pending' },
    })
    expect(await load('userOrderTimeLine', app.getUserOrderDetailTimeLine({ orderId }))).toMatchObject({
      getUserOrderTimeLineSuccess: { messages: some },
    })

    const sale = {
      type: 'marketplace/orders',
      id: idOf(({ feedback }) => feedback?.for_buyer?.eligible),
    } as const
    await store.dispatch(app.addFeedback(sale, { rating: 'positive', comment: 'Fast payment' }, onDone))
    expect(await load('getFeedbackDetails', app.getFeedbackDetails(sale))).toMatchObject({
      getFeedbackDetailsSuccess: { for_buyer: { rating: 'positive' } },
    })
    expect(onDone).toHaveBeenCalledTimes(3)

    await load('userProfileReducer', app.getUserProfile('seller'))
    const sellerId = store.getState().userProfileReducer.getUserProfileSuccess.id ?? 0
    expect(await load('getUserShippingPolicy', app.getUserShippingPolicy({ sellerId }))).toMatchObject({
      getUserShippingPolicySuccess: { policies: some },
    })

    const { getSelfInventorySuccess } = await load(
      'selfInventory',
      app.getSelfInventory({ seller: 'seller' }),
    )
    const item_id = getSelfInventorySuccess[0]?.id ?? 0
    await load('sellerInventoryDetails', app.editInventoryDetails({ item_id, comments: '', price: 12 }))
    expect(await load('sellerInventoryDetails', app.getInventoryDetails({ item_id }))).toMatchObject({
      getInventoryDetailsSuccess: { comments: '', price: { value: 12 } },
    })
    await expectRemoval(
      app.deleteInventoryDetails({ item_id }),
      `/marketplace/listings/${item_id}`,
      'For Sale',
    )
    expect(store.getState().sellerInventoryDetails).toMatchObject({
      deleteInventoryDetailsSuccess: { status: 204 },
    })
  })
})
