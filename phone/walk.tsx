import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { cleanupAsync, render, screen } from '@testing-library/react-native'
import { Platform } from 'react-native'
import {
  navigationRef,
  openCheckout,
  openOnTab,
  openScreen,
  openTab,
  type ScreenName,
  type TabName,
} from '@/components/routing/navigate'
import type { RouteParams } from '@/components/routing/routeParams'
import type { ScreenTable } from '@/components/routing/screenTable'
import { ROUTES } from '@/constants/routes'
import { openAuthPromotionModal } from '@/core/authPromotion'
import { graphqlClient } from '@/core/graphqlClient'
import { logout } from '@/core/signInAndOut'
import { storedIdentity } from '@/core/storedIdentity'
import { userData } from '@/core/userData'
import { logoutReducer } from '@/state/rootReducer'
import { store } from '@/state/store'
import { takeFaults } from './faults'
import { matchPageSnapshot } from './matchPageSnapshot'
import { noteRequests, takeNotes } from './notes'
import { outside, type Account } from './outside'
import { pause, press, see, settle, turnBackClock, until, waitUntilQuiet, type Words } from './steps'

type Params<Name extends ScreenName> = { params: () => RouteParams[Name] | Promise<RouteParams[Name]> }

/** A screen is opened with its parameters, or by the steps that lead a user there from the row's tab. */
type Way<Name extends ScreenName> =
  | (undefined extends RouteParams[Name] ? Partial<Params<Name>> : Params<Name>)
  | { reach: () => Promise<unknown> }

export type Row = { [Name in ScreenName]: { screen: Name } & Way<Name> }[ScreenName] & {
  /** Tells several rows of one screen apart. */
  title?: string
  /** The collector by default. Put rows of one account next to each other, which saves sign-ins. */
  as?: Account | 'nobody'
  /** The Explore tab by default. "alone" is for a screen that is in no navigator. */
  on?: TabName | 'checkout' | 'alone'
  /** A text that shows that the content has loaded: from the service's reply, not the screen's title. */
  shows: Words
  /** Opens what the screen shows only on demand: its sheets, menus, tabs and forms. */
  steps?: () => Promise<unknown>
}

/**
 * Renders the whole app anew for each attempt at a row, and opens the row's screen. The clock, the service's records and
 * the phone's storage are then as they were right after the sign-in. The service sends only the fields that it must.
 */
export function walk(screens: ScreenTable, rows: Row[]) {
  test('each screen has a row', () => {
    const withoutRow = Object.keys(screens).filter((name) => !rows.some((row) => row.screen === name))
    expect(withoutRow).toEqual([])
  })

  setUpRows()
  // On a busy machine it takes minutes to compile them, which must not count towards the time limit of a row.
  beforeAll(async () => {
    require('@/App')
    for (const load of Object.values(screens)) await load()
  })
  // A machine that hangs for a moment can make a row fail by chance. A real fault fails twice.
  jest.retryTimes(1, { logErrorsBeforeRetry: true })

  // Android and iOS show the same texts, so one of them is enough.
  describe('says', () => {
    for (const row of Object.keys(screens).length ? rows : [])
      (isAndroid ? test : test.skip)(nameOf(row), () => tryRow(row, matchPageSnapshot))
  })

  for (const row of rows) if (row.steps || !isAndroid) test(nameOf(row), () => tryRow(row, row.steps))
}

function setUpRows() {
  // React renders at its own pace, as on a phone. Inside `act` it would render a frozen screen forever.
  beforeAll(() => void Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false }))
  afterEach(async () => {
    outside.isTimeUp = true
    // For the same reason, the app must be unmounted before the library cleans up.
    unmount()
    await cleanupAsync()
    // These usually contain the reason why a step has failed.
    expect(takeFaults()).toEqual([])
  })
}

const isAndroid = Platform.OS === 'android'

const nameOf = ({ screen, title }: Row) => [screen, title].filter(Boolean).join(': ')

let lastTry: Promise<unknown> = Promise.resolve()

async function tryRow(row: Row, steps?: () => Promise<unknown>) {
  // An attempt that has run out of time would go on pressing.
  await lastTry
  outside.isTimeUp = false
  const run = async () => {
    await reach(row)
    await steps?.()
    await settle()
  }
  const ended = run()
  // What a failed attempt has left behind must not affect the next row, nor its own second attempt.
  lastTry = ended.catch(() => (outside.isChanged = true))
  await ended
}

async function reach(row: Row) {
  await start(row.as ?? 'collector')
  if (isAndroid) await startEnds()
  noteRequests(row.screen)
  await open(row)
  await until(() => {
    const front = navigationRef.getCurrentRoute()?.name
    if (front !== row.screen) throw new Error(`${front} is in front. Does the row's \`on\` hold the screen?`)
  })
  await see(row.shows)
  await settle()
}

