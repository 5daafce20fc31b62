import { act, fireEvent, screen } from '@testing-library/react-native'
import { goBack, openScreen } from '@/components/routing/navigate'
import { renderScreen, shownRoute } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import { currentSession, endSession } from '@/core/sessionEnd'
import { signOut } from '@/core/signInAndOut'
import { appState } from '@/platform/appState'
import { answer, requests } from '@/state/testServer'
import { Messages } from './Messages'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)
jest.mock('react-native-drawer-layout', () => ({
  Drawer: (props: { children: unknown; renderDrawerContent: () => unknown; open: boolean }) =>
    props.open ? props.renderDrawerContent() : props.children,
}))
jest.mock('react-native-gesture-handler/ReanimatedSwipeable', () => jest.requireActual('react-native').View)

beforeEach(() => jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick'] }))
afterEach(() => jest.useRealTimers())

const message = (id: number, more = {}) => ({
  id,
  subject: `Subject ${id}`,
  read: true,
  type: 'user-message',
  from_user: { username: 'ann' },
  ...more,
})
const page = (items: unknown[], total = items.length, next?: string) => ({
  items,
  pagination: { page: 1, items: total, urls: { next } },
})
const reply = (...given: Parameters<typeof answer>) => act(() => answer(...given))
async function replyToRemoval() {
  const removal = requests.find(({ call }) => call === 'PUT /messages')
  return (await reply(204, '', removal)).body
}
const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time))
// The tree holds recycled rows in any order.
const rows = () =>
  screen
    .queryAllByText(/^Subject \d+$/)
    .map(({ props }) => Number(props['children'].slice(8)))
    .sort((a, b) => a - b)
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))
const row = (id: number) => screen.getByText(`Subject ${id}`)
const swipe = (id: number, actionName: string) =>
  fireEvent(row(id), 'accessibilityAction', { nativeEvent: { actionName } })
const bodies = () => requests.map(({ body }) => body)
const writes = () => requests.filter(({ call }) => !call.startsWith('GET'))

async function open(first = page([message(1), message(2), message(3)])) {
  requests.length = 0
  await renderScreen(Messages, { route: ROUTES.MESSAGES, user: 'me' })
  await reply(200, first)
}

test('Undo takes back the newest delete only, and a refused delete brings its row back', async () => {
  await open()
  swipe(1, 'Delete')
  await wait(2000)
  swipe(2, 'Delete')
  await wait(4000)
  expect(bodies()).toEqual([{ ids: [1], deleted: true }])
  expect(rows()).toEqual([3])

  press('Undo')
  await reply(422)
  await wait(6000)
  expect(rows()).toEqual([1, 2, 3])
  expect(writes()).toEqual([])
})

test('a pending delete is sent after the inbox is left or, if the session has ended, in the next one', async () => {
  await open()
  swipe(1, 'Delete')
  await wait(2000)
  swipe(2, 'Delete')
  screen.unmount()
  await wait(4000)
  expect((await reply(204)).body).toEqual({ ids: [1], deleted: true })
  void endSession()
  await wait(2000)
  expect(requests).toEqual([])

  await renderScreen(Messages, { route: ROUTES.MESSAGES, user: 'me' })
  expect(await replyToRemoval()).toEqual({ ids: [2], deleted: true })
})

test('a delete without an answer is sent again in each new session, but can no longer be undone', async () => {
  const signInAnew = async () => {
    screen.unmount()
    void endSession()
    requests.length = 0
    await renderScreen(Messages, { route: ROUTES.MESSAGES, user: 'me' })
  }
  await open()
  swipe(1, 'Delete')
  for (const _ of ['waiting', 'under way']) {
    await signInAnew()
    expect(writes()).toMatchObject([{ body: { ids: [1], deleted: true } }])
    expect(screen.queryByText('Undo')).toBeNull()
  }
  await replyToRemoval()
  await signInAnew()
  expect(writes()).toEqual([])
})

test.each([
  [0, 6],
  [6, 0],
])(
  'a delete made %i minutes before the end of its session is not sent again %i minutes after it',
  async (before, after) => {
    await open()
    swipe(1, 'Delete')
    screen.unmount()
    // A phone may put the app to sleep while the request is under way.
    await wait(before * 60_000)
    void endSession()
    await wait(after * 60_000)
    requests.length = 0
    await renderScreen(Messages, { route: ROUTES.MESSAGES, user: 'me' })
    // The message may have been restored on another device.
    expect(writes()).toEqual([])
  },
)

test('neither a message that is opened nor a page that is closed waits for the reply to an earlier delete', async () => {
  const listen = jest.spyOn(appState, 'onChange')
  await open(page([message(1), message(2), message(3, { read: false })]))
  swipe(1, 'Delete')
  await wait(6000)
  fireEvent.press(row(3))
  await reply(200, message(3), requests[1])
  listen.mockClear()
  swipe(2, 'Delete')
  act(() => listen.mock.calls.forEach(([listener]) => listener('background')))
  expect(bodies()).toEqual([
    { ids: [1], deleted: true },
    { ids: [3], read: true },
    { ids: [2], deleted: true },
  ])
  while (requests.length) await reply(204)
})

