// What a row can do. Each step waits until it can be done, and looks for faults meanwhile.
import { fireEvent, screen } from '@testing-library/react-native'
import { getAPIRequest } from '@/core/restClient'
import { look } from './faults'
import { outside } from './outside'

export type Words = string | RegExp

export const pause = () => new Promise((resolve) => setTimeout(resolve, 100))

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

/** Waits for the replies that are under way, and for those that they lead to. */
export async function settle() {
  do {
    await until(() => expect(outside.openRequests).toBe(0))
    await pause()
  } while (outside.openRequests > 0)
  look()
}

const textsInSight = () =>
  screen
    .queryAllByText(/./)
    .map(({ children }) => children.filter((part) => typeof part === 'string').join(''))

/** Of several alike, the last is the one in front. */
const last = <T>(what: string, find: () => T[]) =>
  until(() => {
    const match = find().at(-1)
    if (!match) throw new Error(`There is no ${what}.`)
    return match
  })

export const see = (text: Words) => last(`text ${text}`, () => screen.queryAllByText(text))

export async function press(name: Words, role = 'button') {
  const target = await last(`${role} ${name} to press`, () =>
    screen.queryAllByRole(role, { name, disabled: false }),
  )
  fireEvent.press(target)
  await pause()
}

export async function switchOn(label: Words) {
  const target = await last(`switch ${label}`, () => screen.queryAllByLabelText(label))
  fireEvent(target, 'valueChange', true)
  await pause()
}

/** Presses the first control with this test id, such as that of a list's first row. */
export async function pressFirst(testID: string) {
  const target = await last(`test id ${testID}`, () => screen.queryAllByTestId(testID).slice(0, 1))
  fireEvent.press(target)
  await pause()
}

export async function longPress(testID: string) {
  const target = await last(`test id ${testID}`, () => screen.queryAllByTestId(testID).slice(0, 1))
  fireEvent(target, 'longPress')
  await pause()
}

/** Opens a sheet of choices and applies one of them. */
export async function applyChoice(opener: Words, option: Words, apply = 'Apply') {
  await press(opener)
  await press(option, 'menuitem')
  await press(apply)
}

export async function fill(label: Words, text: string) {
  const field = await last(`field ${label}`, () => screen.queryAllByLabelText(label))
  fireEvent.changeText(field, text)
  await pause()
}

/** Sends an event of a native view, as in `emit('Camera', 'stopped')`. */
export async function emit(view: string, event: string, ...values: unknown[]) {
  const target = await last(`<${view}>`, () => screen.root.findAll(({ type }) => type === view))
  fireEvent(target, event, ...values)
  await pause()
}

/** Waits until the phone was last handed this address by one of its stand-ins, such as `Share.share`. */
export const handedOver = (address: string, to: unknown) =>
  until(() =>
    expect(decodeURIComponent(JSON.stringify(jest.mocked(to as jest.Mock).mock.lastCall))).toContain(address),
  )

/** A record of the REST API, as the row's account gets it. */
export const get = async <T>(path: string) => (await getAPIRequest<T>(path)).data
