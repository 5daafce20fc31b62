import { act, fireEvent, screen } from '@testing-library/react-native'
import * as navigate from '@/components/routing/navigate'
import { renderScreen } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import { endSession } from '@/core/sessionEnd'
import { sessionUser } from '@/core/sessionUser'
import { clearStorage } from '@/core/storage'
import { links } from '@/platform/links'
import { systemDialog } from '@/platform/systemDialog'
import { tellReturn } from '@/state/changes'
import { store } from '@/state/store'
import { answer, requests } from '@/state/testServer'
import { PayNow } from './PayNow'
import { captureApproved, returnFromPayPal } from './payPal'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

const HOLD = 'Please hold while we verify the payment status.'
const APPROVED = 'dozavovive://paypal/success?purchaseId=7'
const TAKEN = { status: 'COMPLETED' }
const methods = { payment_methods: { paypal_commerce: {} } }
const unpaid = { id: 7, status_id: 3, items: [], total: { value: 21.5 }, ...methods }

const openCheckout = jest.spyOn(navigate, 'openCheckout').mockImplementation()
const thanked = () =>
  openCheckout.mock.calls.flatMap(([name, params]) =>
    name === ROUTES.PAYMENT_CONFIRMATION && params && 'purchaseId' in params ? [params.purchaseId] : [],
  )

const deliver = (link: string) => act(async () => void store.dispatch(returnFromPayPal(link)))
const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time))
const reply = (status: number, body?: Record<string, unknown>) => act(() => answer(status, body))
const calls = () => requests.map(({ call }) => call)

async function load(purchase?: Record<string, unknown>) {
  await reply(purchase ? 200 : 500, purchase)
  await reply(200, { timeline: [] })
}

const open = (purchaseId = 7) =>
  renderScreen(PayNow, { route: ROUTES.PAY_NOW, params: { purchaseId }, user: 'ann' })

async function pay(href = 'https://pay.test/?token=1') {
  await wait(500)
  fireEvent.press(screen.getByLabelText('Pay With PayPal'))
  await reply(200, { urls: { approve: { href } } })
}

/** Opens the payment page, goes to PayPal and comes back by the link. */
async function approve(link = APPROVED) {
  await open()
  await load(unpaid)
  await pay()
  await deliver(link)
}

beforeEach(async () => {
  requests.length = 0
  openCheckout.mockClear()
  await endSession()
  await clearStorage()
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] })
  jest.spyOn(links, 'canOpen').mockResolvedValue(true)
  jest.spyOn(links, 'open').mockReset().mockResolvedValue()
})
afterEach(() => jest.useRealTimers())

