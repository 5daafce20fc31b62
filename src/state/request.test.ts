import { NotSent } from '@/core/NotSent'
import { getItem } from '@/core/storage'
import { getAPIRequest } from '@/core/restClient'
import { endSession } from '@/core/sessionEnd'
import { accessibility } from '@/platform/accessibility'
import { banner } from '@/platform/banner'
import { systemDialog } from '@/platform/systemDialog'
import { getUserIdentity, updateUser } from './actions/account'
import {
  addToCartMusicItem,
  clearItemsIWant,
  deleteCartItems,
  getItemsIWant,
  placeOrderPurchase,
} from './actions/cart'
import { addToWantlist, removeWantlist } from './actions/collection'
import { addFriend, getUserPublicProfiles, removeFriend } from './actions/community'
import { composeMessageToUser } from './actions/messages'
import { payPalCommerceClear, payPalCommerceCreate } from './actions/payment'
import { getUserPurchaseDetail, sellerMessageClear, sellerMessageCreate } from './actions/purchases'
import { placeInTurn } from './orderChanges'
import { put, request, type Thunk } from './request'
import { store } from './store'
import { answer, requests } from './testServer'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('./testServer').restClient)
jest.mock('react-native-flash-message')
const showBanner = jest.spyOn(banner, 'show')

const { dispatch, getState } = store

const page = (number: number, items: string[]) => ({
  items: items.map((id) => ({ id })),
  pagination: { page: number, pages: 3, items: 9, urls: { next: `/marketplace/mywants?page=${number + 1}` } },
})
const heldItems = () => getState().itemIWant.itemIWantData.map(({ id }) => id)

beforeEach(async () => {
  requests.length = 0
  await endSession()
  showBanner.mockClear()
})

describe('a list', () => {
  it('grows by pages and starts anew with page 1', async () => {
    void dispatch(getItemsIWant({ page: 1, per_page: 40 }))
    await answer(200, page(1, ['a', 'b']))
    void dispatch(getItemsIWant({ nextPage: getState().itemIWant.itemIWantNextPageUrl }))
    await answer(200, page(2, ['c']))
    expect(heldItems()).toEqual(['a', 'b', 'c'])

    void dispatch(getItemsIWant({ page: 1, per_page: 40 }))
    await answer(200, page(1, ['d']))
    expect(heldItems()).toEqual(['d'])
  })

  it('shows the newest request, whichever reply comes last', async () => {
    void dispatch(getItemsIWant({ nextPage: '/marketplace/mywants?page=1&sort=artist' }))
    void dispatch(getItemsIWant({ nextPage: '/marketplace/mywants?page=1&sort=price' }))
    const [byArtist, byPrice] = requests
    await answer(200, page(1, ['price']), byPrice)
    await answer(200, page(1, ['artist']), byArtist)
    expect(heldItems()).toEqual(['price'])
  })

  it('ignores a reply that was requested before the list was cleared', async () => {
    void dispatch(getItemsIWant({ page: 1 }))
    dispatch(clearItemsIWant())
    await answer(200, page(1, ['a']))
    expect(heldItems()).toEqual([])
  })

  it('requests a next page only once while it is loading', async () => {
    void dispatch(getItemsIWant({ nextPage: '/marketplace/mywants?page=2' }))
    void dispatch(getItemsIWant({ nextPage: '/marketplace/mywants?page=2' }))
    expect(requests).toHaveLength(1)
  })

  it('keeps its entries and the next page when a page fails', async () => {
    void dispatch(getItemsIWant({ page: 1 }))
    await answer(200, page(1, ['a']))
    void dispatch(getItemsIWant({ nextPage: '/marketplace/mywants?page=2' }))
    await answer(0)
    expect(heldItems()).toEqual(['a'])
    expect(getState().itemIWant).toMatchObject({
      itemIWantLoading: false,
      itemIWantNextPageUrl: '/marketplace/mywants?page=2',
      itemIWantError: { message: 'Status 0' },
    })
  })

  it.each([
    ['no body', 204, ''],
    ['a page of somebody else', 200, '<html>Sign in to the network</html>'],
  ])('ends loading on a success with %s', async (_, status, body) => {
    void dispatch(getItemsIWant({ page: 1 }))
    await answer(status, body)
    expect(getState().itemIWant).toMatchObject({
      itemIWantLoading: false,
      itemIWantError: { message: expect.stringContaining('does not hold what was asked for') },
    })
  })
})

