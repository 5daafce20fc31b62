import { act, fireEvent, screen } from '@testing-library/react-native'
import { navigationRef } from '@/components/routing/navigate'
import { renderScreen, shownRoute } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import { getItem, setItem } from '@/core/storage'
import { appState } from '@/platform/appState'
import { links } from '@/platform/links'
import { systemDialog } from '@/platform/systemDialog'
import { answer, requests } from '@/state/testServer'
import { PayNow } from './PayNow'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

const HOLD = 'Please hold while we verify the payment status.'
const APPROVED = 'dozavovive://paypal/success?purchaseId=7'
const TAKEN = { status: 'COMPLETED' }
const unpaid = { id: 7, status_id: 3, total: { value: 21.5 }, payment_methods: { paypal_commerce: {} } }

let hear: (link: string) => void
const deliver = (link: string) => act(async () => hear(link))
const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time))
const reply = (status: number, body?: Record<string, unknown>) => act(() => answer(status, body))
const calls = () => requests.map(({ call }) => call)

async function load(purchase?: Record<string, unknown>) {
  await reply(purchase ? 200 : 500, purchase)
  await reply(200, {})
}

const started = (purchaseId: string) => [{ purchaseId, amount: 21.5, page: 'https://pay.test/?token=1' }]

const open = (failure?: string, stored?: unknown) =>
  renderScreen(PayNow, {
    route: ROUTES.PAY_NOW,
    params: { purchaseId: 7, failure },
    user: 'ann',
    prepare: () => setItem('startedPaymentPurchaseId', stored),
  })

async function pay(href = 'https://pay.test/?token=1') {
  await wait(500)
  fireEvent.press(screen.getByLabelText('Pay With PayPal'))
  await reply(200, { urls: { approve: { href } } })
}

beforeEach(() => {
  requests.length = 0
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] })
  jest.spyOn(links, 'canOpen').mockResolvedValue(true)
  jest.spyOn(links, 'open').mockReset().mockResolvedValue()
  jest.spyOn(links, 'onLink').mockImplementation((listener) => {
    hear = listener
    return () => {}
  })
})
afterEach(() => jest.useRealTimers())

test('only the return link of the started payment captures, and only once', async () => {
  await open()
  await load(unpaid)
  await deliver(APPROVED)
  await pay()
  for (const link of [
    'https://paypal/success?purchaseId=7',
    'dozavovive://widget/success?purchaseId=7',
    'dozavovive://paypal/success?purchaseId=8',
    'success',
  ])
    await deliver(link)
  await act(async () => navigationRef.setParams({ purchaseId: '8', failure: 'success' }))
  expect(calls()).toEqual([])

  for (const link of [APPROVED, APPROVED, `${APPROVED}&token=1`]) await deliver(link)
  expect(requests).toMatchObject([{ call: 'POST /payment/7/capture', body: { total_amnt: 21.5 } }])
  await reply(200, TAKEN)
  await load()
  screen.getByText(HOLD)
  expect(screen.queryByText('Retry')).toBeNull()
  await wait(1000)
  expect(shownRoute()).toMatchObject({ name: ROUTES.PAYMENT_CONFIRMATION, params: { purchaseId: '7' } })
})