/** Waits for late requests of the start and the home screen, so that they are not recorded as the row's. */
async function startEnds() {
  let asks = true
  outside.onRequest = async ({ url }) => {
    asks ||= !url.includes('/outside')
    return undefined
  }
  for (let tries = 0; asks && tries < 5; tries++) {
    asks = false
    await waitUntilQuiet()
  }
  takeNotes()
}

/**
 * Opens the rows' screens while the service's replies are damaged. What they still contain must be shown; if nothing is
 * left, the screen must say so and offer to try again.
 */
export function walkSpoilt(rows: Row[]) {
  setUpRows()

  for (const row of rows)
    test.each(['entries', 'paging', 'records'])(`${row.screen} with spoilt %s`, async (kind) => {
      outside.isTimeUp = false
      await start(row.as ?? 'collector')
      await open(row, () => spoil(kind))
      await see(kind === 'records' ? 'Retry' : row.shows)
    })
}

const order = (name: string, body?: object) =>
  fetch(`${process.env['EXPO_PUBLIC_LOCAL_SERVICE']}/_control/${name}`, {
    method: 'POST',
    body: JSON.stringify(body),
  })

const spoil = (kind: string) => order('spoil', { kind })

let unmount = () => {}

// Loaded when a row needs it, so that a file without rows is done at once.
export function drawApp() {
  const { App } = require('@/App') as typeof import('@/App')
  unmount = render(<App />).unmount
  return until(() => expect(navigationRef.isReady()).toBe(true))
}

/** What the phone's stores hold right after the sign-in, or on a new phone. */
let stored: (() => void)[] = []

function keepStored() {
  stored = outside.stores.flatMap((store) =>
    store.getAllKeys().map((key) => {
      const value = store.getString(key) ?? store.getNumber(key) ?? store.getBoolean(key) ?? ''
      return () => store.set(key, value)
    }),
  )
}

/** Takes back what earlier rows have changed, such as settings, drafts and the records viewed last. */
async function restoreStored() {
  for (const [clear] of userData) await clear()
  for (const store of outside.stores) store.clearAll()
  for (const restore of stored) restore()
}

const PROMOTION = 'Unlock the ultimate record collecting experience'

/** Starts from the same state, whatever ran before. A sign-in takes a second, so it is kept until something has changed. */
async function start(account: Account | 'nobody') {
  turnBackClock()
  const isNext = outside.isChanged || account !== (storedIdentity()?.username ?? 'nobody')
  if (isNext) {
    await logout()
    stored = []
    if (outside.isChanged) await order('reset')
  }
  outside.isChanged = false
  await spoil('extras')
  await restoreStored()
  // As on a phone, a start finds only what was stored.
  store.dispatch(logoutReducer())
  await graphqlClient.clearStore()
  await drawApp()
  if (!isNext || account === 'nobody') return

  outside.account = account
  await until(() => {
    openAuthPromotionModal()
    expect(screen.queryByText(PROMOTION)).not.toBeNull()
  })
  await press('Log in')
  await until(() => expect(storedIdentity()?.username).toBe(account))
  await until(() => expect(screen.queryAllByText(PROMOTION).length).toBe(0))
  await press('Accept')
  screen.unmount()
  keepStored()
  await drawApp()
}

/** `before` runs once the parameters are there. */
async function open(row: Row, before?: () => Promise<unknown>) {
  const { on = ROUTES.EXPLORE_TAB } = row
  const isOnTab = on !== 'checkout' && on !== 'alone'
  if (isOnTab) openTab(on)
  await pause()
  if ('reach' in row) {
    await before?.()
    return row.reach()
  }

  // `Row` has tied the parameters to the name.
  const name = row.screen as typeof ROUTES.HOME
  const params = (await row.params?.()) as undefined
  await before?.()
  if (on === 'alone') return drawAlone(name, params)
  if (on === 'checkout') openCheckout(name, params)
  else if (navigationRef.getRootState()?.routeNames.includes(name)) openScreen(name, params)
  else openOnTab(on, name, params)
}

beforeEach(() => void jest.restoreAllMocks())

/** Puts a stack with this one screen in the place of the app's own. */
async function drawAlone(name: ScreenName, params: undefined) {
  const { screenOf } =
    require('@/navigation/NavigatorScreensIndex') as typeof import('@/navigation/NavigatorScreensIndex')
  const Stack = createNativeStackNavigator()
  screen.unmount()
  jest.spyOn(require('@/navigation/Root'), 'Root').mockImplementation(() => (
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      <Stack.Screen name={name} component={screenOf(name)} initialParams={params} />
    </Stack.Navigator>
  ))
  await drawApp()
}
