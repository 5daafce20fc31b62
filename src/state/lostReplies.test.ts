/** @jest-environment node */
import axios from 'axios'
import { Agent } from 'node:http'
import type * as ActionCreators from './actionCreatorIndex'
import type * as CollectionRequests from './api/collectionRequests'
import type * as Offers from './actions/offers'
import type * as OfferRequests from './api/offerRequests'
import type * as ReleaseRequests from './api/releaseRequests'
import type * as SaleMessages from './api/saleMessages'
import type * as WantlistRequests from './api/wantlistRequests'
import { startLocalService } from './localService'
import type { Listing, MarketplaceOrder, MarketplacePurchase, Review } from './records'
import type { Thunk } from './request'
import type * as Store from './store'

// Each write is carried out by the local service, whose reply is lost. It must be sent once and end as a success.

jest.mock('@/platform/outside')
jest.mock('react-native-flash-message')
// Here only axios's build for Node.js reaches the network.
jest.mock('axios', () => jest.requireActual('axios/dist/node/axios.cjs'))
jest.mock('@/platform/hash', () => ({
  sha256: async (text: string) =>
    jest.requireActual('node:crypto').createHash('sha256').update(text).digest('hex'),
}))
// Expo's own `fetch` is native code.
globalThis.fetch = async (url, { method, headers, body } = {}) => {
  const reply = await axios.request<string>({
    url: String(url),
    method,
    headers: Object.fromEntries(new Headers(headers)),
    data: body,
    responseType: 'text',
    validateStatus: () => true,
  })
  return new Response(reply.data, { status: reply.status, headers: { 'Content-Type': 'application/json' } })
}
// A connection that the service has cut must not be reused, which some versions of Node.js try.
axios.defaults.httpAgent = new Agent({ keepAlive: false })
let mockToken = ''
jest.mock('@/core/getToken', () => ({ getToken: async () => mockToken }))

type App = typeof ActionCreators &
  typeof CollectionRequests &
  typeof OfferRequests &
  typeof Offers &
  typeof ReleaseRequests &
  typeof SaleMessages &
  typeof WantlistRequests
let app: App
let service: Awaited<ReturnType<typeof startLocalService>>
let store: typeof Store.store

const control = async (order: string, body?: unknown) => {
  const { data } = await axios.request({
    url: `${service.address}/_control/${order}`,
    method: body ? 'POST' : 'GET',
    data: body,
  })
  return data
}

const show = jest.fn()

beforeAll(async () => {
  service = await startLocalService()
  store = jest.requireActual<typeof Store>('./store').store
  app = {
    ...jest.requireActual('./actionCreatorIndex'),
    ...jest.requireActual('./api/collectionRequests'),
    ...jest.requireActual('./api/offerRequests'),
    ...jest.requireActual('./actions/offers'),
    ...jest.requireActual('./api/releaseRequests'),
    ...jest.requireActual('./api/saleMessages'),
    ...jest.requireActual('./api/wantlistRequests'),
  }
  jest.spyOn(jest.requireActual('@/platform/banner').banner, 'show').mockImplementation(show)
  await signInAs('collector')
  // The first request of a mutation carries only its hash, and does nothing but teach the service its text.
  await app.addCollectionItem({ userName, releaseId: RELEASE })
}, 120_000)
afterAll(() => service.stop())

const userName = 'collector'
const RELEASE = 7200001
const copiesOf = async (releaseId: number) => (await app.getCollectionDetails(releaseId, userName)).releases

type Lost = { method: string; path: string } | { operation: string }
const lostPost = (path: string) => ({ method: 'POST', path })
const dispatch = <Result>(thunk: Thunk<Result>) => store.dispatch(thunk)

const copy = async () => {
  const [first] = await copiesOf(RELEASE)
  return { userName, releaseId: RELEASE, folderId: 1, instanceId: first?.instance_id ?? 0 }
}
const listing = async () =>
  (await dispatch(app.getItemsIWant({ page: 1, per_page: 1 })))?.items[0]?.item_id ?? 0
const friend = { userName, friendName: 'seller' }
const done = { end: 'done' }

const copyForSale = {
  release_id: RELEASE,
  condition: 'Mint (M)',
  sleeve_condition: 'Generic',
  price: '712.50',
  weight: 'auto',
  format_quantity: 'auto',
  allow_offers: true,
} as const

/** Signs the seller in and returns their newest listing. */
const ownListing = async () => {
  await signInAs('seller')
  await dispatch(app.getSelfInventory({ seller: 'seller', status: 'For Sale', sort_order: 'desc' }))
  return store.getState().selfInventory.getSelfInventorySuccess[0]?.id ?? 0
}

