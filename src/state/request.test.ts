import { getItem } from '@/core/storage'
import { endSession } from '@/core/sessionEnd'
import { banner } from '@/platform/banner'
import { getUserIdentity, updateUser } from './actions/account'
import { clearItemsIWant, getItemsIWant, placeOrderPurchase } from './actions/cart'
import { removeWantlist } from './actions/collection'
import { getUserPurchaseDetail, sellerMessageClear, sellerMessageCreate } from './actions/purchases'
import { store } from './store'
import { answer, requests } from './testServer'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('./testServer').restClient)
const showBanner = jest.spyOn(banner, 'show').mockImplementation()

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

  it('takes nothing that was asked before it was cleared', async () => {
    void dispatch(getItemsIWant({ page: 1 }))
    dispatch(clearItemsIWant())
    await answer(200, page(1, ['a']))
    expect(heldItems()).toEqual([])
  })

  it('asks a next page once while that is under way', async () => {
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
    ['no body', 204, '', ''],
    ['a page of somebody else', 200, '<html>Sign in to the network</html>', 'No items in the reply'],
  ])('ends loading on a success with %s', async (_, status, body, error) => {
    void dispatch(getItemsIWant({ page: 1 }))
    await answer(status, body)
    expect(getState().itemIWant).toMatchObject({ itemIWantLoading: false, itemIWantError: error })
  })
})

it('shows nothing of one record while another one loads, or fails to load', async () => {
  void dispatch(getUserPurchaseDetail({ purchaseId: 1 }))
  await answer(200, { id: 1 })
  void dispatch(getUserPurchaseDetail({ purchaseId: 1 }))
  await answer(500)
  expect(getState().userPurchaseDetail.getUserPurchaseDetailSuccess).toEqual({ id: 1 })

  void dispatch(getUserPurchaseDetail({ purchaseId: 2 }))
  expect(getState().userPurchaseDetail.getUserPurchaseDetailSuccess).toBeNull()
})

describe('after a 401', () => {
  const change = { userName: 'ada', requestData: { curr_abbr: 'EUR' }, earlier: { curr_abbr: 'USD' } }

  it('sends the request once more and gives the outcome of that', async () => {
    const result = dispatch(updateUser(change))
    const first = await answer(401)
    const repeat = await answer(200)
    expect(repeat).toMatchObject({ call: first.call, body: first.body })
    expect(await result).toBe(200)
    expect(showBanner).not.toHaveBeenCalled()
  })

  it('fails when the repeat fails', async () => {
    const result = dispatch(updateUser(change))
    await answer(401)
    await answer(422, { message: 'No such currency' })
    expect(await result).toBeUndefined()
    expect(requests).toHaveLength(0)
    expect(showBanner).toHaveBeenCalledWith(expect.objectContaining({ message: 'No such currency' }))
    expect(getState().userProfileReducer.getUserProfileSuccess).toEqual({ curr_abbr: 'USD' })
  })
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

  it('neither repeats a request nor tells of its failure', async () => {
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
    expect(requests.map(({ body }) => body)).toEqual([message, { order_id: 1, message: 'Another' }])
    await answer(201)
    expect(await Promise.all(results)).toEqual([201, 201])
  })

  it('does not fill a slice that was cleared meanwhile', async () => {
    void dispatch(sellerMessageCreate({ order_id: 1, message: 'Hello' }))
    dispatch(sellerMessageClear())
    await answer(201, { id: 5 })
    expect(getState().sellerMessage.sellerMessageCreateSuccess).toBeNull()
  })

  it('places one order at a time and ends loading when it fails', async () => {
    void dispatch(placeOrderPurchase(order))
    void dispatch(placeOrderPurchase({ ...order, shipping_method: 2 }))
    expect(requests).toHaveLength(1)
    await answer(422, { message: 'Sold out' })
    expect(getState().placeYourOrder).toMatchObject({ placeOrderLoading: false, showErrorModal: false })
    expect(showBanner).toHaveBeenCalledWith(expect.objectContaining({ message: 'Sold out' }))
  })

  it('counts a removal as done when the service finds nothing to remove', async () => {
    const result = dispatch(removeWantlist({ userName: 'ada', releaseID: 1 }))
    await answer(404, { message: 'This release is not in the wantlist.' })
    expect(await result).toBe(204)
    expect(showBanner).not.toHaveBeenCalled()
  })
})
