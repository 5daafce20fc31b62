import { act, fireEvent, screen } from '@testing-library/react-native'
import { goBack, openScreen } from '@/components/routing/navigate'
import { renderScreen } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import { PaymentReceivedIcon } from '@/icons'
import { getUserPurchaseDetail, getUserPurchaseDetailTimeLine } from '@/state/actions/purchases'
import { store } from '@/state/store'
import { answer, requests } from '@/state/testServer'
import { PurchaseDetail } from './PurchaseDetail'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

const paid = { id: '7/1', items: [], status: 'Payment Received', status_id: 5 }
const said = (message: string) => ({ timeline: [{ type: 'message', message, timestamp: '2020-03-05' }] })

/** Answers the three requests of a load; without a record they all fail. */
async function load(record?: Record<string, unknown>, timeline: Record<string, unknown> = { timeline: [] }) {
  for (const body of [record, timeline, {}]) await act(() => answer(record ? 200 : 0, body))
}

const open = () =>
  renderScreen(PurchaseDetail, {
    route: ROUTES.PURCHASE_DETAILS,
    params: { purchaseId: paid.id },
    user: 'ann',
  })

beforeEach(() => void (requests.length = 0))

test('a failed first load says so and can be repeated; a failed reload keeps the purchase', async () => {
  await open()
  expect(requests[0]?.call).toBe('GET /purchases/7%2F1')
  await load()
  expect(screen.queryByText(/Before you can pay/)).toBeNull()
  fireEvent.press(screen.getByText('Retry'))
  await load(paid)
  // The progress line lights the step that has been reached.
  screen.UNSAFE_getByType(PaymentReceivedIcon)

  await act(async () => openScreen(ROUTES.CART_LANDING))
  await act(async () => goBack())
  screen.getByText('Payment Received')
  await load()
  screen.getByText('Payment Received')
  screen.getByText('Retry')
})

test('another purchase, opened above or loaded late, never shows on this page', async () => {
  await open()
  await load(paid, said('Ours'))
  await act(async () => openScreen(ROUTES.PURCHASE_DETAILS, { purchaseId: 8 }))
  await load({ id: 8, items: [], status: 'Shipped' }, said('Theirs'))
  await act(async () => goBack())
  screen.getByText('Ours')
  expect(screen.queryByText(/^(Shipped|Theirs)$/)).toBeNull()
  await load(paid, said('Ours'))

  await act(async () => {
    void store.dispatch(getUserPurchaseDetail({ purchaseId: 8 }))
    void store.dispatch(getUserPurchaseDetailTimeLine({ purchaseId: 8 }))
  })
  await act(() => answer(200, { id: 8, items: [], status: 'Shipped' }))
  await act(() => answer(200, said('Theirs')))
  screen.getByText('Ours')
  expect(screen.queryByText(/^(Shipped|Theirs)$/)).toBeNull()
})

test('a purchase with nulls is drawn, and its history stands newest first under the right names', async () => {
  const item = { description: null, price: null, release: null, comments: null }
  const entry = (type: string, message: string | null, day: number) => ({
    type,
    message,
    timestamp: `2020-03-0${day}T12:00:00`,
    actor: { username: 'bob' },
  })
  await open()
  await load(
    { id: paid.id, status: null, seller: null, items: [item], tax: null, total: null, tracking: null },
    {
      timeline: [
        entry('tracking', '1Z9', 1),
        entry('locked', 'staff locked it.', 3),
        entry('seller not responding', 'buyer reported it.', 2),
        entry('payment', null, 1),
      ],
    },
  )
  const lines = screen.getAllByText(/ it\.$|1Z9/)
  ;['Vellomi staff locked it.', 'ann reported it.', '1Z9 []'].forEach((text, place) =>
    expect(lines[place]).toHaveTextContent(text),
  )
})

test('a typed message is there whenever its page is opened: while it is sent, when refused, and after more typing', async () => {
  const openOther = async () => {
    requests.length = 0
    await act(async () => openScreen(ROUTES.PURCHASE_DETAILS, { purchaseId: 8 }))
    await load({ id: 8, items: [], status: 'Shipped' })
  }
  const leave = async () => {
    requests.length = 0
    await act(async () => goBack())
    await load(paid)
  }
  await open()
  await load(paid)
  await openOther()
  fireEvent.changeText(screen.getByPlaceholderText('Type something...'), 'Is it clean?')
  await act(async () => fireEvent.press(screen.getByText('Send Message')))
  const [sent] = requests
  await leave()
  await openOther()
  expect(screen.getByDisplayValue('Is it clean?').props['readOnly']).toBe(true)
  await act(() => answer(422, { message: 'No.' }, sent))
  fireEvent.changeText(screen.getByDisplayValue('Is it clean?'), 'Is it clean? And flat?')
  await leave()
  await openOther()
  screen.getByDisplayValue('Is it clean? And flat?')
})