/** A listing that the collector can make an offer on. */
const offerable = async () => {
  const { data } = await axios.request<{ items: Listing[] }>({
    url: `${service.address}/v3/marketplace/search?per_page=100`,
    headers: { Authorization: mockToken },
  })
  return data.items.find((item) => item.allow_offers && item.seller?.username !== userName)?.id ?? 0
}

const receivedOffer = async () => {
  await signInAs('seller')
  const offers = await app.getSellerOffers({ page: 1, status: 'Pending' })
  return (offers.success && offers.items[0]?.id) || 0
}

const order = async (isWanted: (order: MarketplaceOrder) => boolean | undefined) => {
  await signInAs('seller')
  await dispatch(app.getOrders({ page: 1, per_page: 100 }))
  return { id: store.getState().getOrders.getOrdersData.find(isWanted)?.id ?? '' }
}

const purchase = async (isWanted: (purchase: MarketplacePurchase) => boolean | undefined) => {
  const purchases = await dispatch(app.getUserPurchases({ page: 1, per_page: 100 }))
  return { id: purchases?.items.find(isWanted)?.id ?? '' }
}

/** For actions that report their success through a callback. */
const isCalled = async (write: (onDone: () => void) => Promise<unknown>) => {
  const onDone = jest.fn()
  await write(onDone)
  return onDone.mock.calls.length
}