it('shows nothing of one record while another one loads, or fails to load', async () => {
  void dispatch(getUserPurchaseDetail({ purchaseId: 1 }))
  await answer(200, { id: 1, items: [] })
  void dispatch(getUserPurchaseDetail({ purchaseId: 1 }))
  await answer(500)
  expect(getState().userPurchaseDetail.getUserPurchaseDetailSuccess).toEqual({ id: 1, items: [] })

  void dispatch(getUserPurchaseDetail({ purchaseId: 2 }))
  expect(getState().userPurchaseDetail.getUserPurchaseDetailSuccess).toBeNull()
})

describe('a stale read', () => {
  it.each([200, 404])('neither calls back nor navigates when it ends with %i', async (status) => {
    const navigate = jest.fn()
    const onFirst = jest.fn()
    void dispatch(getUserPublicProfiles('ada', { navigate }, onFirst))
    void dispatch(getUserPublicProfiles('bob', { navigate }))
    await answer(200, { username: 'bob' }, requests[1])
    await answer(status, { username: 'ada' })
    expect(navigate.mock.calls).toEqual([['PUBLIC_PROFILE', { userName: 'bob' }]])
    expect(onFirst).not.toHaveBeenCalled()
  })

  it('still answers a caller that keeps its own copy, at once and with its own page', async () => {
    const ends = [2, 3].map((number) =>
      dispatch(getItemsIWant({ nextPage: `/marketplace/mywants?page=${number}` })),
    )
    await answer(200, page(2, ['a']))
    expect(await ends[0]).toEqual(page(2, ['a']))
    await answer(200, page(3, ['b']))
    expect(await ends[1]).toEqual(page(3, ['b']))
  })
})

it('announces a failure to screen readers', async () => {
  const announce = jest.spyOn(accessibility, 'announce')
  void dispatch(addToCartMusicItem({ id: 1 }))
  await answer(422, { message: 'Sold out' })
  expect(announce.mock.calls).toEqual([['Sold out']])
})

it('reports a failure; a 401 has been retried by then', async () => {
  const result = dispatch(updateUser({ userName: 'ada', requestData: { curr_abbr: 'EUR' } }))
  await answer(401, { message: 'Please sign in' })
  expect(await result).toBeUndefined()
  expect(requests).toHaveLength(0)
  expect(showBanner).toHaveBeenCalledWith(expect.objectContaining({ message: 'Please sign in' }))
})

describe('when the session has ended', () => {
  it('drops a reply with all that would follow', async () => {
    void dispatch(getUserIdentity())
    await endSession()
    const signedOut = getState()
    await answer(200, { id: 1, username: 'ada' })
    expect(getState()).toBe(signedOut)
    expect(getItem('UserIdentity')).toBeNull()
    expect(requests).toHaveLength(0)
  })

  it('does not tell of a failure', async () => {
    void dispatch(updateUser({ userName: 'ada', requestData: {} }))
    await endSession()
    await answer(401)
    expect(requests).toHaveLength(0)
    expect(showBanner).not.toHaveBeenCalled()
  })
})