test('only the return link of a started payment captures, and only once', async () => {
  await open()
  await load(unpaid)
  await deliver(APPROVED)
  screen.getByText(/^This payment can't be completed here/)
  await pay()
  for (const link of [
    'https://paypal/success?purchaseId=7',
    'dozavovive://widget/success?purchaseId=7',
    'dozavovive://paypal/success?purchaseId=8',
    'success',
  ])
    await deliver(link)
  expect(calls()).toEqual([])

  for (const link of [APPROVED, APPROVED, `${APPROVED}&token=1`]) await deliver(link)
  expect(requests).toMatchObject([{ call: 'POST /payment/7/capture', body: { total_amnt: 21.5 } }])
  await reply(200, TAKEN)
  screen.getByText(HOLD)
  expect(thanked()).toEqual([])
  await wait(1000)
  expect(thanked()).toContain('7')
  await load({ ...unpaid, status_id: 5 })
  await deliver(APPROVED)
  expect(calls()).toEqual([])
})

test('a refused creation shows no waiting view; after a refused capture a second try waits for the full time', async () => {
  await open()
  await load(unpaid)
  fireEvent.press(screen.getByLabelText('Pay With PayPal'))
  await reply(422, { message: 'Not now' })
  await load(unpaid)
  await wait(3000)
  expect(screen.queryByText(HOLD)).toBeNull()

  await pay()
  await wait(100_000)
  await deliver(APPROVED)
  await reply(422, { message: 'Declined' })
  await load(unpaid)
  await pay()
  await wait(119_000)
  screen.getByText(HOLD)
  await deliver(APPROVED)
  expect(calls()).toEqual(['POST /payment/7/capture'])
  await reply(200, TAKEN)
})

test('a buyer who cancels at PayPal can pay again at once', async () => {
  await open()
  await load(unpaid)
  await pay()
  await wait(3000)
  screen.getByText(HOLD)
  await deliver('dozavovive://paypal/failure?purchaseId=7')
  screen.getByLabelText('Pay With PayPal')
  expect(calls()).toEqual([])
})

test('an approved payment is captured without its page, also after the session has expired, but for no other user', async () => {
  await approve()
  const user = sessionUser.get()
  await act(async () => void endSession())
  await reply(401)
  screen.unmount()
  await act(async () => void store.dispatch(captureApproved()))
  expect(calls()).toEqual([])

  sessionUser.set(user)
  await act(async () => void store.dispatch(captureApproved()))
  expect(calls()).toEqual(['POST /payment/7/capture'])
  await reply(200, TAKEN)
  await wait(1000)
  expect(thanked()).toEqual(['7'])
})

test.each([
  ['no reply', 0, 5],
  ['a gateway’s timeout', 504, 5],
  ['a gateway’s timeout, while it goes on', 504, 3],
  ['a reply that tells nothing', 200, 5],
  ['a reply that tells nothing, while it goes on', 200, 3],
])('when a capture ends with %s, the purchase’s status decides', async (_, status, status_id) => {
  await approve()
  await reply(status)
  await load({ ...unpaid, status_id })
  await wait(1000)
  const isPaid = status_id === 5
  expect(screen.queryByText(/has not been confirmed yet/) === null).toBe(isPaid)
  expect(thanked().length > 0).toBe(isPaid)
})

test('two payments that wait at PayPal are captured at once, each with the total that was approved', async () => {
  await open()
  await load(unpaid)
  await pay()
  screen.unmount()
  await open(8)
  await load({ ...unpaid, id: 8, total: { value: 8 } })
  await pay('https://pay.test/?token=2')

  for (const purchase of [7, 8]) await deliver(`dozavovive://paypal/success?purchaseId=${purchase}`)
  expect(requests).toMatchObject([
    { call: 'POST /payment/7/capture', body: { total_amnt: 21.5 } },
    { call: 'POST /payment/8/capture', body: { total_amnt: 8 } },
  ])
  await reply(200, TAKEN)
  await reply(200, TAKEN)
  await wait(1000)
  expect(new Set(thanked())).toEqual(new Set(['7', '8']))
})

test('of two pages that PayPal shows for one purchase, the approved one counts', async () => {
  await open()
  await load(unpaid)
  await pay('https://pay.test/?token=OLD')
  screen.unmount()
  await open()
  await load({ ...unpaid, total: { value: 30 } })
  await pay('https://pay.test/?token=NEW')

  await deliver(`${APPROVED}&token=OLD&PayerID=1`)
  expect(requests).toMatchObject([{ call: 'POST /payment/7/capture', body: { total_amnt: 21.5 } }])
  await reply(0)
  await load()
  await act(async () => fireEvent.press(screen.getByText('Retry')))
  expect(requests).toMatchObject([{ body: { total_amnt: 21.5 } }])
  await reply(422, { message: 'The total has changed.' })
  await load({ ...unpaid, total: { value: 30 } })
  screen.getByLabelText('Pay With PayPal')
})

test('a page that is opened anew during a capture waits for it', async () => {
  await approve()
  screen.unmount()
  await open()
  screen.getByText(HOLD)
  expect(calls()).toEqual(['POST /payment/7/capture'])
  await reply(200, TAKEN)
})

test('an approval is kept when its capture gets no reply, and the capture can be tried again', async () => {
  await approve()
  await reply(0)
  await load(unpaid)
  await act(async () => fireEvent.press(screen.getByText('Retry')))
  expect(calls()).toEqual(['POST /payment/7/capture'])
  await reply(422, { code: 'ORDER_ALREADY_CAPTURED' })
  await wait(1000)
  expect(thanked()).toContain('7')
})

test('a payment that can never be confirmed is tried again by itself until the buyer pays anew', async () => {
  await approve()
  for (let tries = 0; tries < 2; tries++) {
    await reply(500)
    await load(unpaid)
    screen.getByText(/has not been confirmed yet/)
    if (tries === 0) await act(async () => void store.dispatch(captureApproved()))
  }
  await wait(500)
  await act(async () => fireEvent.press(screen.getByText('Start a new payment')))
  await load(unpaid)
  await act(async () => void store.dispatch(captureApproved()))
  expect(calls()).toEqual([])
  await pay('https://pay.test/?token=2')
  await deliver(`${APPROVED}&token=2`)
  expect(calls()).toEqual(['POST /payment/7/capture'])
  await reply(200, TAKEN)
})

test('a capture that fails while the connection comes back is tried again by itself', async () => {
  await approve()
  await act(async () => void store.dispatch(captureApproved()))
  await reply(0)
  await load(unpaid)
  expect(calls()).toEqual(['POST /payment/7/capture'])
  await reply(0)
  await load(unpaid)
  screen.getByText('Retry')
})

test('a capture is not tried for ever: a cancelled order ends it', async () => {
  await approve()
  await reply(500)
  await load({ ...unpaid, status_id: 8, status: 'Cancelled (Item Unavailable)' })
  await load({ ...unpaid, status_id: 8, status: 'Cancelled (Item Unavailable)' })
  screen.getByRole('header', { name: 'Cancelled (Item Unavailable)' })
  await act(async () => void store.dispatch(captureApproved()))
  expect(calls()).toEqual([])
})

test('an order that was paid on a web page is found paid when the buyer comes back to the app', async () => {
  await open()
  await load(unpaid)
  await act(async () => tellReturn('return'))
  await load({ ...unpaid, status_id: 5 })
  expect(thanked()).toEqual(['7'])
  expect(screen.queryByLabelText('Pay With PayPal')).toBeNull()
})

test('an order that the seller has cancelled says so, and is not to be paid', async () => {
  await open()
  await load({ ...unpaid, status_id: 8, status: 'Cancelled (Item Unavailable)' })
  screen.getByRole('header', { name: 'Cancelled (Item Unavailable)' })
  expect(screen.queryByLabelText('Pay With PayPal')).toBeNull()
})

test('no payment is started for a purchase whose total is unknown', async () => {
  await open()
  await load({ ...unpaid, total: undefined })
  await act(async () => fireEvent.press(screen.getByLabelText('Pay With PayPal')))
  await load(unpaid)
  expect(calls()).toEqual([])
})

test('a buyer whose browser blocks the window is told so, and no payment is started', async () => {
  const blocked = { isBlocked: () => true, open: async () => {}, close() {} }
  jest.spyOn(links, 'prepareWindow').mockReturnValueOnce(blocked)
  await open()
  await load(unpaid)
  await act(async () => fireEvent.press(screen.getByLabelText('Pay With PayPal')))
  screen.getByText(/^The PayPal window did not open/)
  expect(calls()).not.toContain('POST /payment/7/create')
  await load(unpaid)
})

test('an approval page that is not https is not opened', async () => {
  const alert = jest.spyOn(systemDialog, 'alert').mockReturnValue()
  await open()
  await load(unpaid)
  await pay('http://pay.test/')
  expect(links.open).not.toHaveBeenCalled()
  expect(alert).toHaveBeenCalledTimes(1)
})