/** What is written, which reply is lost, the write and what it must give. */
const cases: [string, Lost, () => Promise<unknown>, unknown][] = [
  [
    'a copy',
    lostPost('/collection/folders/1/releases/'),
    () => dispatch(app.addToCollection({ userName, albumID: RELEASE })),
    expect.objectContaining({ status: 201 }),
  ],
  [
    'another copy',
    lostPost('/collection/folders/1/releases/'),
    async () => {
      const known = (await copiesOf(RELEASE)).map(({ instance_id }) => instance_id)
      return app.updateUserCollection({ userName, albumID: RELEASE, known })
    },
    'done',
  ],
  [
    'a copy of a wanted release',
    { operation: 'AddCollectionItem' },
    () => app.addCollectionItem({ userName, releaseId: 7200002 }),
    'done',
  ],
  [
    "a copy's folder",
    lostPost('/instances/\\d+$'),
    async () => app.updateCollectionFolder(await copy()),
    'done',
  ],
  [
    "a copy's note",
    lostPost('/fields/3$'),
    async () => app.updateCollectionFields({ ...(await copy()), fieldId: 3, value: 'One\n two' }),
    'done',
  ],
  [
    'the removal of a copy',
    { operation: 'RemoveCollectionItemMutation' },
    async () => app.removeCollectionItem(await copy()),
    done,
  ],
  [
    'a rating',
    { method: 'PUT', path: '/rating/' },
    () => app.updateCollectionRating({ userName, releaseId: RELEASE, rating: 4 }),
    'done',
  ],
  [
    'the removal of a rating',
    { method: 'DELETE', path: '/rating/' },
    () => app.deleteUserRating(RELEASE, userName),
    'done',
  ],
  [
    'a want',
    { method: 'PUT', path: '/wants/' },
    () => dispatch(app.addToWantlist({ userName, albumID: RELEASE })),
    201,
  ],
  [
    'a note on a want',
    lostPost('/wants/'),
    () => app.saveNotesApi({ userName, id: RELEASE, notes: 'First pressing ' }),
    done,
  ],
  [
    'the removal of a want',
    { method: 'DELETE', path: '/wants/' },
    () => dispatch(app.removeWantlist({ userName, releaseID: RELEASE })),
    204,
  ],
  [
    'the removal of a want from the list',
    { operation: 'RemoveReleaseFromWantlist' },
    async () => {
      await dispatch(app.addToWantlist({ userName, albumID: RELEASE }))
      return app.removeReleaseFromWantlist(RELEASE)
    },
    done,
  ],
  [
    'a record in the cart',
    lostPost('/cart/item'),
    async () => dispatch(app.addToCartMusicItem({ id: await listing() })),
    'success',
  ],
  [
    'its removal',
    { method: 'DELETE', path: '/cart/item' },
    async () => dispatch(app.deleteCartItems({ itemId: await listing() })),
    204,
  ],
  [
    'a message',
    lostPost('/messages$'),
    () =>
      dispatch(
        app.composeMessageToUser({ recipient: 'Seller', subject: 'Hello there', body: 'Is it still there?' }),
      ),
    204,
  ],
  [
    'a message to the seller',
    lostPost('/timeline'),
    async () => {
      const purchases = await dispatch(app.getUserPurchases(app.fetchNewPurchasesParams))
      const order_id = purchases?.items[0]?.id ?? ''
      return dispatch(app.sellerMessageCreate({ order_id, message: 'Thank you' }))
    },
    201,
  ],
  [
    'a message to the buyer',
    lostPost('/orders/.*/messages'),
    async () => {
      await signInAs('seller')
      await dispatch(app.getOrders({ page: 1, per_page: 1 }))
      return app.sendOrderMessage(store.getState().getOrders.getOrdersData[0]?.id ?? '', 'It is on its way')
    },
    done,
  ],
  [
    'a review',
    lostPost('/reviews$'),
    () => app.postReleaseReview({ releaseID: RELEASE, comment: 'Sounds as good as the first one.' }),
    { end: 'done', review: expect.objectContaining({ vellomiId: expect.any(Number) }) },
  ],
  [
    'a reply',
    lostPost('/replies'),
    async () => {
      const { review } = (await app.postReleaseReview({ releaseID: RELEASE, comment: 'Once more' })) as {
        review: Review
      }
      const of = { type: 'release', id: RELEASE } as const
      return app.postReleaseReviewReply({ reviewId: review.vellomiId, comment: 'So it does.', of })
    },
    {
      end: 'done',
      review: expect.objectContaining({ content: expect.objectContaining({ plain: 'So it does.' }) }),
    },
  ],
  ['a friend', lostPost('/friends'), () => dispatch(app.addFriend(friend)), 201],
  [
    'the end of a friendship',
    { method: 'DELETE', path: '/friends' },
    () => dispatch(app.removeFriend(friend)),
    204,
  ],
  [
    'the profile',
    lostPost('/users/collector$'),
    () => dispatch(app.updateUser({ userName, requestData: { location: 'Bern ', home_page: '' } })),
    200,
  ],
  [
    'a copy for sale',
    lostPost('/marketplace/listings$'),
    () => dispatch(app.addToInventoryAPI(copyForSale)),
    { end: 'done', status: 201 },
  ],
  [
    'the price of a listing',
    lostPost('/marketplace/listings/'),
    async () =>
      dispatch(app.editInventoryDetails({ item_id: await ownListing(), price: 220, weight: 'auto' })),
    { end: 'done', status: 204 },
  ],
  [
    'the removal of a listing',
    { method: 'DELETE', path: '/marketplace/listings/' },
    async () => dispatch(app.deleteInventoryDetails({ item_id: await ownListing() })),
    { end: 'done', status: 204 },
  ],
  [
    'an offer',
    lostPost('/offers/seller'),
    async () => {
      const id = await offerable()
      return app.offerAPIHandler({ id, offer_price: 0.5, note_to_seller: '' })
    },
    done,
  ],
  [
    'an accepted offer',
    { method: 'PUT', path: '/accept' },
    async () => dispatch(app.answerOffer(await receivedOffer(), 'accept')),
    'done',
  ],
  [
    'a declined offer',
    { method: 'PUT', path: '/decline' },
    async () => dispatch(app.answerOffer(await receivedOffer(), 'decline')),
    'done',
  ],
  [
    'the shipping price of an order',
    lostPost('/marketplace/orders/[^/]*$'),
    async () => {
      const sale = await order(({ status }) => status === 'Invoice Sent')
      return isCalled((onDone) => dispatch(app.addShipping(sale, { shipping: '12.5' }, onDone)))
    },
    1,
  ],
  [
    'the status of an order',
    lostPost('/marketplace/orders/[^/]*$'),
    async () => {
      const sale = await order(({ status }) => status === 'Invoice Sent')
      return isCalled((onDone) => dispatch(app.setOrderStatus(sale, { status: 'Payment Pending' }, onDone)))
    },
    1,
  ],
  [
    'feedback on a buyer',
    lostPost('/feedback'),
    async () => {
      const sale = await order(({ feedback }) => feedback?.for_buyer?.eligible)
      const feedback = { rating: 'positive', comment: 'Fast payment' } as const
      return isCalled((onDone) =>
        dispatch(app.addFeedback({ type: 'marketplace/orders', ...sale }, feedback, onDone)),
      )
    },
    1,
  ],
  [
    'a report of a silent seller',
    lostPost('/seller_not_responding'),
    async () => {
      const sale = await purchase((held) => held.seller_not_responding?.eligible)
      return dispatch(app.reportSellerNotResponding(sale))
    },
    'done',
  ],
]

async function signInAs(user: keyof typeof service.tokens) {
  mockToken = `Bearer ${service.tokens[user]}`
  await dispatch(app.getUserIdentity())
}

test.each(cases)('%s', async (_, lost, write, result) => {
  await signInAs('collector')
  const sent = async () => {
    const all: { method: string; path: string }[] = await control('requests')
    return all.filter(({ method, path }) => 'path' in lost && method === 'POST' && path.match(lost.path))
      .length
  }
  const before = await sent()
  show.mockClear()
  await control('faults', [{ ...lost, drop: true }])
  expect(await write()).toEqual(result)
  expect(show).not.toHaveBeenCalled()
  expect((await sent()) - before).toBe('method' in lost && lost.method === 'POST' ? 1 : 0)
})