test('pending deletes are sent once and together when the app goes to the background, where it may be closed', async () => {
  const listen = jest.spyOn(appState, 'onChange')
  await open()
  listen.mockClear()
  swipe(1, 'Delete')
  swipe(2, 'Delete')
  act(() => listen.mock.calls.forEach(([listener]) => listener('background')))
  expect((await reply(204)).body).toEqual({ ids: [1, 2], deleted: true })
  await wait(6000)
  expect(writes()).toEqual([])
})

test('ticks are cleared with their list, and a late reply adds nothing to the next list', async () => {
  await open()
  fireEvent(row(1), 'longPress')
  press('Bulk edit')
  press('Unread only')
  press('Unread only')
  await reply(200, page([message(1), message(2)]), requests[1])
  await reply(200, page([message(9)]))
  expect(rows()).toEqual([1, 2])

  fireEvent(row(2), 'longPress')
  press('Delete')
  await wait(6000)
  expect((await reply(204)).body).toEqual({ ids: [2], deleted: true })
})

test('a folder shows its own messages', async () => {
  await open()
  press('Folders')
  press('Sent')
  expect((await reply(200, page([message(9)]))).call).toContain('folder=sent')
})

test('a message that was read is not deleted with those ticked later', async () => {
  await open()
  fireEvent.press(row(1))
  await reply(200, message(1))
  act(goBack)
  fireEvent(row(3), 'longPress')
  press('Delete')
  await wait(6000)
  expect((await reply(204)).body).toEqual({ ids: [3], deleted: true })
})

test('a pending delete is sent before a sign-out, but not when something merely covers the app', async () => {
  const onChange = jest.spyOn(appState, 'onChange')
  await open()
  swipe(1, 'Delete')
  act(() => onChange.mock.lastCall?.[0]('inactive'))
  expect(requests).toEqual([])

  const session = currentSession()
  act(() => void signOut())
  expect(bodies()).toEqual([{ ids: [1], deleted: true }])
  expect(currentSession()).toBe(session)
  await reply(204)
  await wait(100)
  expect(currentSession()).not.toBe(session)
})

const firstTwenty = page(
  Array.from({ length: 20 }, (_, id) => message(id)),
  33,
  '/messages?page=2',
)

test('while a whole page waits to be deleted, the messages after it are shown', async () => {
  await open(firstTwenty)
  press('Bulk edit')
  press('Select all')
  press('Delete')
  expect(screen.queryByText('No messages')).toBeNull()
  expect((await reply(200, page([message(20)]))).call).toBe('GET /messages?page=2')
  expect(rows()).toEqual([20])
  press('Undo')
})

test('after a deletion, the end of the list first loads the message that has moved up, then the next page', async () => {
  await open(firstTwenty)
  swipe(1, 'Delete')
  await wait(6000)
  await reply(204)
  const reachEnd = () => fireEvent(screen.getByTestId('tab-flat-list'), 'endReached')
  reachEnd()
  // The message that has moved up into the first page comes first.
  expect(requests.map(({ call }) => call)).toEqual([
    'GET /messages?folder=inbox&unread_only=false&page=1&per_page=20',
  ])
  reachEnd()
  await reply(200, { ...firstTwenty, items: firstTwenty.items.slice(1) })
  expect(requests.map(({ call }) => call)).toEqual(['GET /messages?page=2'])
})

test.each([
  [{ order_id: '7-1', user_role: 'buyer' }, ROUTES.PURCHASE_DETAILS, { purchaseId: '7-1' }],
  [
    { order_id: '7-1', user_role: 'seller' },
    ROUTES.SELLING,
    { selectedItem: 'Orders', selectedItemId: '7-1' },
  ],
  [{ order_id: '', user_role: 'buyer' }, ROUTES.MESSAGES_DETAILS, { activeTab: 'Inbox' }],
])('an unread notification with %j is marked read once, then opened', async (fields, name, params) => {
  await open(page([message(1, { type: 'order-notification', read: false, ...fields })]))
  fireEvent.press(row(1))
  fireEvent.press(row(1))
  await reply(200, message(1))
  expect(bodies()).toEqual([{ ids: [1], read: true }])
  expect(shownRoute()?.name).toBe(ROUTES.MESSAGES)
  await reply(204)
  expect(shownRoute()).toMatchObject({ name, params })
})

test('each visit from a profile opens the new-message sheet, also in an inbox that is already open', async () => {
  await open()
  for (const userName of ['ann', 'ann', 'bob']) {
    act(() => openScreen(ROUTES.PUBLIC_PROFILE, { userName }))
    act(() => openScreen(ROUTES.MESSAGES, { userName, fromProfile: true }))
    await wait(1000)
    expect(screen.getByLabelText('To').props['value']).toBe(userName)
    press('Cancel')
  }
  expect(requests).toEqual([])
})