describe('a write', () => {
  const order = { seller_uid: 7, shipping_method: 1, payment_method: 'paypal' }

  it('is sent once, however often the user taps', async () => {
    const message = { order_id: 1, message: 'Hello' }
    const results = [dispatch(sellerMessageCreate(message)), dispatch(sellerMessageCreate(message))]
    void dispatch(sellerMessageCreate({ order_id: 1, message: 'Another' }))
    const sent = [await answer(201), await answer(201), ...requests]
    expect(sent.map(({ body }) => body)).toEqual([message, { order_id: 1, message: 'Another' }])
    expect(await Promise.all(results)).toEqual([201, 201])
  })

  it('does not fill a slice that was cleared meanwhile', async () => {
    void dispatch(sellerMessageCreate({ order_id: 1, message: 'Hello' }))
    dispatch(sellerMessageClear())
    await answer(201, { id: 5 })
    expect(getState().sellerMessage.sellerMessageCreateSuccess).toBeNull()
  })

  it('places one order with a seller at a time, and ends loading when it fails', async () => {
    void dispatch(placeOrderPurchase(order))
    void dispatch(placeOrderPurchase({ ...order, shipping_method: 2 }))
    expect(requests).toHaveLength(1)
    void dispatch(placeOrderPurchase({ ...order, seller_uid: 99 }))
    expect(requests).toHaveLength(2)
    await answer(422, { message: 'Sold out' })
    expect(getState().placeYourOrder).toMatchObject({ placeOrderLoading: false, showErrorModal: false })
  })

  const friend = { userName: 'ada', friendName: 'bob' }
  const currency = (curr_abbr: string) => updateUser({ userName: 'ada', requestData: { curr_abbr } })

  it.each<[string, Thunk<Promise<unknown>>, Thunk<Promise<unknown>>]>([
    ['a friend', addFriend(friend), removeFriend(friend)],
    [
      'a want',
      addToWantlist({ userName: 'ada', albumID: 1 }),
      removeWantlist({ userName: 'ada', releaseID: 1 }),
    ],
    ['a cart item', addToCartMusicItem({ id: 1 }), deleteCartItems({ itemId: 1 })],
    ['the currency', currency('EUR'), currency('USD')],
  ])('to %s, its opposite and the first again are all sent, in order', async (_, change, undo) => {
    const outcomes = [change, undo, change, change].map((thunk) => dispatch(thunk))
    const openWrites = () => requests.filter(({ call }) => !call.startsWith('GET'))
    const sent = []
    for (const status of [201, 200, 422]) {
      expect(openWrites()).toHaveLength(1)
      const { call, body } = await answer(status, '', openWrites()[0])
      sent.push({ call, body })
    }
    expect(openWrites()).toEqual([])
    expect(sent[1]).not.toEqual(sent[0])
    expect(sent[2]).toEqual(sent[0])
    expect((await Promise.all(outcomes)).map(Boolean)).toEqual([true, true, false, false])
  })

  it('that waits for its turn is not sent after the session has ended', async () => {
    void dispatch(addFriend(friend))
    void dispatch(removeFriend(friend))
    await endSession()
    await answer(201)
    expect(requests).toEqual([])
  })

  it('that is repeated after a cancel is sent once and fills the slice', async () => {
    const pay = payPalCommerceCreate({ id: 1, total_amnt: 5, return_url: 'a', cancel_url: 'b' })
    void dispatch(pay)
    dispatch(payPalCommerceClear())
    void dispatch(pay)
    await answer(200, { urls: { approve: { href: 'https://pay.example' } } })
    expect(requests).toEqual([])
    expect(getState().payPalCommerce.payPalCommerceURL).toBe('https://pay.example')
  })

  it('that finds nothing to remove is done', async () => {
    const result = dispatch(removeWantlist({ userName: 'ada', releaseID: 1 }))
    await answer(404, { message: 'This release is not in the wantlist.' })
    expect(await result).toBe(204)
    expect(showBanner).not.toHaveBeenCalled()
  })
})

describe('a write that reads first', () => {
  /** Adds a word to a text, unless that is full. */
  const addWord = request({
    send: (word: string) => put('/text', { word }),
    first: async (word): Promise<[string]> => {
      const { data } = await getAPIRequest<string>('/text')
      if (data === 'full') throw new NotSent('There is no room.')
      return [`${data} ${word}`]
    },
    banner: true,
    result: () => true,
    changesOrders: 'correction',
  })
  const openCalls = () => requests.map(({ call, body }) => [call, body?.['word']].join(' ').trim())
  const order = jest.fn()

  it('has its turn from the press on, and is sent once; an order that is placed after it waits for all of it', async () => {
    const ends = ['a', 'a', 'b'].map((word) => dispatch(addWord(word)))
    void placeInTurn(order)
    for (const [held, sent] of [
      ['x', 'x a'],
      ['x a', 'x a b'],
    ]) {
      expect(openCalls()).toEqual(['GET /text'])
      await answer(200, held)
      expect(openCalls()).toEqual([`PUT /text ${sent}`])
      expect(order).not.toHaveBeenCalled()
      await answer(200)
    }
    expect(await Promise.all(ends)).toEqual([true, true, true])
    expect(order).toHaveBeenCalled()
  })

  it('tells why it is not sent', async () => {
    const end = dispatch(addWord('a'))
    await answer(200, 'full')
    expect(await end).toBeUndefined()
    expect(requests).toEqual([])
    expect(showBanner).toHaveBeenCalledWith(expect.objectContaining({ message: 'There is no room.' }))
  })

  it('ends with a sign-out while it reads, and can be made again', async () => {
    void dispatch(addWord('a'))
    await endSession()
    void dispatch(addWord('a'))
    while (openCalls()[0]?.startsWith('GET')) await answer(200, 'x')
    expect(openCalls()).toEqual(['PUT /text x a'])
    await answer(200)
    expect(openCalls()).toEqual([])
    expect(showBanner).not.toHaveBeenCalled()
  })
})

it('tells in a dialog why a message was refused', async () => {
  const alert = jest.spyOn(systemDialog, 'alert')
  void dispatch(composeMessageToUser({ subject: 'a', body: 'b', recipient: 'c' }))
  await answer(422, { message: 'Closed' })
  expect(alert.mock.calls).toEqual([['Error', 'Closed']])
})