test('a refused create never brings the waiting view; after a refused capture a second try gets all of it', async () => {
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

test.each([
  ['success', started('7'), 3, ['POST /payment/7/capture']],
  ['success', started('7'), 5, []],
  ['success', started('8'), 3, []],
  ['failure', started('7'), 3, []],
  // As stored by an earlier version: nobody knows what was approved.
  ['success', ['7'], 3, []],
])(
  'opened by a %s link, with payment %j started and status %i',
  async (link, stored, status_id, expected) => {
    await open(link, stored)
    await load()
    fireEvent.press(screen.getByText('Retry'))
    await load({ ...unpaid, status_id })
    expect(calls()).toEqual(expected)
    if (requests[0]) await reply(200, TAKEN)
  },
)

test.each([
  ['no reply', 0, 5, ROUTES.PAYMENT_CONFIRMATION],
  ['a gateway’s timeout', 504, 5, ROUTES.PAYMENT_CONFIRMATION],
  ['a gateway’s timeout, while it goes on', 504, 3, ROUTES.PAY_NOW],
  ['a reply that tells nothing', 200, 5, ROUTES.PAYMENT_CONFIRMATION],
  ['a reply that tells nothing, while it goes on', 200, 3, ROUTES.PAY_NOW],
])('when a capture ends with %s, the purchase’s status decides', async (_, status, status_id, route) => {
  await open('success', started('7'))
  await load(unpaid)
  await reply(status)
  await load({ ...unpaid, status_id })
  await wait(1000)
  expect(screen.queryByText(/could not be confirmed yet/) !== null).toBe(route === ROUTES.PAY_NOW)
  expect(shownRoute()?.name).toBe(route)
})

test('of two payments that wait at PayPal, both are taken, each with the total that was approved', async () => {
  await open()
  await load(unpaid)
  await pay()
  await act(async () => navigationRef.setParams({ purchaseId: '8', failure: undefined }))
  await load({ ...unpaid, id: 8, total: { value: 8 } })
  await pay('https://pay.test/?token=2')

  for (const [purchaseId, total_amnt] of [
    ['7', 21.5],
    ['8', 8],
  ]) {
    await act(async () => navigationRef.setParams({ purchaseId, failure: 'success' }))
    // The seller has raised the shipping price meanwhile.
    await load({ ...unpaid, id: Number(purchaseId), total: { value: 30 } })
    expect(requests).toMatchObject([{ call: `POST /payment/${purchaseId}/capture`, body: { total_amnt } }])
    await reply(0)
    await load()
  }
})

test.each(['while the page is open', 'after a restart'])(
  'of two pages that PayPal shows for one purchase, the approved one counts, %s',
  async (when) => {
    await open()
    await load(unpaid)
    await pay('https://pay.test/?token=OLD')
    screen.unmount()
    await open(undefined, getItem('startedPaymentPurchaseId'))
    await load({ ...unpaid, total: { value: 30 } })
    await pay('https://pay.test/?token=NEW')

    if (when === 'after a restart') {
      screen.unmount()
      const params = { purchaseId: 7, failure: 'success', token: 'OLD' }
      await renderScreen(PayNow, { route: ROUTES.PAY_NOW, params, user: 'ann' })
      await load({ ...unpaid, total: { value: 30 } })
    } else await deliver(`${APPROVED}&token=OLD&PayerID=1`)
    expect(requests).toMatchObject([{ call: 'POST /payment/7/capture', body: { total_amnt: 21.5 } }])
    await reply(0)
    await load()
    await act(async () => fireEvent.press(screen.getByText('Retry')))
    expect(requests).toMatchObject([{ body: { total_amnt: 21.5 } }])
    await reply(422, { message: 'The total has changed.' })
    await load()
  },
)

test('a page that is opened anew during a capture waits for it', async () => {
  await open('success', started('7'))
  await load(unpaid)
  screen.unmount()
  await open()
  await act(() => answer(200, unpaid, requests[1]))
  expect(screen.queryByLabelText('Pay With PayPal')).toBeNull()
  expect(calls()).toEqual(['POST /payment/7/capture', 'GET /purchases/7/timeline'])
  await reply(200, TAKEN)
  await wait(1000)
  expect(shownRoute()?.name).not.toBe(ROUTES.PAY_NOW)
})

test.each([[undefined], [unpaid]])('an approval outlasts a capture that gets no reply', async (purchase) => {
  await open('success', started('7'))
  await load(unpaid)
  await reply(0)
  await load(purchase)
  expect(screen.queryByLabelText('Pay With PayPal')).toBeNull()
  await act(async () => fireEvent.press(screen.getByText('Retry')))
  expect(calls()).toEqual(['POST /payment/7/capture'])
  await reply(422, { code: 'ORDER_ALREADY_CAPTURED' })
  await wait(1000)
  expect(shownRoute()?.name).toBe(ROUTES.PAYMENT_CONFIRMATION)
})

test.each([[undefined], ['failure']])('a paid order is not to be paid again (link: %s)', async (link) => {
  await open(link, started('7'))
  await load({ ...unpaid, status_id: 5 })
  await wait(1000)
  expect(shownRoute()?.name).toBe(ROUTES.PAYMENT_CONFIRMATION)
})

test.each([
  ['on a web page', undefined],
  ['late, after a capture without a clear end', 'success'],
])('an order that was paid %s is found paid when the buyer comes back to the app', async (_, link) => {
  const onChange = jest.spyOn(appState, 'onChange')
  await open(link, started('7'))
  await load(unpaid)
  if (link) {
    await reply(0)
    await load(unpaid)
  }
  for (const state of ['background', 'active'] as const)
    await act(async () => onChange.mock.calls.forEach(([listener]) => listener(state)))
  await load({ ...unpaid, status_id: 5 })
  await wait(1000)
  expect(shownRoute()?.name).toBe(ROUTES.PAYMENT_CONFIRMATION)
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

test('who blocks windows is told so, and no payment is started', async () => {
  const blocked = { isBlocked: () => true, open: async () => {}, close() {} }
  jest.spyOn(links, 'prepareWindow').mockReturnValueOnce(blocked)
  await open()
  await load(unpaid)
  await act(async () => fireEvent.press(screen.getByLabelText('Pay With PayPal')))
  screen.getByText(/^The PayPal window did not open/)
  expect(calls()).not.toContain('POST /payment/7/create')
  await load(unpaid)
})

test('an approval page that is not https stays shut', async () => {
  const alert = jest.spyOn(systemDialog, 'alert').mockReturnValue()
  await open()
  await load(unpaid)
  await pay('http://pay.test/')
  expect(links.open).not.toHaveBeenCalled()
  expect(alert).toHaveBeenCalledTimes(1)
})
