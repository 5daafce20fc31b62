import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { render, screen } from '@testing-library/react-native'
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
import { storage } from '@/core/storage'
import { storedIdentity } from '@/core/storedIdentity'
import { userData } from '@/core/userData'
import { consentPlatform } from '@/platform/consentPlatform'
import { logoutReducer } from '@/state/rootReducer'
import { store } from '@/state/store'
import { takeFaults } from './faults'
import { noteRequests, takeNotes } from './notes'
import { outside, type Account } from './outside'
import { calm, pause, press, see, settle, until, type Words } from './steps'
import { writeDown } from './writeDown'

type Params<Name extends ScreenName> = { params: () => RouteParams[Name] | Promise<RouteParams[Name]> }

/** A screen is opened with its parameters, or by the steps that lead a user there from the row's tab. */
type Way<Name extends ScreenName> =
  | (undefined extends RouteParams[Name] ? Partial<Params<Name>> : Params<Name>)
  | { reach: () => Promise<unknown> }

export type Row = { [Name in ScreenName]: { screen: Name } & Way<Name> }[ScreenName] & {
  /** Tells several rows of one screen apart. */
  title?: string
  /** The collector, unless given. Rows of one account in a run save the sign-ins between them. */
  as?: Account | 'nobody'
  /** The Explore tab, unless given. "alone" is for a screen that no navigator holds. */
  on?: TabName | 'checkout' | 'alone'
  /** A text that is there only when the content is: of the service's reply, not the screen's title. */
  shows: Words
  /** Opens what the screen draws only when asked: its sheets, menus, tabs and forms. */
  steps?: () => Promise<unknown>
}

/**
 * Draws the whole app anew for each row, and opens the row's screen. The app finds what the phone has stored right after
 * the sign-in, and the service what the rows before have sent. It sends no more than it must.
 */
export function walk(screens: ScreenTable, rows: Row[]) {
  test('each screen has a row', () => {
    const withoutRow = Object.keys(screens).filter((name) => !rows.some((row) => row.screen === name))
    expect(withoutRow).toEqual([])
  })

  // React keeps its own pace, as on a phone. Inside `act` it would draw a frozen screen without end.
  beforeAll(() => void Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false }))
  beforeAll(() => spoil('extras'))
  // A machine that stands still for a moment can spoil a row by chance. What is wrong fails twice.
  jest.retryTimes(1, { logErrorsBeforeRetry: true })
  // A step that fails mostly has its reason among these.
  afterEach(() => expect(takeFaults()).toEqual([]))

  // Before any step changes something, also when one of them is tried again. Both phones say the same.
  describe('says', () => {
    for (const row of Object.keys(screens).length ? rows : [])
      (isAndroid ? test : test.skip)(nameOf(row), async () => {
        await reach(row)
        await writeDown()
      })
  })

  for (const row of rows)
    if (row.steps || !isAndroid)
      test(nameOf(row), async () => {
        await reach(row)
        await row.steps?.()
        await settle()
      })
}

const isAndroid = Platform.OS === 'android'

const nameOf = ({ screen, title }: Row) => [screen, title].filter(Boolean).join(': ')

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

/** What the start and the home ask for, on a busy machine late, must not be written down as the row's. */
async function startEnds() {
  let asks = true
  outside.onRequest = async ({ url }) => {
    asks ||= !url.includes('/outside')
    return undefined
  }
  for (let tries = 0; asks && tries < 5; tries++) {
    asks = false
    await calm()
  }
  takeNotes()
}

/**
 * Opens the rows' screens while the service's replies are not as they should be. What is there must show all the same;
 * where nothing is, the screen must say so and offer to try again.
 */
export function walkSpoilt(rows: Row[]) {
  beforeAll(() => void Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false }))
  afterEach(async () => {
    await spoil('none')
    expect(takeFaults()).toEqual([])
  })

  for (const row of rows)
    test.each(['entries', 'paging', 'records'])(`${row.screen} with spoilt %s`, async (kind) => {
      await start(row.as ?? 'collector')
      await open(row, () => spoil(kind))
      await see(kind === 'records' ? 'Retry' : row.shows)
    })
}

const spoil = (kind: string) =>
  fetch(`${process.env['EXPO_PUBLIC_LOCAL_SERVICE']}/_control/spoil`, {
    method: 'POST',
    body: JSON.stringify({ kind }),
  })

// Loaded when a row needs it, so that a file without rows is done at once.
export function drawApp() {
  const { App } = require('@/App') as typeof import('@/App')
  render(<App />)
  return until(() => expect(navigationRef.isReady()).toBe(true))
}

const values = () =>
  storage
    .getAllKeys()
    .map(
      (key) =>
        [key, storage.getString(key) ?? storage.getNumber(key) ?? storage.getBoolean(key) ?? ''] as const,
    )

/** What is stored for an account that has just signed in. */
const stored = new Map<string, ReturnType<typeof values>>()

/** Takes back what earlier rows have changed, such as settings, typed texts and the records viewed last. */
async function restoreStored(account: string) {
  for (const [clear] of userData) await clear()
  for (const [key, value] of stored.get(account) ?? []) storage.set(key, value)
}

const PROMOTION = 'Unlock the ultimate record collecting experience'

async function start(account: Account | 'nobody') {
  const current = storedIdentity()?.username ?? 'nobody'
  if (current !== account && current !== 'nobody') await logout()
  if (account === current || account === 'nobody') await restoreStored(account)
  // As on a phone, a start finds only what was stored.
  store.dispatch(logoutReducer())
  await graphqlClient.clearStore()
  await drawApp()
  if (account === current || account === 'nobody') return

  outside.account = account
  await until(() => {
    openAuthPromotionModal()
    expect(screen.queryByText(PROMOTION)).not.toBeNull()
  })
  await press('Log in')
  await until(() => expect(storedIdentity()?.username).toBe(account))
  await until(() => expect(screen.queryAllByText(PROMOTION).length).toBe(0))
  if (consentPlatform.question()) await press('Accept')
  // Each row begins alike, whichever ran before it.
  screen.unmount()
  stored.set(account, values())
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
