// The steps that a row can take. Each waits until it is possible, and looks for faults meanwhile.
import { screen } from '@testing-library/react-native'
import { Freeze } from 'react-freeze'
import type { ReactTestInstance } from 'react-test-renderer'
import { TAB_ROLE } from '@/components/primitives/TAB_ROLE'
import { goBack, navigationRef, type ScreenName } from '@/components/routing/navigate'
import { getAPIRequest } from '@/core/restClient'
import { look } from './faults'
import { takeNotes } from './notes'
import { outside } from './outside'

export type Words = string | RegExp

const START = Number(process.env['NOW'])

/** Makes the times that the app shows independent of the walk's speed. `performance.now` goes on. */
export function turnBackClock() {
  outside.turnedBack += Date.now() - START
  jest.setSystemTime(START)
}

/** Lets 100 ms pass: at once, unless the service has to answer first. */
export async function pause() {
  if (outside.isTimeUp) throw new Error('The time is up.')
  if (outside.openRequests > 0) await new Promise((resolve) => setTimeout(resolve, 20))
  else await jest.advanceTimersByTimeAsync(100)
}

// Tries are counted and not seconds, since compiling a screen on a busy machine can hold the thread for long.
const TRIES = 200

/** Waits until the check no longer throws. A failure lists the texts in sight. */
export async function until<T>(check: () => T): Promise<T> {
  for (let tries = 1; ; tries++) {
    look()
    try {
      return check()
    } catch (error) {
      if (tries === TRIES)
        throw new Error(`${String(error)}\n\nIn sight: ${textsInSight().join(' | ').slice(0, 2000)}`)
    }
    await pause()
  }
}

async function replies() {
  let wasOpen
  do {
    wasOpen = outside.openRequests > 0
    await pause()
  } while (wasOpen || outside.openRequests > 0)
}

/** Waits for the replies that are under way, and for those that they lead to. */
export async function settle() {
  await replies()
  look()
}

/** Lets so many milliseconds pass, in which the service answers what it is asked. */
export async function advanceTime(time: number) {
  for (let part = 0; part < 3; part++) {
    await jest.advanceTimersByTimeAsync(time / 3)
    await replies()
  }
}

/** Waits until messages have gone, failed requests were repeated and no guard ignores the next press. */
export const waitUntilQuiet = () => advanceTime(6000)

const textsInSight = () =>
  screen
    .queryAllByText(/./)
    .filter((target) => !isFrozen(target))
    .map(({ children }) => children.filter((part) => typeof part === 'string').join(''))

/** A screen behind another is frozen, and stays so for a moment after it has come back to the front. */
function isFrozen({ type, props, parent }: ReactTestInstance): boolean {
  return (type === Freeze && props['freeze']) || (parent !== null && isFrozen(parent))
}

/** Of several matches, the last is the one in front. Requests that its page sends by itself do not belong to the step. */
async function last(what: string, find: () => ReactTestInstance[], index = -1) {
  await settle()
  return until(() => {
    const match = find()
      .filter((target) => !isFrozen(target))
      .at(index)
    if (!match) throw new Error(`There is no ${what}.`)
    return match
  })
}

function takerOf(target: ReactTestInstance, event: string) {
  let taker: ReactTestInstance | null = target
  while (taker && typeof taker.props[event] !== 'function') taker = taker.parent
  if (!taker) throw new Error(`Nothing takes ${event}.`)
  return taker
}

/**
 * Hands an event to the nearest element that takes it. The library's `fireEvent` would first wait until React has
 * nothing left to draw, and with two frozen screens React never has.
 */
export async function fire(target: ReactTestInstance, event: string, ...values: unknown[]) {
  takerOf(target, event).props[event](...values)
  await pause()
}

/** Also finds texts beneath a sheet, which are visible but hidden from screen readers. */
export const see = (text: Words) =>
  last(`text ${text}`, () => screen.queryAllByText(text, { includeHiddenElements: true }))

/** Waits until these texts stand one after the other, as an amount follows its label. */
export const seeInOrder = (...texts: string[]) =>
  until(() => expect(textsInSight().join(' | ')).toContain(texts.join(' | ')))

/** Waits until no screen in front shows this text. */
export const gone = (text: Words) =>
  until(() => expect(screen.queryAllByText(text).filter((target) => !isFrozen(target)).length).toBe(0))

/** On iOS a tab has the role of a button, so only the bar around it tells that it is a tab. */
const isTab = ({ props, parent }: ReactTestInstance): boolean =>
  props['role'] === 'tablist' || (parent !== null && isTab(parent))

const toPress = (name: Words, role = 'button') =>
  last(`${role} ${name} to press`, () =>
    screen
      .queryAllByRole(role === 'tab' ? TAB_ROLE : role, { name, disabled: false })
      .filter((target) => isTab(target) === (role === 'tab')),
  )

export const press = async (name: Words, role?: string) => fire(await toPress(name, role), 'onPress')

/** Presses a button whose action can't be undone. Such a button ignores presses until it has been visible for a moment. */
export async function pressDeliberately(lead: Words | (() => Promise<unknown>), time = 600) {
  if (typeof lead !== 'function') await toPress(lead)
  await jest.advanceTimersByTimeAsync(time)
  await (typeof lead === 'function' ? lead() : press(lead))
}

/** Turns a switch over, and waits until it shows so. */
export async function flip(label: Words) {
  const toggle = takerOf(
    await last(`switch ${label}`, () => screen.queryAllByLabelText(label)),
    'onValueChange',
  )
  const isOn = toggle.props['value'] === true
  await fire(toggle, 'onValueChange', !isOn)
  await until(() => expect(toggle.props['value']).toBe(!isOn))
}

/** Presses one of the controls with this test id, such as that of a list's third row, which has the index 2. */
export async function pressRow(testID: string, index = 0) {
  const target = await last(`test id ${testID}`, () => screen.queryAllByTestId(testID), index)
  await fire(target, 'onPress')
}

export async function longPress(testID: string) {
  const target = await last(`test id ${testID}`, () => screen.queryAllByTestId(testID), 0)
  await fire(target, 'onLongPress')
}

/** Ticks an option of a sheet, and waits until it is marked: only then can it be applied. */
export async function tick(option: Words) {
  await press(option, 'menuitem')
  await last(`ticked ${option}`, () => screen.queryAllByRole('menuitem', { name: option, selected: true }))
}

/** Opens a sheet of choices and applies one of them. */
export async function applyChoice(opener: Words, option: Words, apply = 'Apply') {
  await press(opener)
  await tick(option)
  await press(apply)
}

/** Opens a drop-down field and chooses one of its options. */
export async function pick(field: string, option: string) {
  await press(new RegExp(`^${field}, `))
  await press(option)
  await last(`${field} with ${option}`, () =>
    screen.queryAllByRole('button', { name: `${field}, ${option}` }),
  )
}

export async function fill(label: Words, text: string) {
  const field = await last(`field ${label}`, () => screen.queryAllByLabelText(label))
  await fire(field, 'onChangeText', text)
}

/** Waits until a native view was given this, as in `seeIn('WebView', 'embed/12')`. */
export const seeIn = (view: string, words: string) =>
  last(`<${view}> with ${words}`, () =>
    screen.root.findAll(
      ({ type, props }) => type === view && JSON.stringify(props['source']).includes(words),
    ),
  )

/** Sends an event of a native view, as in `emit('Camera', 'stopped')`. */
export async function emit(view: string, event: string, ...values: unknown[]) {
  const target = await last(`<${view}>`, () => screen.root.findAll(({ type }) => type === view))
  await fire(target, `on${event[0]?.toUpperCase()}${event.slice(1)}`, ...values)
}

/**
 * Waits until this screen is in front, and gives its key. `record` is a part of the parameters, written as JSON, that
 * tells which record the screen is for.
 */
export const opened = (name: ScreenName, record = '') =>
  until(() => {
    const front = navigationRef.getCurrentRoute()
    expect(front?.name).toBe(name)
    expect(JSON.stringify(front?.params ?? {})).toContain(record)
    return front?.key
  })

/** Presses a button or link, checks that it opens this screen for this record, and goes back. */
export async function follow(lead: Words | (() => Promise<unknown>), to: ScreenName, record = '') {
  const start = navigationRef.getCurrentRoute()?.key
  await (typeof lead === 'function' ? lead() : press(lead))
  const key = await opened(to, record)
  goBack()
  await until(() => {
    expect(navigationRef.getCurrentRoute()?.key).toBe(start)
    // The next step must not press what the opened screen shows until it is gone.
    const remains = screen.root.findAll(({ props }) => props['route']?.key === key)
    expect(remains.every(isFrozen)).toBe(true)
  })
  // Its requests do not belong to the page from which it was opened.
  await settle()
  takeNotes()
}

/** Does this, and waits until the service has got such a request for it, as in `PUT /v3/lists/5?page=2 {"name":"New"}`. */
export async function sends(request: RegExp, act: () => Promise<unknown>) {
  const before = (await requests()).length
  await act()
  for (let tries = 0; ; tries++) {
    const since = (await requests()).slice(before)
    if (since.some((line) => request.test(line))) return
    if (tries === TRIES) throw new Error(`None of these is ${request}:\n${since.join('\n')}`)
    await pause()
  }
}

async function requests() {
  const reply = await fetch(`${process.env['EXPO_PUBLIC_LOCAL_SERVICE']}/_control/requests`)
  const log: { method: string; path: string; query: string; body?: unknown }[] = await reply.json()
  // Reports to the outside services also contain choices that were not sent to the service.
  const ofService = log.filter(({ path }) => !path.startsWith('/outside'))
  return ofService.map(
    ({ method, path, query, body }) => `${method} ${path}?${query} ${JSON.stringify(body)}`,
  )
}

/** Waits until the last call of this mocked function of the phone, such as `Share.share`, contains the address. */
export const handedOver = (address: string, to: unknown) =>
  until(() =>
    expect(decodeURIComponent(JSON.stringify(jest.mocked(to as jest.Mock).mock.lastCall))).toContain(address),
  )

/** A record of the REST API, as the row's account gets it. */
export const get = async <T>(path: string) => (await getAPIRequest<T>(path)).data
